/*
 * Holds the form that adds an outside wallet or changes a saved one, as the route's edit flag
 * decides. Submitting runs send inside save: the entries are checked first, then written, and then
 * the page goes back. A mistake ends send without an error, while a failed write is thrown to
 * submit, which works out whether the change may have happened after all and words the message to
 * match. The record key ties the saving state to one contact, so it has to stay the same while the
 * form is open.
 */
import { useId, useState } from 'react';
import { Text } from 'react-native';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useFormBase } from '@/core/flow/formBase';
import { isPendingFailure, mayBeCarriedOut, notDone } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { readLatest } from '@/core/flow/withLatest';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Pressable } from '@/platform/Pressable';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import { SimpleCheckbox } from '@/ui/SimpleCheckbox';
import { StillLooking } from '@/ui/StillLooking';
import { unreadOptions } from '@/ui/unreadOptions';
import { useMistakes } from '@/ui/useMistakes';
import { payoutRepository } from '../data/PayoutRepository';
import { useContactForm } from '../hooks/useContactForm';
import { payoutQueryKeys, usePayout } from '../hooks/usePayout';
import { detailsOf, fieldToMend, latestDetails, mistakeIn } from '../rules/savedAddress';

/**
 * Used twice, as the visible text and as the checkbox's spoken label, so that both always say the
 * same.
 */
const CONDITIONS =
  'I have verified that this is the correct address for the selected coin and understand that sending cryptocurrencies to the incorrect address can result in the permanent loss of my funds';

/**
 * What a dropdown shows when it has no options; only the title differs between blockchain and
 * coin.
 */
const none = (title: string) => (
  <EmptyState isPart title={title} subtitle="No coins found for this blockchain" />
);

/** Saves an outside wallet, or changes a saved one. */
export const NewContact = () => {
  const navigation = useAppNavigation();
  // This page uses two alerts. The screen's own is renamed showAlertHere and tells of failed
  // saves, while the platform's showAlert tells of mistakes in the form.
  const { whenInFront, showAlert: showAlertHere } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const styles = useStyles(createStyles);
  // The route may have no params at all, as when the page is opened from "Add contact". The form
  // is then empty and isEdit is false.
  const { edit: isEdit = false, item } = useRouteParams<'NewContact'>() ?? {};
  // Undefined stands for a new contact. When editing, the form gets the item, or an empty object
  // if the route brought none.
  const form = useContactForm(isEdit ? (item ?? {}) : undefined);
  const { wallet } = form;
  const [isAcknowledged, setAcknowledged] = useState(false);
  const { addWallet, updateWallet } = usePayout();
  // Joins a mistake to its field: leadTo names the field, and the matching focusFor value reaches
  // that field's input. The type limits the names to those that fieldToMend can return.
  const { leadTo, focusFor } = useMistakes<NonNullable<ReturnType<typeof fieldToMend>>>();
  // Each new address is a record of its own.
  const newId = useId();
  // A saved contact is keyed by its id, a new one by useId, which stays the same across renders of
  // this page. The "||" also passes over an empty id, which "??" would keep.
  const recordKey = [...payoutQueryKeys.all, item?.id || newId];
  // The second argument is the contact's details as the page received them. The base that comes
  // back is needed later, to compare the form with the record it started from.
  const { base, isSaving, save } = useFormBase(recordKey, detailsOf(item ?? {}));

  // Checks, writes and leaves, in that order. It does not catch failures of the write, as submit
  // needs them.
  const send = async () => {
    // The checkbox is drawn only for a new contact, so an edit counts as accepted; otherwise it
    // could never pass the check.
    const isAccepted = isEdit || isAcknowledged;
    const message = await mistakeIn(wallet, isAccepted);
    if (message) {
      // Runs when "OK" is pressed, so the focus moves to the field after the alert has been
      // answered.
      const leadToField = () => leadTo(fieldToMend(wallet, isAccepted));
      showAlert(message, undefined, [{ text: 'OK', onPress: leadToField }]);
      return;
    }
    if (isEdit && item?.id) {
      // The list is read again just before writing, because the contact may have been changed
      // elsewhere while the form was open.
      const saved = await readLatest(() => payoutRepository.getWalletAddresses());
      // Falls back to the item from the route if the read gives no list or the list lacks this id.
      const now = saved?.find(({ id }) => id === item.id) ?? item;
      // Three versions meet here: the form, the base it started from and the record as it is now.
      // With the base, a field the person edited can be told from one that only differs because
      // the record has moved on.
      await updateWallet.mutateAsync({ wallet: latestDetails(wallet, base, now), id: item.id });
    } else await addWallet.mutateAsync(wallet);
    // The awaits above leave time to open another page, so going back is left to whenInFront and
    // not done directly.
    whenInFront(() => navigation.goBack());
  };

  // Catches what send throws, so handleSave can drop the promise. A mistake in the form is no
  // failure: send returns normally and the page stays open.
  const submit = async () => {
    try {
      await save(send);
    } catch (failure) {
      // To change it once more does no harm.
      const isUnknown = isEdit ? isPendingFailure(failure) : mayBeCarriedOut(failure);
      // If the outcome is unknown, the message is built from the real failure. If the write surely
      // did not happen, a notDone failure takes its place here, and the real one is kept for the
      // last branch.
      const told = undone(isUnknown ? failure : notDone(''), {
        title: isEdit ? 'Contact Not Changed' : 'Contact Not Saved',
        reason: `The address of ${wallet.wallet_label} could not be saved.`,
        place: `your contact ${wallet.wallet_label}`,
        view: () => navigationRef.navigate('MyContacts'),
      });
      // When the message is taken over for a person who has left, showing it here as well would
      // repeat it.
      if (tellAfterLeaving(...told)) return;
      // An unknown outcome gets the prepared message, since a plain "Try again" could lead to the
      // same address being saved twice. A known failure gets that invitation, with the refusal's
      // own words if there are any.
      if (isUnknown) showAlertHere(...told);
      else showAlertHere('Failed to save wallet. Try again.', refusalWords(failure));
    }
  };
  const handleSave = () => void submit();

  // Fields are locked while saving, so the form cannot drift from what is being sent. Whitespace
  // is stripped from the address as it is entered, also inside it: "ab 12" becomes "ab12". The row
  // around the checkbox reacts to taps on the text but is kept out of the accessibility tree and
  // the tab order, so the checkbox is the one control met there.
  return (
    <Container
      title={isEdit ? 'Update Contact Wallet Address' : 'New Contact Wallet Address'}
      navigation={navigation}
      disableScroll
    >
      <FormScrollView bottomOffset={100} contentContainerStyle={pageBody}>
        <Form onSubmit={handleSave}>
          <PrimaryDropdown
            label="Blockchain"
            placeholder="Select a blockchain"
            searchable={false}
            disabled={isSaving}
            value={wallet.chain}
            options={form.chains}
            {...unreadOptions(form.chainsQuery, none('No blockchain available'))}
            onSelect={form.chooseChain}
          />
          <PrimaryDropdown
            label="Coin"
            placeholder="Select a coin"
            searchable={false}
            disabled={isSaving}
            value={wallet.coin}
            options={form.coins}
            {...unreadOptions(form.coinsQuery, none('No coin available'))}
            onSelect={form.setCoin}
          />
          <FormField
            label="Wallet Label"
            placeholder="Enter label"
            editable={!isSaving}
            value={wallet.wallet_label}
            focusFor={focusFor('wallet_label')}
            onChangeText={form.setLabel}
          />
          <FormField
            label="Wallet Address"
            placeholder="Enter address"
            multiline
            submitBehavior="submit"
            autoCapitalize="none"
            editable={!isSaving}
            value={wallet.address}
            focusFor={focusFor('address')}
            onChangeText={(text) => form.setAddress(text.replace(/\s/g, ''))}
          />
          <FormField
            label="Tag"
            placeholder="Enter tag"
            autoCapitalize="none"
            editable={!isSaving}
            value={form.tag}
            focusFor={focusFor('tag')}
            onChangeText={form.setTag}
          />
          {isEdit ? null : (
            <Pressable
              accessible={false}
              tabIndex={-1}
              style={styles.conditions}
              onPress={() => setAcknowledged(!isAcknowledged)}
            >
              <SimpleCheckbox
                aria-label={CONDITIONS}
                checked={isAcknowledged}
                onChange={() => setAcknowledged(!isAcknowledged)}
              />
              <Text style={styles.conditionsText}>{CONDITIONS}</Text>
            </Pressable>
          )}
          <PrimaryButton title={isEdit ? 'Update' : 'Add'} loading={isSaving} onPress={handleSave} />
          <StillLooking isBusy={addWallet.isPending} />
        </Form>
      </FormScrollView>
    </Container>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  conditions: { flexDirection: 'row', gap: spacing.px.md },
  conditionsText: {
    flex: 1,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));
