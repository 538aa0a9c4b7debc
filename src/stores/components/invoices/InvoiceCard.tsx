import { ActivityIndicator, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StoreInvoice } from '../../data/storeRecords';
import { RecordFacts } from './RecordFacts';
import { useInvoiceListStyles } from './useInvoiceListStyles';

interface InvoiceCardProps {
  invoice: StoreInvoice;
  isDownloading: boolean;
  onOpen: () => void;
  onEdit: () => void;
  onDownload: () => void;
}

/** One invoice, and what can be done with it. */
export const InvoiceCard = ({ invoice, isDownloading, onOpen, onEdit, onDownload }: InvoiceCardProps) => {
  const styles = useInvoiceListStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.card}>
      <TouchableOpacity role="button" style={styles.facts} onPress={onOpen}>
        <RecordFacts
          heading="Order ID"
          record={invoice}
          email={invoice.buyer_email || invoice.customer_email}
          type={invoice.invoice_type}
        />
      </TouchableOpacity>
      <View style={styles.actions}>
        <TouchableOpacity
          role="button"
          aria-label={`Edit invoice ${invoice.id}`}
          style={styles.action}
          onPress={onEdit}
        >
          <Ionicons name="create-outline" size={20} color={colors.primary} />
          <Text style={styles.actionText}>Edit</Text>
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          aria-label={`Download invoice ${invoice.id}`}
          aria-busy={isDownloading}
          aria-disabled={isDownloading}
          disabled={isDownloading}
          style={[styles.action, styles.secondAction]}
          onPress={onDownload}
        >
          {isDownloading ? (
            <ActivityIndicator size="small" color={colors.primary} style={styles.actionMark} />
          ) : (
            <Ionicons name="download-outline" size={20} color={colors.primary} />
          )}
          <Text style={styles.actionText}>PDF</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
};
