/*
 * Collects the details of a bank account, checks them and sends them to the server. The values
 * live in useCheckedForm, and the chosen country drives the currency, the list of banks and the
 * extra fields. A submit runs validateForm, and only an accepted form goes on to save, which ends
 * either in onSaved or in a note at the top of the form. Whether the bank is typed by hand is kept
 * beside the form, since the form itself holds just a name.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { UserProfile } from '@/core/data/userRecords';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { navigationRef } from '@/core/navigation/navigationRef';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { haptics } from '@/platform/haptics';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { FormScrollView, useFocusFor } from '@/ui/FormScrollView';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SimpleCheckbox } from '@/ui/SimpleCheckbox';
import { StillLooking } from '@/ui/StillLooking';
import { unreadOptions } from '@/ui/unreadOptions';
import { useCheckedForm } from '@/ui/useCheckedForm';
import type { P2PCountry, P2PCurrency } from '../../../data/marketRecords';
import { useAddP2PBank, useCountryBanks } from '../../../data/p2pHooks';
import {
  ABROAD_FIELDS,
  bankOptions,
  currencyFields,
  hasKnownBanks,
  OTHER_BANK,
  startForm,
  validateForm,
  withCountry,
  type AccountField,
} from '../rules/bankAccountForm';
import { SheetSelectList } from './SheetSelectList';

interface BankAccountFormProps {
  profile: UserProfile;
  countries: P2PCountry[];
  /**
   * Needed twice: for the first values of the form and again at each change of country, to find
   * the currency that goes with it.
   */
  currencies: P2PCurrency[];
  onSaved: () => void;
}

/**
 * Stands in when the thrown error has an empty message.
 */
const FAILED = 'An error occurred while adding the bank account';
/**
 * For a request whose outcome is unknown: the account may exist already, so the user is sent to
 * look before trying again.
 */
const UNANSWERED = 'This is taking longer than usual. Look at your bank accounts before you add it again.';

/** Why the account was not added. The button lies at the end of the form, so each new failure is brought into sight. */
const FailureNote = ({ failure }: { failure: { text: string } }) => {
  const styles = useStyles(createStyles);
  // The failure is an object and not a bare text, so the same message twice in a row still counts
  // as a new value here.
  const { whole } = useFocusFor(failure);
  return (
    <View ref={whole}>
      <Text {...ALERT} style={styles.failure}>
        {failure.text}
      </Text>
    </View>
  );
};

/** The form for a bank account; its fields depend on the country and the currency. */
export const BankAccountForm = ({ profile, countries, currencies, onSaved }: BankAccountFormProps) => {
  const styles = useStyles(createStyles);
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const createAccount = useAddP2PBank();
  // Worked out once, on the first render. If the profile or the currencies are read again later,
  // what the user has typed is not overwritten.
  const [start] = useState(() => startForm(profile, currencies));
  const { form, set: handleInputChange, fill, accept, mark, field } = useCheckedForm(start);
  // The form cannot tell this by itself: an empty bank_name means either that nothing is chosen or
  // that the other bank has not been typed yet.
  const [isOtherBank, setOtherBank] = useState(false);
  const [failure, setFailure] = useState<{ text: string }>();
  const banks = useCountryBanks(form.country);
  const { is_international_transfer: isAbroad } = form;

  const chooseCountry = (code: string) => {
    // Only these three fields are filled in. A bank belongs to its country, so the name must
    // change together with it, while the account number and the holder's name are left alone.
    const { country, currency, bank_name } = withCountry(form, code, currencies);
    fill({ country, currency, bank_name });
    // Hides the field for a typed bank name, which belonged to the former country.
    setOtherBank(false);
  };

  const handleBankSelection = (key: string) => {
    const isOther = key === OTHER_BANK;
    setOtherBank(isOther);
    // OTHER_BANK is only a key of the list and must not be saved as a name. Choosing it empties
    // bank_name for the user to type; any other key is itself the name.
    handleInputChange('bank_name', isOther ? '' : key);
  };

  const save = async () => {
    try {
      await createAccount.mutateAsync(form);
    } catch (thrown) {
      const { message } = thrown as Error;
      haptics.medium();
      logger.error('Error adding bank account:', thrown);
      // The pending case is asked first, because its own message would not tell the user that the
      // account may have been added after all.
      setFailure({ text: isPendingFailure(thrown) ? UNANSWERED : message || FAILED });
      const told = undone(thrown, {
        title: 'Bank Account Not Added',
        reason: `${form.bank_name}: ${message || FAILED}`,
        place: 'your bank accounts',
        // Goes through navigationRef, which does not depend on this form still being on the
        // screen.
        view: () => navigationRef.navigate('BankAccountList'),
      });
      // The note in the form is of no use to somebody who has left the page, so the same failure
      // is also handed over here.
      tellAfterLeaving(...told);
      // Keeps a failed attempt away from onSaved, which follows the try block so that an error of
      // its own is not taken for a failed save.
      return;
    }
    logger.info('Bank account created successfully');
    onSaved();
  };

  const addBankAccount = () => {
    // Clears the note of the last attempt before the check, so that it does not stand over fresh
    // field errors as if it were still true.
    setFailure(undefined);
    // Both the form's submit and the button arrive here, so runOnce guards the two ways together
    // against sending the account twice.
    if (accept(validateForm(form))) void runOnce(save);
  };

  // Shared by the checkbox and the row around it. The row is hidden from screen readers and from
  // the tab order, so the checkbox is the one control they meet.
  const toggleAbroad = () => handleInputChange('is_international_transfer', !isAbroad);
  const country = mark('country');
  // The currency has no field of its own, as it follows from the country. Its error is therefore
  // shown at the country list, unless the country has one itself.
  const currency = mark('currency');
  // With a typed bank the error belongs to the text field below; the list then gets no mark, or
  // the same error would appear twice.
  const bank = isOtherBank ? {} : mark('bank_name');
  // Countries with known banks do not depend on the read, so neither its loading nor its failure
  // is shown for them.
  const unreadBanks = hasKnownBanks(form.country) ? undefined : unreadOptions(banks);
  // Without a placeholder the label is used in its place. The props from field come last and so
  // win over those of the description.
  const renderField = ({ name, label, placeholder = label, ...look }: AccountField) => (
    <FormField key={name} label={label} placeholder={placeholder} {...look} {...field(name)} />
  );

  return (
    <FormScrollView bottomOffset={40} contentContainerStyle={pageBody}>
      {failure ? <FailureNote failure={failure} /> : null}
      <Form onSubmit={addBankAccount}>
        <SheetSelectList
          label="Country"
          placeholder="-- Select Country --"
          data={countries.map(({ code, name }) => ({ key: code, value: name }))}
          value={form.country}
          error={country.error ?? currency.error}
          focusFor={country.focusFor ?? currency.focusFor}
          setSelected={chooseCountry}
        />
        <SheetSelectList
          label="Bank"
          placeholder="Select Bank"
          data={bankOptions(form.country, banks.data, form.bank_name)}
          value={isOtherBank ? OTHER_BANK : form.bank_name}
          isLoading={unreadBanks?.isLoading}
          // Over the options: a bank can be named without the list.
          notice={unreadBanks?.emptyState}
          {...bank}
          setSelected={handleBankSelection}
        />
        {isOtherBank ? <FormField placeholder="Enter your bank name" {...field('bank_name')} /> : null}
        <FormField
          label="Account Number"
          placeholder="Enter account number"
          keyboardType="numeric"
          {...field('account_number')}
        />
        {currencyFields(form.currency).map(renderField)}
        {renderField({
          name: 'account_name',
          label: "Account holder's name",
          placeholder: "Enter account holder's name",
        })}
        <Pressable accessible={false} tabIndex={-1} style={styles.abroad} onPress={toggleAbroad}>
          <SimpleCheckbox aria-label="International Transfer" checked={isAbroad} onChange={toggleAbroad} />
          <Text style={styles.abroadText}>International Transfer</Text>
        </Pressable>
        {isAbroad ? <View>{ABROAD_FIELDS.map(renderField)}</View> : null}
      </Form>
      <PrimaryButton title="Add Account" loading={createAccount.isPending} onPress={addBankAccount} />
      <StillLooking isBusy={createAccount.isPending} />
    </FormScrollView>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  failure: {
    marginBottom: spacing.lg,
    padding: spacing.px.lg,
    borderWidth: 1,
    borderColor: `${colors.error}40`,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.errorLight,
    color: colors.error,
    fontSize: typography.sizes.base,
    textAlign: 'center',
  },
  abroad: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 44,
    marginBottom: spacing.lg,
  },
  abroadText: { color: colors.text, fontSize: typography.sizes.md },
}));
