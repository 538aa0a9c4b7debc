/*
 * Turns an asset into a `LedgerRow` with its token icon, symbol, name and balance, and adds a
 * "Settling…" line while the asset is pending. The props from `PlaceOnCard` are passed through
 * untouched, as the row itself deals with its place on the card.
 */
import { Text } from 'react-native';
import { wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { useTheme } from '@/core/theme/ThemeContext';
import { formatAmount, HIDDEN_BALANCE } from '../rules/formats';
import type { NamedAsset } from '../rules/pegging';
import type { PlaceOnCard } from './cardStyle';
import { LedgerRow } from './LedgerRow';
import { TokenIcon } from './TokenIcon';

const { typography } = theme;

interface AssetRowProps extends PlaceOnCard {
  asset: NamedAsset;
  /**
   * When false, `HIDDEN_BALANCE` replaces the amount only: the symbol, the name and the pending
   * line stay visible.
   */
  showBalance: boolean;
}

/** A token that the user holds, as a row of a list. */
export const AssetRow = ({ asset, showBalance, ...place }: AssetRowProps) => {
  const { colors } = useTheme();
  return (
    <LedgerRow
      {...place}
      icon={<TokenIcon symbol={asset.symbol} size={wp(10)} />}
      title={asset.symbol}
      subtitle={asset.name}
      amount={showBalance ? formatAmount(asset.balance) : HIDDEN_BALANCE}
    >
      {asset.isPending ? (
        <Text
          style={{
            marginTop: 2,
            color: colors.warnignTextDark,
            fontSize: typography.sizes.sm,
            fontWeight: '600',
          }}
        >
          Settling…
        </Text>
      ) : null}
    </LedgerRow>
  );
};
