import { Text, TextInput, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { useHeldTaps } from '@/platform/heldTaps';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ErrorText } from './ErrorText';
import { useTransferStyles } from './transferStyles';

interface OtpStepProps {
  code: string;
  onChangeCode: (text: string) => void;
  /** Seconds until the code dies. */
  countdown: number;
  expired: boolean;
  busy: boolean;
  error?: string;
  onResend: () => void;
  /** The key at the keyboard's right. */
  onSubmit?: () => void;
  lead?: string;
}

const clock = (seconds: number) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

/** The step that takes the e-mailed code. */
export const OtpStep = ({
  code,
  onChangeCode,
  countdown,
  expired,
  busy,
  error,
  onResend,
  onSubmit,
  lead = 'Enter the 6-digit code we sent to approve this transfer.',
}: OtpStepProps) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const { colors } = useTheme();
  const isHeld = useHeldTaps();
  return (
    <View>
      <Text role="heading" style={shared.heading}>
        Check your email
      </Text>
      <Text style={[shared.lead, styles.lead]}>{lead}</Text>
      <TextInput
        autoFocus
        aria-label="Verification code"
        style={styles.code}
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        maxLength={6}
        maxFontSizeMultiplier={1.3}
        returnKeyType="done"
        // The keyboard stays for another try after a wrong code.
        submitBehavior="submit"
        onSubmitEditing={isHeld ? undefined : onSubmit}
        placeholder="000000"
        placeholderTextColor={colors.lightGray}
        value={code}
        onChangeText={onChangeCode}
      />
      <View style={shared.linkArea}>
        {expired ? (
          <View style={styles.expired}>
            <Text style={shared.lead}>This code has expired.</Text>
            <TouchableOpacity role="button" disabled={busy} style={shared.linkArea} onPress={onResend}>
              <Text style={shared.link}>Send a new code</Text>
            </TouchableOpacity>
          </View>
        ) : (
          <Text style={shared.lead}>{`Code expires in ${clock(countdown)}`}</Text>
        )}
      </View>
      <ErrorText message={error} />
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  lead: { marginTop: hp(0.8) },
  expired: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: wp(2),
  },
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
    // The space behind the last digit would push the text off its middle.
    paddingLeft: 12 + wp(2),
    textAlign: 'center',
  },
}));
