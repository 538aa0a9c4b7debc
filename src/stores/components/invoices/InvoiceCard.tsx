/*
 * Draws one invoice as a card with two parts: the facts on top, which open the invoice when
 * pressed, and below them a row with an edit and a download action. The card keeps no state of its
 * own; handlers and busy flags come in as props, and each flag reaches just one action. A running
 * download therefore leaves editing and opening usable.
 */
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StoreInvoice } from '../../data/storeRecords';
import { RecordFacts } from './RecordFacts';
import { useInvoiceListStyles } from './useInvoiceListStyles';

interface CardActionProps {
  /** What it does to the invoice, for those who can't see the card. */
  label: string;
  title: string;
  icon: IconName;
  /**
   * While true, presses are ignored, the button reports itself as busy and disabled, and a spinner
   * takes the place of the icon.
   */
  isBusy: boolean;
  /**
   * Laid over the shared action style, so where both set the same entry this one wins.
   */
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/**
 * The spinner is styled 20 by 20 to match the icon's size of 20, so the title beside it stays put
 * when one replaces the other.
 */
const CardAction = ({ label, title, icon, isBusy, style, onPress }: CardActionProps) => {
  const styles = useInvoiceListStyles();
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      aria-label={label}
      aria-busy={isBusy}
      aria-disabled={isBusy}
      disabled={isBusy}
      style={[styles.action, style]}
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={colors.primary} style={styles.actionMark} />
      ) : (
        <Ionicons name={icon} size={20} color={colors.primary} />
      )}
      <Text style={styles.actionText}>{title}</Text>
    </TouchableOpacity>
  );
};

interface InvoiceCardProps {
  invoice: StoreInvoice;
  isSaving: boolean;
  isDownloading: boolean;
  onOpen: () => void;
  onEdit: () => void;
  onDownload: () => void;
}

/** One invoice, and what can be done with it. */
export const InvoiceCard = ({
  invoice,
  isSaving,
  isDownloading,
  onOpen,
  onEdit,
  onDownload,
}: InvoiceCardProps) => {
  const styles = useInvoiceListStyles();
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
        <CardAction
          label={`Edit invoice ${invoice.id}`}
          title="Edit"
          icon="create-outline"
          isBusy={isSaving}
          onPress={onEdit}
        />
        <CardAction
          label={`Download invoice ${invoice.id}`}
          title="PDF"
          icon="download-outline"
          isBusy={isDownloading}
          style={styles.secondAction}
          onPress={onDownload}
        />
      </View>
    </View>
  );
};
