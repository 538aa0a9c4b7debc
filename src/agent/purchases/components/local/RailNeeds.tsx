/*
 * Picks one thing to show for the chosen way to pay, from the first check that applies. Identity
 * comes before anything else, then a card or bank account to charge, then a plain note on the next
 * step.
 */
import { StyleSheet, Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { CK } from '../kit/colors';
import type { LocalPartProps } from './FiatFailureNote';
import { InstrumentBox } from './InstrumentBox';
import { Notice, NoticeLink, NoticeLinks } from './Notice';

const { typography } = theme;

/** Tells what the chosen way to pay still needs from the buyer, or what comes next. */
export const RailNeeds = ({ fiat, brand, onVerify }: LocalPartProps) => {
  const { kind } = fiat;
  // Shared by both identity notices, of which at most one is rendered.
  const checkAgain = <NoticeLink title="Check again" color={brand} onPress={fiat.recheckVerification} />;
  // Must stay ahead of needsVerification: if both flags are set, a buyer under review would
  // otherwise be told to start again.
  if (fiat.verificationPending) {
    return (
      <Notice
        icon="shield-checkmark-outline"
        tone="accent"
        text="Your identity check is under review. Card and bank payments open once it's approved."
      >
        {checkAgain}
      </Notice>
    );
  }
  if (fiat.needsVerification) {
    return (
      <Notice
        icon="shield-checkmark-outline"
        tone="accent"
        text="Verify your identity once to pay by card or bank. You'll accept an agreement and complete an ID check."
      >
        <NoticeLinks>
          <NoticeLink title="Start verification" color={brand} onPress={onVerify} />
          {checkAgain}
        </NoticeLinks>
      </Notice>
    );
  }
  if (kind === 'card' || kind === 'bank_pull') return <InstrumentBox fiat={fiat} kind={kind} brand={brand} />;
  // No way to pay is chosen yet, so there is nothing to tell.
  if (!kind) return null;
  // Every kind not handled above gets the bank transfer sentence, so a new kind with other steps
  // needs its own case.
  return (
    <Text style={styles.note}>
      {kind === 'yellowcard'
        ? "Next, you'll add the account you're paying from."
        : "After you pay, you'll get bank details to send the transfer to."}
    </Text>
  );
};

const styles = StyleSheet.create({
  note: { color: CK.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
});
