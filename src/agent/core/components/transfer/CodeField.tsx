import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { useHeldTaps } from '@/platform/heldTaps';
import { useTap } from '@/platform/taps';
import { TextField } from '@/platform/TextField';

interface CodeFieldProps {
  code: string;
  onChangeCode: (text: string) => void;
  /** Called for the Enter key of the keyboard. */
  onSubmit?: () => void;
}

/** Takes an e-mailed code. */
export const CodeField = ({ code, onChangeCode, onSubmit }: CodeFieldProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const submit = useTap(useHeldTaps() ? undefined : onSubmit);
  return (
    <TextField
      autoFocus
      aria-label="Verification code"
      style={styles.code}
      keyboardType="number-pad"
      textContentType="oneTimeCode"
      autoComplete="one-time-code"
      // A code is often copied with blanks in it; its owner keeps the six digits.
      maxLength={12}
      maxFontSizeMultiplier={1.3}
      returnKeyType="done"
      // The keyboard stays for another try after a wrong code. A browser does not know `submitBehavior`.
      blurOnSubmit={false}
      onSubmitEditing={submit}
      placeholder="000000"
      placeholderTextColor={colors.lightGray}
      value={code}
      onChangeText={onChangeCode}
    />
  );
};

const createStyles = themed(({ colors }) => ({
  code: {
    height: hp(8.5),
    marginTop: hp(3),
    marginBottom: hp(1),
    borderRadius: 18,
    borderWidth: 1.5,
    borderColor: colors.border,
    backgroundColor: colors.surface,
    color: colors.text,
    fontSize: hp(3.6),
    fontWeight: '700',
    letterSpacing: 12,
    // Makes up for the letter spacing behind the last digit, which would push the text off its middle.
    paddingLeft: 12 + wp(2),
    textAlign: 'center',
  },
}));
