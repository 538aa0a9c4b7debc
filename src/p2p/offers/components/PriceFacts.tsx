import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE } from '@/ui/besideEachOther';
import { CustomTooltip } from '@/ui/CustomTooltip';
import { FactRow } from '@/ui/FactRow';
import { formatCurrency, roundedDown } from '@/ui/format';
import { useCreateOfferStyles } from '../create/components/createOfferStyles';

const PRICE = 'Market Price (1 USD)';

interface PriceFactsProps {
  /** The user's own balance in USD, once it is known. */
  availableBalance: Amount | undefined;
  /** The market's price of a dollar, in the currency `code`. */
  rate: Amount;
  code: string;
  /** Explains the market's price. */
  tooltip?: string;
}

/** What to know before one sets a price: the own balance, and the price of the market. */
export const PriceFacts = ({
  availableBalance,
  rate,
  code,
  tooltip,
  children,
}: PropsWithChildren<PriceFactsProps>) => {
  const shared = useCreateOfferStyles();
  const styles = useStyles(createStyles);
  return (
    <View style={[shared.card, styles.card]}>
      <FactRow
        label="Current Balance"
        value={
          availableBalance === undefined
            ? '—'
            : `${formatCurrency(roundedDown(Number(availableBalance)))} USD`
        }
      />
      <FactRow
        label={
          tooltip ? (
            <View style={styles.explained}>
              <Text style={shared.label}>{PRICE}</Text>
              <CustomTooltip title="Market Price" content={tooltip} />
            </View>
          ) : (
            PRICE
          )
        }
        value={`${formatCurrency(rate)} ${code}`}
        valueStyle={{ color: STATUS_COLORS.success }}
      />
      {children}
    </View>
  );
};

const createStyles = themed(({ spacing }) => ({
  card: { gap: 0, paddingVertical: spacing.xs },
  explained: { ...LABEL_BESIDE, flexDirection: 'row', alignItems: 'center' },
}));
