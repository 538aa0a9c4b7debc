/*
 * Draws one invoice as a list item: amount and status on top, then a line of facts, the note if
 * there is one, and the actions. It keeps no state. The invoice it reads is the same one it hands
 * on to InvoiceActions, so the text and the buttons cannot disagree.
 */
import { Text, View } from 'react-native';
import { useCardStyle, type PlaceOnCard } from '@/agent/core/components/cardStyle';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { invoiceFacts } from '../../rules/invoices';
import { moneyOrDash } from '../../rules/storeMoney';
import { invoiceStatus } from '../../rules/storeRules';
import { InvoiceActions, type InvoiceActionsProps } from './InvoiceActions';

interface InvoiceRowProps extends InvoiceActionsProps {
  /**
   * Serves only to pick the card style; it is split off from the other props so that it does not
   * reach InvoiceActions.
   */
  place: PlaceOnCard;
}

/** An invoice in the list of a store. */
export const InvoiceRow = ({ place, ...actions }: InvoiceRowProps) => {
  // An empty note is left out like a missing one, and a long one is cut after two lines.
  const { amount, currency, status, note } = actions.invoice;
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View role="listitem" style={[useCardStyle(place), styles.row]}>
      <View style={styles.head}>
        <Text style={[texts.title, styles.amount]}>{moneyOrDash(amount, currency)}</Text>
        <StatusBadge {...invoiceStatus(status)} />
      </View>
      <Text style={[texts.note, styles.below]}>{invoiceFacts(actions.invoice)}</Text>
      {note ? (
        <Text numberOfLines={2} style={[texts.body, styles.below]}>
          {note}
        </Text>
      ) : null}
      <InvoiceActions {...actions} />
    </View>
  );
};

/**
 * amount may shrink, so a long sum gives way to the badge beside it.
 */
const createStyles = themed(() => ({
  row: { paddingHorizontal: wp(4), paddingTop: hp(1.6), paddingBottom: hp(0.4) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: wp(3) },
  amount: { flexShrink: 1 },
  below: { marginTop: hp(0.4) },
}));
