/*
 * Lays out what the cards of invoices and refunds have in common: heading and id beside the status
 * badge, then the amount, then up to three optional parts. The status goes through getStatusColor
 * for the badge's colour, and the whole record goes to moneyText for the amount. It returns a
 * fragment, so the spacing between the parts is up to the parent.
 */
import { Text, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import { capitalizeWords } from '@/ui/format';
import type { StoreInvoice, StoreRefund } from '../../data/storeRecords';
import { getStatusColor } from '../../rules/invoices/invoiceStatus';
import { moneyText } from '../../rules/invoices/moneyText';
import { StatusBadge } from './StatusBadge';
import { useInvoiceListStyles } from './useInvoiceListStyles';

interface RecordFactsProps {
  heading: string;
  record: StoreInvoice | StoreRefund;
  /**
   * Missing or empty, it leaves out its line altogether, with no gap kept for it.
   */
  email?: string;
  type?: string;
}

/** The facts on the card of an invoice or a refund. */
export const RecordFacts = ({ heading, record, email, type }: RecordFactsProps) => {
  const styles = useInvoiceListStyles();
  const { id, status, additional_status: additional } = record;
  return (
    <>
      <View style={styles.top}>
        <View style={styles.name}>
          <Capitals style={styles.caption}>{heading}</Capitals>
          <Text style={styles.id}>{id || 'N/A'}</Text>
        </View>
        <StatusBadge status={status} color={getStatusColor(status)} />
      </View>
      <Text style={styles.amount}>{moneyText(record)}</Text>
      {email ? <Text style={styles.line}>{email}</Text> : null}
      {type ? <Text style={styles.line}>{capitalizeWords(type)}</Text> : null}
      {additional ? (
        <View style={styles.additional}>
          <Text style={styles.additionalText}>{`Additional Status: ${additional}`}</Text>
        </View>
      ) : null}
    </>
  );
};
