/*
 * Shows the details by which customers can pay a store: email, username, address and a payment
 * link, also as a QR code. One read by useStorePayInfo feeds all of them. A failure is told by an
 * alert and leaves the page standing with its values missing. The link can be copied in two
 * places, which share one set of copy marks.
 */
import { Text, View } from 'react-native';
import { logger } from '@/core/logging/logger';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import { CopyableItem } from '../components/payInfo/CopyableItem';
import { usePaymentInfoStyles } from '../components/payInfo/usePaymentInfoStyles';
import { useStorePayInfo } from '../data/storeHooks';
import { useNewFailure } from '../hooks/useNewFailure';

const MARK_MS = 2000;
const QR_SIZE = 200;
/**
 * Serves both as the label of the link's row and as the name under which its copy is marked. The
 * two must stay equal, or a copy made by the button would be marked under another name than the
 * row's.
 */
const PAY_URL = 'Store POS Pay URL';

/**
 * The literal types from as const let each icon pass as an icon name instead of any string. The
 * titles are the keys of the panels, so they have to differ.
 */
const PANELS = [
  {
    icon: 'shield-checkmark-outline',
    title: 'Secure Payments',
    text: 'All payment information is encrypted and securely stored to protect your business.',
  },
  {
    icon: 'help-circle-outline',
    title: 'Need Help?',
    text: 'Contact our support team for any questions about payments or integrations.',
  },
] as const;

/** What customers need to pay a store. */
export const PaymentInfoScreen = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'PaymentInfo'>();
  const { showAlert } = useScreen();
  const styles = usePaymentInfoStyles();
  const { colors } = useTheme();
  const payInfo = useStorePayInfo(storeId);
  const { data, isLoading } = payInfo;
  // Held here and not inside the row, because the button under the QR code and the row of the link
  // both copy the same value and should show the same mark.
  const linkMarks = useCopyMark(MARK_MS);

  // Runs beside the rendering and returns nothing to it; the page itself has no error view, so
  // this alert is the only word of a failure.
  useNewFailure(payInfo, (failure) => {
    logger.error('Error fetching store payment info:', failure);
    showAlert('Error', 'Unable to fetch store payment information. Please try again later.');
  });

  // Once loading has ended, the page is drawn with or without data. After a failed first read data
  // is undefined, so each row gets an undefined value.
  const content = () => {
    if (isLoading) {
      return (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.loadingText}>Loading payment information...</Text>
        </View>
      );
    }
    // A missing or empty link is treated alike: a line of text replaces the QR code, which would
    // have nothing to encode, and the button is disabled.
    const payUrl = data?.pay_url;
    return (
      <View style={styles.content}>
        <CopyableItem
          label="Store Email"
          value={data?.store_payment_email}
          tooltip="Official business contact email for invoicing and communication"
        />
        <CopyableItem label="Store Username" value={data?.store_username} tooltip="Username" />
        <CopyableItem
          label="Store USDT Polygon Address"
          value={data?.usdt_eth_address}
          tooltip="USDT address on the Polygon network for receiving crypto payments"
        />
        <View style={[styles.card, styles.qr]}>
          <Text style={styles.label}>Payment QR Code</Text>
          {payUrl ? (
            <QrCode value={payUrl} size={QR_SIZE} label="QR code of the payment link" />
          ) : (
            <Text style={styles.noLink}>No payment link available</Text>
          )}
          <PrimaryButton
            title="Copy Payment Link"
            disabled={!payUrl}
            buttonStyle={styles.copyLink}
            onPress={() => {
              // The disabled button already keeps presses away. The test is still needed for the
              // type, as payUrl may be undefined inside this function.
              if (payUrl) void linkMarks.copy(payUrl, PAY_URL);
            }}
          />
        </View>
        <CopyableItem
          label={PAY_URL}
          value={payUrl}
          tooltip="Shareable direct payment link for instant transactions"
          marks={linkMarks}
        />
        <View style={styles.panels}>
          {PANELS.map(({ icon, title, text }) => (
            <View key={title} style={styles.panel}>
              <Ionicons name={icon} size={24} color={colors.primary} />
              <Text style={styles.panelTitle}>{title}</Text>
              <Text style={styles.panelText}>{text}</Text>
            </View>
          ))}
        </View>
      </View>
    );
  };

  return (
    <Container title="Pay Info" navigation={navigation}>
      {content()}
    </Container>
  );
};
