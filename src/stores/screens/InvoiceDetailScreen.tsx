/*
 * Shows the facts of an invoice and the refunds made of it, and offers a new refund where that can
 * be judged. The invoice comes whole from the route and isn't read again, while the refunds are
 * read for the entire store and narrowed to this invoice. Two sources are weighed against each
 * other: the list of refunds, and what useAskedRefunds knows of refunds asked for from here.
 * Together they decide whether the error, the note and the refund button appear.
 */
import { Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { STATUS } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { DetailRows } from '../components/invoices/DetailRows';
import { StatusBadge } from '../components/invoices/StatusBadge';
import { useInvoiceDetailStyles } from '../components/invoices/useInvoiceDetailStyles';
import { useStoreRefunds } from '../data/storeHooks';
import { useAskedRefunds } from '../data/storeMutationHooks';
import { moneyText } from '../rules/invoices/moneyText';
import { isForbidden, refundsOf } from '../rules/invoices/refund';

/** One invoice, with what was paid back of it. */
export const InvoiceDetailScreen = () => {
  const navigation = useAppNavigation();
  const { invoice, storeId } = useRouteParams<'InvoiceDetail'>();
  const styles = useInvoiceDetailStyles();
  const { colors } = useTheme();
  const { data, isLoading, error, refetch } = useStoreRefunds(storeId);
  // Data is undefined when nothing could be read, and may still hold earlier refunds when a later
  // read failed. Rows and the error can therefore stand together below.
  const refunds = refundsOf(invoice, data);
  // isUnderWay takes the button away whatever the list says. isUnknown does so only while the list
  // can't be read, because a list that was read shows how that refund ended.
  const { isUnderWay, isUnknown } = useAskedRefunds(invoice.id);
  // True when the unread list could be missing a refund asked for earlier; paying back again might
  // then pay twice. Take a lost connection: with no refund asked for, this is false, so the error
  // advises a retry and the button stays. With one of unknown end it is true, so the button goes
  // and the message says to look first. A forbidden read with no refund asked for shows no error
  // at all, since a retry wouldn't change it.
  const mayHideRefund = error !== null && (isUnderWay || isUnknown);
  // Who may not see refunds misses them only after one of their own whose end is not known.
  const isUnread = error !== null && (!isForbidden(error) || mayHideRefund);

  // The refund section appears only if there are rows or an error to show, so an invoice that was
  // never refunded has no empty heading. Keys join the id with the position, which keeps them
  // distinct if ids repeat.
  return (
    <Container title="Invoice Details" navigation={navigation}>
      {isLoading ? (
        <ActivityIndicator size="large" aria-label="Loading" color={colors.primary} style={styles.middle} />
      ) : (
        <View style={styles.content}>
          <View style={styles.card}>
            <View style={styles.top}>
              <Text role="heading" aria-level={2} style={styles.title}>
                Invoice Information
              </Text>
              <StatusBadge status={invoice.status} color={colors.primary} />
            </View>
            <DetailRows
              rows={[
                ['Order ID', invoice.order_id],
                ['Amount', moneyText(invoice)],
                ['Buyer Email', invoice.buyer_email],
                ['Invoice Type', invoice.invoice_type],
                ['Item Description', invoice.item_description || 'None'],
                ['External ID', invoice.external_id || 'N/A'],
              ]}
            />
            {refunds.length > 0 || isUnread ? (
              <>
                <View style={styles.top}>
                  <Text role="heading" aria-level={2} style={styles.title}>
                    Refund Information
                  </Text>
                </View>
                {refunds.map(({ id, amount, currency, status, description }, place) => (
                  <View key={`${id}-${place}`} style={styles.refund}>
                    <DetailRows
                      rows={[
                        ['Refund Amount', moneyText({ amount, currency: currency || 'USD' })],
                        ['Status', status],
                        ['Description', description || 'N/A'],
                      ]}
                    />
                  </View>
                ))}
                {isUnread ? (
                  <ErrorState
                    isPart
                    title="Couldn't load this invoice's refunds"
                    message={
                      mayHideRefund
                        ? 'Look at them before you refund again.'
                        : 'Check your connection and try again.'
                    }
                    onRetry={() => void refetch()}
                  />
                ) : null}
              </>
            ) : null}
          </View>
          {isUnderWay ? (
            <Text {...STATUS} style={styles.note}>
              A refund of this invoice may still be on its way.
            </Text>
          ) : null}
          {isUnderWay || mayHideRefund ? null : (
            <PrimaryButton
              title="Process Refund"
              icon="refresh-circle-outline"
              buttonStyle={styles.button}
              onPress={() => navigation.navigate('CreateRefund', { invoice, storeId })}
            />
          )}
        </View>
      )}
    </Container>
  );
};
