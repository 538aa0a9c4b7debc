/*
 * Lays out a single transfer record as a page of cards: status and net amount first, then
 * identifiers, currencies, the two ends, the fee and a note. The record arrives whole in the route
 * parameters, so nothing is fetched here and a caller must pass the full object, not just an id.
 * The activityTexts helpers format amounts and the date and judge the rate, while the page decides
 * which optional rows appear.
 */
import { Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { Container } from '@/ui/Container';
import { FactRow } from '@/ui/FactRow';
import { LargeSum } from '@/ui/LargeSum';
import { CurrencyBoxes } from '../components/activityDetail/CurrencyBoxes';
import { DetailRow } from '../components/activityDetail/DetailRow';
import { DetailSection } from '../components/activityDetail/DetailSection';
import { TransactionStatus } from '../components/activityDetail/TransactionStatus';
import { useStoreActivityDetailStyles } from '../components/activityDetail/useStoreActivityDetailStyles';
import { formatActivityAmount, formatActivityDate, hasRate } from '../rules/activityTexts';

/** One transfer of a store's wallet in full, from the record that the list had. */
export const StoreActivityDetail = () => {
  const navigation = useAppNavigation();
  // The page runs no query of its own, so the status and amounts are those the caller had when it
  // navigated.
  const { transaction } = useRouteParams<'StoreActivityDetail'>();
  const styles = useStoreActivityDetailStyles();
  const { net_amount, source_currency, destination_currency, exchange_rate, note } = transaction;
  // A transfer without a blockchain_tx gives undefined here, and an undefined or empty hash leaves
  // out its row below.
  const hash = transaction.blockchain_tx?.networkTxId;

  // Optional data that is absent is dropped, not shown blank. The rate row needs hasRate to accept
  // the rate and both currencies to be set: with USD, 1500 and NGN it reads "1 USD = 1500 NGN". An
  // empty note drops its section together with the heading.
  return (
    <Container title="Transaction Details" navigation={navigation}>
      <View style={styles.page}>
        <View style={[styles.card, styles.header]}>
          <TransactionStatus status={transaction.external_status} />
          <LargeSum text={formatActivityAmount(net_amount, source_currency)} size={hp(3.4)} width={wp(80)} />
          <Text style={styles.date}>{formatActivityDate(transaction.created_at)}</Text>
        </View>
        <DetailSection title="Transaction Info">
          <DetailRow label="Transaction ID" value={transaction.id} isCopyable variant="highlight" />
          <DetailRow label="Transfer Type" value={transaction.transfer_type} />
        </DetailSection>
        <DetailSection title="Currency Details">
          <CurrencyBoxes transfer={transaction} />
        </DetailSection>
        <DetailSection title="Transfer Details">
          <DetailRow label="From" value={transaction.from_description} />
          <DetailRow label="To" value={transaction.to_description} />
          {hash ? <DetailRow label="Transaction Hash" value={hash} isCopyable /> : null}
        </DetailSection>
        <DetailSection title="Fee Breakdown">
          <FactRow
            label="Transaction Fee"
            value={formatActivityAmount(transaction.fees, transaction.fees_currency)}
          />
          {hasRate(exchange_rate) && source_currency && destination_currency ? (
            <FactRow
              label="Exchange Rate"
              value={`1 ${source_currency} = ${exchange_rate} ${destination_currency}`}
            />
          ) : null}
        </DetailSection>
        {note ? (
          <DetailSection title="Note">
            <Text style={styles.note}>{note}</Text>
          </DetailSection>
        ) : null}
      </View>
    </Container>
  );
};
