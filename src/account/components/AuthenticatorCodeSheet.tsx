/*
 * Takes a six-digit code and has it checked through `useTwoFactor`. The input's own submit and the
 * Verify button both end in `verify`, which calls `onVerified` on success and shows an alert on
 * failure. A failure leaves the sheet open with the typed code still in it. The parent holds the
 * ref, and so opens and closes the sheet.
 */
import { useState, type Ref } from 'react';
import { Text } from 'react-native';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { devConsole } from '@/core/logging/devConsole';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { OTPInput } from '@/ui/OTPInput';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { useTwoFactor } from '../data/securityHooks';
import { useFailureAlert } from '../useFailureAlert';
import { useLostAnswer } from '../useLostAnswer';

/**
 * Sets both the number of boxes and when Verify is enabled; the sentence on the sheet spells out
 * the 6 separately and has to change with it.
 */
const CODE_LENGTH = 6;
const SNAP_POINTS = ['65%', '90%'];

interface AuthenticatorCodeSheetProps {
  /**
   * Called once `verifyTwoFactorAuth` has resolved; closing the sheet is left to the caller.
   */
  onVerified: () => void;
  ref: Ref<BottomSheetHandle>;
}

/** Asks for the first code of a new setup key; this code turns the second factor on. */
export const AuthenticatorCodeSheet = ({ onVerified, ref }: AuthenticatorCodeSheetProps) => {
  const styles = useStyles(createStyles);
  const runOnce = useOneAtATime();
  const showAlert = useFailureAlert('Two-Factor Authentication');
  const lostAnswer = useLostAnswer();
  const { verifyTwoFactorAuth, loadingVerify } = useTwoFactor();
  const [code, setCode] = useState('');
  // Follows the sheet's index: 0 (65%) and 1 (90%) count as open, -1 as closed. The input learns
  // from it whether it is in place.
  const [isOpen, setOpen] = useState(false);

  // Takes the code as an argument instead of reading `code`, so that the input can submit the text
  // it has just received without waiting for a render.
  const verify = (typed: string) =>
    runOnce(async () => {
      try {
        await verifyTwoFactorAuth(typed);
        onVerified();
      } catch (failure) {
        devConsole.error('Verification error:', failure);
        // The first of these that is not null or undefined is shown: the words for a lost answer,
        // then those of a refusal, then the fixed sentence.
        showAlert(
          'Error',
          lostAnswer(failure) ?? refusalWords(failure) ?? 'Invalid verification code. Please try again.',
        );
      }
    });

  return (
    <AppBottomSheet
      ref={ref}
      snapPoints={SNAP_POINTS}
      isContentDraggable
      onChange={(index) => setOpen(index >= 0)}
    >
      <SheetScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          Provide Authenticator Token
        </Text>
        <Text style={styles.text}>Enter the 6-digit code from your authenticator app</Text>
        <OTPInput
          length={CODE_LENGTH}
          value={code}
          isInPlace={isOpen}
          onChange={setCode}
          onSubmit={(typed) => void verify(typed)}
        />
        <PrimaryButton
          title="Verify"
          disabled={code.length !== CODE_LENGTH}
          loading={loadingVerify}
          onPress={() => void verify(code)}
        />
      </SheetScrollView>
    </AppBottomSheet>
  );
};

const createStyles = themed(({ colors }) => ({
  content: { paddingHorizontal: wp(6), paddingVertical: hp(2) },
  title: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: 19,
    textAlign: 'center',
  },
  text: {
    marginTop: 8,
    marginBottom: hp(4),
    color: colors.textMuted,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
}));
