/*
 * Shows a centred dialog with two answers: one calls onEnable, the other onClose. The caller owns
 * the visibility, so neither answer hides the dialog by itself. The dimmed ground is a sibling
 * laid under the card, not its parent, so a press on the card does not bubble into the ground's
 * onPress and close the dialog. The ground is also kept out of the accessibility tree and the tab
 * order, which leaves "Maybe Later" as the spoken way out.
 */
import { Modal, StyleSheet, Text, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';

/**
 * Half of it, 36, is the badge's radius, which makes it a circle.
 */
const BADGE = 72;

interface BiometricPromptModalProps {
  visible: boolean;
  /**
   * Called by "Enable Now" alone. Its result is not awaited and nothing closes afterwards, so the
   * caller must also set `visible` to false.
   */
  onEnable: () => void;
  /**
   * Shared by "Maybe Later", a press beside the card and the system's back request, so it cannot
   * tell which of them was used.
   */
  onClose: () => void;
}

/** Invites to sign in by fingerprint from now on. */
export const BiometricPromptModal = ({ visible, onEnable, onClose }: BiometricPromptModalProps) => {
  const styles = useStyles(createStyles);
  // The icon takes its colour as a prop, outside the style sheet, so the palette is needed here as
  // well.
  const { colors } = useTheme();
  return (
    <Modal transparent statusBarTranslucent visible={visible} animationType="fade" onRequestClose={onClose}>
      <View style={styles.layer}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={[StyleSheet.absoluteFill, styles.backdrop]}
          onPress={onClose}
        />
        <View role="dialog" aria-label="Enable Biometric Authentication" aria-modal style={styles.card}>
          <View style={styles.badge}>
            <Ionicons name="finger-print" size={38} color={colors.warnignTextDark} />
          </View>
          <Text role="heading" style={styles.title}>
            Enable Biometric Authentication
          </Text>
          <Text style={styles.text}>
            Protect your account with Face ID or fingerprint for faster and safer sign-ins.
          </Text>
          <PrimaryButton title="Enable Now" buttonStyle={styles.button} onPress={onEnable} />
          <QSTextButton title="Maybe Later" onPress={onClose} />
        </View>
      </View>
    </Modal>
  );
};

/**
 * On the card, paddingBottom overrides the general padding: 24 on three sides, 16 below the last
 * button. maxWidth stops the growth of wp(86) at 360 on wide windows.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { backgroundColor: colors.overlay, cursor: 'auto' },
  card: {
    width: wp(86),
    maxWidth: 360,
    alignItems: 'center',
    padding: 24,
    paddingBottom: 16,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.white,
  },
  badge: {
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.lg,
    borderRadius: BADGE / 2,
    backgroundColor: colors.warningLight,
  },
  title: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  text: {
    marginTop: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  button: { alignSelf: 'stretch', marginTop: spacing.xxl, marginBottom: 0 },
}));
