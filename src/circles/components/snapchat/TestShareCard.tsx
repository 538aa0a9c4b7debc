/*
 * Draws a card with one button that asks the caller to share a sample and shows a spinner in the
 * meantime. The share itself, its outcome and both flags belong to the caller; the card only turns
 * them into looks and accessibility states.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { tovik } from '../kit/tovik';

interface TestShareCardProps {
  /**
   * Changes the looks and aria-busy but doesn't block presses. To keep a second share from
   * starting, the caller has to set disabled as well.
   */
  isSharing: boolean;
  /**
   * Stops presses without dimming the button, since the fade hangs on isSharing alone.
   */
  disabled: boolean;
  onShare: () => void;
}

/** Tries out a share, with or without a linked account. */
export const TestShareCard = ({ isSharing, disabled, onShare }: TestShareCardProps) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  // The button has a fixed label because its visible text disappears while the spinner runs;
  // without it a screen reader would lose the name just then.
  return (
    <View style={[shared.card, styles.card]}>
      <Text role="heading" aria-level={2} style={texts.title}>
        Test share
      </Text>
      <Text style={texts.lead}>Sends a sample image to Snapchat with a link back to Tovik.</Text>
      <TouchableOpacity
        role="button"
        aria-label="Share to Snapchat"
        aria-busy={isSharing}
        aria-disabled={disabled}
        disabled={disabled}
        style={[styles.button, isSharing && styles.busy]}
        onPress={onShare}
      >
        {isSharing ? (
          <ActivityIndicator color={tovik.ink} />
        ) : (
          <>
            <Ionicons name="logo-snapchat" size={hp(2.3)} color={tovik.ink} />
            <Text style={styles.buttonText}>Share to Snapchat</Text>
          </>
        )}
      </TouchableOpacity>
    </View>
  );
};

/**
 * The least height keeps the button from shrinking when the lower spinner replaces the text, and
 * the radius is half of it, for round ends.
 */
const createStyles = themed(({ typography }) => ({
  card: { gap: hp(0.8), padding: wp(5) },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    marginTop: hp(0.8),
    paddingHorizontal: 20,
    borderRadius: 24,
    backgroundColor: tovik.snap,
  },
  busy: { opacity: 0.6 },
  buttonText: { flexShrink: 1, color: tovik.ink, fontSize: typography.sizes.md, fontWeight: '700' },
}));
