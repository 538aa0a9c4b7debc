/*
 * Shows the user's referral code with ways to pass it on: copying it, sharing an invitation, or
 * showing the link as a QR code. The code and the link come from the parent; the component itself
 * keeps whether the QR code is unfolded, and `useCopyMark` which field was just copied. Copying
 * and sharing report failure differently, the one to the user and the other to the log.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { logger } from '@/core/logging/logger';
import { Colors } from '@/core/theme/Colors';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { shareText } from '@/platform/share';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import { useReferralStyles } from './useReferralStyles';

/**
 * Two seconds, handed to `useCopyMark`.
 */
const MARK_MS = 2000;
const QR_SIZE = 180;

interface ReferralCodeProps {
  code: string;
  /** Empty while the user has no code. */
  link: string;
  /** What a shared invitation says before the code. */
  invitation: string;
}

/** The code and the link with which others sign up. */
export const ReferralCode = ({ code, link, invitation }: ReferralCodeProps) => {
  const styles = useReferralStyles();
  const { colors } = useTheme();
  const { copiedField, copy } = useCopyMark(MARK_MS);
  const [isQrShown, setQrShown] = useState(false);

  // Wraps the hook's `copy` to add an alert on failure. The result is passed on, as `CopyButton`
  // takes this function in place of the original and expects the same answer.
  const copyCode: CopyMarks['copy'] = async (text, field) => {
    const isDone = await copy(text, field);
    if (!isDone) showAlert('Error', 'Could not copy text.');
    return isDone;
  };

  // Catches a failure itself, so the button can start it with `void` and no rejection is left
  // unhandled.
  const share = async () => {
    // The invitation and the code are joined with nothing between them, so the invitation has to
    // bring its own closing space. "Use my code " and "AB12" give "Use my code AB12", then an
    // empty line and the link.
    const message = `${invitation}${code}\n\nSign up here: ${link}`;
    try {
      await shareText({ message, url: link, title: 'Refer QuimbelSarnix' });
    } catch (failure) {
      logger.error('Error sharing:', failure);
    }
  };

  // The QR code needs both the toggle and a link. With an empty link the toggle still changes its
  // icon and `aria-expanded`, but nothing is drawn under it, as there is nothing to encode.
  return (
    <View style={styles.card}>
      <Text style={styles.caption}>YOUR REFERRAL CODE</Text>
      <View style={styles.codeLine}>
        <Text selectable numberOfLines={1} adjustsFontSizeToFit style={styles.code}>
          {code}
        </Text>
        <CopyButton
          what="referral code"
          text={code}
          marks={{ copiedField, copy: copyCode }}
          style={styles.copy}
          icon={(isCopied) => isCopied && { name: 'checkmark-done', color: Colors.green }}
        />
      </View>
      <View style={styles.actions}>
        <PrimaryButton
          title="Share Link"
          icon={<MaterialCommunityIcons aria-hidden name="share-variant" size={20} color={colors.white} />}
          buttonStyle={styles.share}
          onPress={() => void share()}
        />
        <TouchableOpacity
          role="button"
          aria-label="QR code"
          aria-expanded={isQrShown}
          style={styles.qrToggle}
          onPress={() => setQrShown(!isQrShown)}
        >
          <MaterialCommunityIcons
            aria-hidden
            name={isQrShown ? 'chevron-up' : 'qrcode'}
            size={26}
            color={colors.primary}
          />
        </TouchableOpacity>
      </View>
      {isQrShown && link ? (
        <View style={styles.qr}>
          <QrCode value={link} size={QR_SIZE} label="QR code of your referral link" />
        </View>
      ) : null}
    </View>
  );
};
