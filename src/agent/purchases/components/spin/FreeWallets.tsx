/*
 * Tells the progress of the giveaway as a sentence and as a bar. The props are the non-null result
 * of freeWalletProgress, so the caller has to deal with a missing result before rendering this.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatDecimals } from '@/agent/core/rules/numbers';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import type { freeWalletProgress } from '../../rules/spinWheelRules';
import { CK, useBrand } from '../kit/colors';

const { typography } = theme;

/** Shows how many of the free wallets have been given out. */
export const FreeWallets = ({ claimed, total, pct }: NonNullable<ReturnType<typeof freeWalletProgress>>) => (
  <View style={styles.block}>
    <Text style={styles.count}>
      <Text style={styles.claimed}>{formatDecimals(claimed, 0)}</Text>
      {` of ${formatDecimals(total, 0)} free wallets claimed`}
    </Text>
    <View aria-hidden style={styles.track}>
      <View style={[styles.fill, { width: `${Math.max(pct, 1)}%`, backgroundColor: useBrand() }]} />
    </View>
    <Text style={styles.end}>The bonus ends when the last free wallet is gone.</Text>
  </View>
);

/**
 * The fill's width is set in the markup and is at least 1%, so a pct of 0.2 still shows a sliver
 * while 40 gives 40%. The track clips whatever goes past its rounded ends. Screen readers skip the
 * bar, as the sentence above it gives the same numbers.
 */
const styles = StyleSheet.create({
  block: { gap: hp(0.9) },
  count: { color: CK.textMuted, fontSize: typography.sizes.md },
  claimed: { color: CK.text, fontWeight: '700' },
  track: { height: 8, overflow: 'hidden', borderRadius: 4, backgroundColor: CK.track },
  fill: { height: 8, borderRadius: 4 },
  end: { color: CK.textSubtle, fontSize: typography.sizes.base },
});
