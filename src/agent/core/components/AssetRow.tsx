import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import type { Theme } from '@/core/theme/theme';
import { useStyles } from '@/core/theme/ThemeContext';
import { formatAmount, HIDDEN_BALANCE } from '../rules/formats';
import type { NamedAsset } from '../rules/pegging';
import { TokenIcon } from './TokenIcon';

/** One holding. */
export const AssetRow = ({ asset, showBalance }: { asset: NamedAsset; showBalance: boolean }) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <TokenIcon symbol={asset.symbol} size={wp(10)} />
      <View style={styles.names}>
        <Text style={styles.symbol}>{asset.symbol}</Text>
        {asset.name ? (
          <Text numberOfLines={1} style={styles.name}>
            {asset.name}
          </Text>
        ) : null}
      </View>
      <View style={styles.amounts}>
        <Text style={styles.balance}>{showBalance ? formatAmount(asset.balance) : HIDDEN_BALANCE}</Text>
        {asset.isPending ? <Text style={styles.settling}>Settling…</Text> : null}
      </View>
    </View>
  );
};

const createStyles = ({ colors }: Theme) => ({
  row: {
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    paddingVertical: hp(1.5),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  names: { flex: 1, marginHorizontal: wp(3) },
  symbol: { color: colors.text, fontSize: hp(1.8), fontWeight: '700' as const },
  name: { marginTop: 2, color: colors.textMuted, fontSize: hp(1.5) },
  amounts: { alignItems: 'flex-end' as const },
  balance: {
    color: colors.text,
    fontSize: hp(1.8),
    fontWeight: '600' as const,
    fontVariant: ['tabular-nums' as const],
  },
  settling: { marginTop: 2, color: colors.warning, fontSize: hp(1.4), fontWeight: '600' as const },
});
