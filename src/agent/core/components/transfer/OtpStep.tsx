/*
 * Shows the step in which a code is typed: the lead, the code field, then either the time left or
 * a link for a new code, and any error beneath. Code, countdown and expiry are all held by the
 * parent; this step only displays them and reports typing, submitting and resending.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Seen } from '@/ui/Seen';
import { useTexts } from '../texts';
import { LinkLine } from '../LinkLine';
import { CodeField } from './CodeField';
import { ErrorText } from './ErrorText';
import { useTransferStyles } from './transferStyles';

interface OtpStepProps {
  code: string;
  onChangeCode: (text: string) => void;
  /** Seconds until the code expires; missing where this phone does not know when the code was sent. */
  countdown?: number;
  /**
   * Decides over the countdown: once true, the link shows even if seconds are still passed in.
   */
  expired: boolean;
  /**
   * Disables only the link for a new code; the field still takes typing.
   */
  busy: boolean;
  error?: string;
  onResend: () => void;
  /** Called for the Enter key of the keyboard. */
  onSubmit?: () => void;
  lead?: string;
}

/**
 * Expects whole seconds from zero up: 125 gives 2 minutes and a padded 5, so "2:05", and 60 gives
 * "1:00".
 */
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
  const texts = useTexts();
  // The countdown is compared with undefined because zero is a valid time: it shows "0:00" until
  // the parent says that the code has expired.
  return (
    <View>
      <Text role="heading" style={texts.heading}>
        Check your email
      </Text>
      <Text style={[texts.lead, styles.lead]}>{lead}</Text>
      <CodeField code={code} onChangeCode={onChangeCode} onSubmit={onSubmit} />
      <View style={shared.linkArea}>
        {expired || countdown === undefined ? (
          <View style={styles.expired}>
            {expired ? <Text style={texts.lead}>This code has expired.</Text> : null}
            <LinkLine title="Send a new code" disabled={busy} onPress={onResend} />
          </View>
        ) : (
          <Text style={texts.lead}>{`Code expires in ${clock(countdown)}`}</Text>
        )}
      </View>
      <Seen reason={error}>
        <ErrorText message={error} />
      </Seen>
    </View>
  );
};

/**
 * The notice and the link share a line where they fit, and wrap where they do not.
 */
const createStyles = themed(() => ({
  lead: { marginTop: hp(0.8) },
  expired: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: wp(2),
  },
}));
