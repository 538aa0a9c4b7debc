import { Text, View } from 'react-native';
import { useCardStyle, type PlaceOnCard } from '@/agent/core/components/cardStyle';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { invoiceFacts } from '../../rules/invoices';
import { moneyOrDash } from '../../rules/storeMoney';
import { invoiceStatus } from '../../rules/storeRules';
import { InvoiceActions, type InvoiceActionsProps } from './InvoiceActions';

interface InvoiceRowProps extends InvoiceActionsProps {
  place: PlaceOnCard;
}

/** An invoice in the list of a store. */
export const InvoiceRow = ({ place, ...actions }: InvoiceRowProps) => {
  const { amount, currency, status, note } = actions.invoice;
  const styles = useStyles(createStyles);
  return (
    <View role="listitem" style={[useCardStyle(place), styles.row]}>
      <View style={styles.head}>
        <Text style={styles.amount}>{moneyOrDash(amount, currency)}</Text>
        <StatusBadge {...invoiceStatus(status)} />
      </View>
      <Text numberOfLines={2} style={styles.facts}>
        {invoiceFacts(actions.invoice)}
      </Text>
      {note ? (
        <Text numberOfLines={2} style={styles.note}>
          {note}
        </Text>
      ) : null}
      <InvoiceActions {...actions} />
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  row: { paddingHorizontal: wp(4), paddingTop: hp(1.6), paddingBottom: hp(0.4) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: wp(3) },
  amount: { flexShrink: 1, color: colors.text, fontSize: typography.sizes.lg, fontWeight: '700' },
  facts: {
    marginTop: hp(0.5),
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: hp(2.2),
  },
  note: { marginTop: hp(0.4), color: colors.text, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
}));
