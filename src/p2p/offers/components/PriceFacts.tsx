import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { CustomTooltip } from '@/ui/CustomTooltip';
import { FactRow } from '@/ui/FactRow';
import { formatCurrency } from '@/ui/format';
import { useCreateOfferStyles } from '../create/components/createOfferStyles';

const PRICE = 'Market Price (1 USD)';

interface PriceFactsProps {
  /** In USD, once it is known. */
  availableBalance: Amount | undefined;
  /** What the market gives for a dollar, … */
  rate: Amount;
  /** … in this currency. */
  code: string;
  /** Explains that price. */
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
  const { colors } = useTheme();
  return (
    <View style={[shared.card, styles.card]}>
      <FactRow
        label="Current Balance"
        value={availableBalance === undefined ? '—' : `${formatCurrency(availableBalance)} USD`}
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
        valueStyle={{ color: colors.success }}
      />
      {children}
    </View>
  );
};

const createStyles = themed(({ spacing }) => ({
  card: { gap: 0, paddingVertical: spacing.xs },
  explained: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
}));
