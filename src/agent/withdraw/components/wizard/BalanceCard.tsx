import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { HIDDEN_BALANCE } from '@/agent/core/rules/formats';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { BalanceEye } from '@/ui/BalanceEye';
import { LargeSum, SUM_LINE } from '@/ui/LargeSum';

const SUM_SIZE = hp(3.4);

/** What can leave the wallet in all. */
export const BalanceCard = ({ usd, isLoading }: { usd: number; isLoading: boolean }) => {
  const [isShown, setShown] = useState(true);
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={styles.label}>Available to withdraw</Text>
        <BalanceEye what="balance" isShown={isShown} onPress={() => setShown(!isShown)} />
      </View>
      {isLoading ? (
        <ActivityIndicator color={colors.onPrimary} style={styles.spinner} aria-label="Loading balance" />
      ) : (
        <View style={styles.sum}>
          <LargeSum
            text={isShown ? formatUsdAmount(usd) : HIDDEN_BALANCE}
            size={SUM_SIZE}
            width={wp(58)}
            style={styles.onPrimary}
          />
          <Text style={styles.unit}>USD</Text>
        </View>
      )}
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  card: {
    marginBottom: hp(2.2),
    padding: wp(4),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.primary,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { flexShrink: 1, color: colors.onPrimary, fontSize: hp(1.6), opacity: 0.85 },
  sum: { flexDirection: 'row', alignItems: 'baseline', gap: wp(2), marginTop: hp(0.4) },
  // As high as the sum that takes its place.
  spinner: { alignSelf: 'flex-start', height: SUM_SIZE * SUM_LINE, marginTop: hp(0.4) },
  onPrimary: { color: colors.onPrimary },
  unit: { color: colors.onPrimary, fontSize: hp(1.7), fontWeight: '700', opacity: 0.85 },
}));
