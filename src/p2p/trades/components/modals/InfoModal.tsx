/*
 * Draws an info button that opens a `TradeDialog` with advice on checking a payment. The component
 * owns its visibility, so a parent can place it in a row without props or state of its own.
 * Reading or closing the explanation changes nothing about the trade.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TradeDialog } from './TradeDialog';

/** The info button beside the seller's check box, with its explanation. */
export const InfoModal = () => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Starts hidden. The info button flips it, while the close button, the system's back button and
  // a tap beside the card all set it to false through `hide`.
  const [isShown, setShown] = useState(false);
  const hide = () => setShown(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label="About payment verification"
        style={styles.button}
        onPress={() => setShown((current) => !current)}
      >
        <Ionicons name="information-circle-outline" size={24} color={colors.primary} />
      </Pressable>
      <TradeDialog isVisible={isShown} label="Payment Verification" onClose={hide}>
        <View style={styles.header}>
          <Ionicons name="shield-checkmark" size={24} color={colors.primary} />
          <Text role="heading" style={styles.title}>
            Payment Verification
          </Text>
          <Pressable role="button" aria-label="Close" style={styles.button} onPress={hide}>
            <Ionicons name="close" size={24} color={colors.gray} />
          </Pressable>
        </View>
        <Text style={styles.text}>Before confirming payment receipt, please ensure the following:</Text>
        <View style={styles.bullet}>
          <Text style={styles.text}>•</Text>
          <Text style={[styles.text, styles.bulletText]}>
            Check your bank account for the <Text style={styles.bold}>exact payment amount.</Text>
          </Text>
        </View>
        <View style={styles.bullet}>
          <Text style={styles.text}>•</Text>
          <Text style={[styles.text, styles.bulletText]}>
            Never release funds <Text style={styles.bold}>before</Text> confirming payment receipt.
          </Text>
        </View>
        <View style={styles.warning}>
          <Ionicons name="alert-circle" size={22} color={colors.error} />
          <Text style={styles.warningText}>
            Warning: Releasing funds prematurely may result in permanent loss of funds.
          </Text>
        </View>
      </TradeDialog>
    </>
  );
};

/**
 * The `button` style serves both the info button and the close button. A 24 wide icon centred in a
 * box of 44 leaves (44 - 24) / 2 = 10 on each side; `marginRight: -10` takes this back, so the
 * icon and not its invisible box lines up with the edge. The close button also makes the header 44
 * high, and `marginTop: -10` evens that out at the top in the same way. If the size of the box or
 * icon changes, these margins have to follow. `flex: 1` on the title pushes the close button to
 * the far side, and on `bulletText` it makes long lines wrap beside the bullet instead of under
 * it.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: -10, marginBottom: spacing.sm },
  title: { flex: 1, color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  text: { color: colors.text, fontSize: typography.sizes.md, lineHeight: typography.lineHeights.normal },
  bullet: { flexDirection: 'row', gap: 10, marginTop: spacing.sm },
  bulletText: { flex: 1 },
  bold: { fontWeight: typography.weights.bold },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: spacing.lg,
    padding: 14,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.errorLight,
  },
  warningText: {
    flex: 1,
    color: colors.error,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));
