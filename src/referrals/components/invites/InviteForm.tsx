/*
 * Lets the user write an invite and hands it to the caller once it has no mistake. The whole draft
 * lives in one state object, which the fields change piece by piece through set. Sending runs
 * mistakeIn first: a mistake leads to an alert and then to the field in question, and a clean
 * draft goes to onSubmit. The form neither sends nor closes by itself; the caller does that and
 * reports progress through isSubmitting.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { showAlert } from '@/platform/alerts';
import { Pressable } from '@/platform/Pressable';
import { Form } from '@/ui/Form';
import { EmailField, FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryInput } from '@/ui/SecondaryInput';
import { SheetScrollView } from '@/ui/Sheet';
import { SheetHeader } from '@/ui/SheetHeader';
import { SimpleCheckbox } from '@/ui/SimpleCheckbox';
import { StillLooking } from '@/ui/StillLooking';
import { useMistakes } from '@/ui/useMistakes';
import type { NewInvite } from '../../data/referralRecords';
import { lostInvite } from '../../data/sendInvite';
import { EMPTY_INVITE, LONGEST_MESSAGE, mistakeIn } from '../../rules/invites';
import { useMyInviteStyles } from './useMyInviteStyles';

/**
 * Serves both as the visible text and as the checkbox's aria-label, so the two can't drift apart.
 */
const PERSONALIZE = 'Personalize my link to join with my referral code';

interface InviteFormProps {
  isSubmitting: boolean;
  onSubmit: (invite: NewInvite) => void;
  onClose: () => void;
}

/** Writes a new invite. */
export const InviteForm = ({ isSubmitting, onSubmit, onClose }: InviteFormProps) => {
  const styles = useMyInviteStyles();
  // The function form makes React call lostInvite on the first render alone, not on each
  // keystroke. If it gives null or undefined, the form starts from EMPTY_INVITE.
  const [invite, setInvite] = useState(() => lostInvite() ?? EMPTY_INVITE);
  const { leadTo, focusFor } = useMistakes<'name' | 'email'>();
  // Merges into the current state rather than the invite of this render, so two changes in one go
  // both survive.
  const set = (fields: Partial<NewInvite>) => setInvite((current) => ({ ...current, ...fields }));
  // Works from the invite of this render. Should one press reach both the row and its checkbox
  // before a redraw, both set the same value and the choice flips once, not back again.
  const flipReferral = () => set({ include_referral_link: !invite.include_referral_link });

  // Shared by the form's own submit and the Send button, so both ways pass the same check.
  const handleSend = () => {
    const mistake = mistakeIn(invite);
    if (!mistake) {
      onSubmit(invite);
      return;
    }
    // Runs when OK is pressed, so the focus moves after the user has answered the alert and not
    // while it is still up.
    const leadToField = () => leadTo(mistake.field);
    showAlert('Error', mistake.text, [{ text: 'OK', onPress: leadToField }]);
  };

  // The row around the checkbox widens the area to press, but is kept out of the tab order and is
  // no element of its own for screen readers; the checkbox with its label stands for the choice
  // there.
  return (
    <>
      <SheetHeader title="New Invite" onClose={onClose} />
      <SheetScrollView contentContainerStyle={styles.sheet}>
        <Text style={styles.formIntro}>
          Send an email invite to friends, family, vendors, or businesses to join QuimbelSarnix.
        </Text>
        <Form onSubmit={handleSend}>
          <FormField
            label="Recipient Name"
            placeholder="Enter recipient name"
            value={invite.name}
            focusFor={focusFor('name')}
            onChangeText={(name) => set({ name })}
          />
          <EmailField
            label="Recipient Email"
            placeholder="Enter recipient email"
            autoComplete="off"
            value={invite.email}
            focusFor={focusFor('email')}
            onChangeText={(email) => set({ email })}
          />
          <SecondaryInput
            label="Message"
            numberOfLines={4}
            maxLength={LONGEST_MESSAGE}
            containerStyle={styles.message}
            value={invite.message}
            onChangeText={(message) => set({ message })}
          />
          <Text style={styles.hint}>{`Max ${LONGEST_MESSAGE} characters`}</Text>
          <Pressable accessible={false} tabIndex={-1} style={styles.choice} onPress={flipReferral}>
            <SimpleCheckbox
              aria-label={PERSONALIZE}
              checked={invite.include_referral_link}
              onChange={flipReferral}
            />
            <Text style={styles.choiceText}>{PERSONALIZE}</Text>
          </Pressable>
          <PrimaryButton title="Send" loading={isSubmitting} onPress={handleSend} />
          <StillLooking isBusy={isSubmitting} />
        </Form>
      </SheetScrollView>
    </>
  );
};
