/*
 * Renders the withdrawals section of a store from a query result that the caller passes in, so
 * this code neither chooses the store nor starts the first read. Inside the card, rows() settles
 * on a spinner, an error with a retry, an empty note or the list, in that order. The list is
 * mapped from what useFirstRows returns for the payouts, and PayoutRow turns each record into an
 * amount, a line of detail, a link and a status badge.
 */
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { useFirstRows } from '@/agent/core/hooks/useFirstRows';
import { formatTime } from '@/core/data/serverTime';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { useStorePayouts } from '../data/hooks';
import type { StorePayout } from '../data/records';
import { moneyOrDash } from '../rules/storeMoney';
import { payoutStatus } from '../rules/storeRules';
import { HashScanLink } from './HashScanLink';
import { SectionTitle } from './SectionTitle';
import { useStoreStyles } from './useStoreStyles';

const PayoutRow = ({ payout, isFirst }: { payout: StorePayout; isFirst: boolean }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const day = formatTime(payout.createdAt, 'MMM D, YYYY');
  // An empty recipientLabel falls back to the account, and filter drops an empty part so that no
  // separator is left hanging: a label "Main" with an empty day gives "Main", not "Main · ".
  const detail = [payout.recipientLabel || payout.recipientAccount, day].filter(Boolean).join(' · ');
  return (
    <View style={[styles.row, !isFirst && styles.divided]}>
      <View style={styles.texts}>
        <Text style={texts.strong}>{moneyOrDash(payout.amount, payout.currency)}</Text>
        <Text style={texts.note}>{detail}</Text>
        <HashScanLink txId={payout.txId} title="HashScan" />
      </View>
      <StatusBadge {...payoutStatus(payout.status)} />
    </View>
  );
};

/** The withdrawals from a store, in the order of the server. */
export const StorePayouts = ({ reading }: { reading: ReturnType<typeof useStorePayouts> }) => {
  const payouts = reading.data;
  // Hooks have to run on every render, so this stands above the branches of rows() and takes an
  // empty list while there is no data. The missing case is still told apart below, through payouts
  // itself.
  const firstPayouts = useFirstRows(payouts ?? []);
  const shared = useStoreStyles();
  const styles = useStyles(createStyles);
  const rows = () => {
    if (reading.isLoading) return <Spinner isPart />;
    // Tests the data and not an error flag, so payouts that are already there stay visible even if
    // a later refetch fails.
    if (!payouts) {
      return (
        <ErrorState
          isPart
          title="Couldn't load your withdrawals"
          message="Pull down to retry."
          onRetry={() => void reading.refetch()}
        />
      );
    }
    if (payouts.length === 0) {
      return <EmptyState isPart icon="arrow-up-circle-outline" title="No withdrawals yet" subtitle="" />;
    }
    // The index counts within the shown rows; place 0 gets no divider, as there is no row above
    // it.
    return firstPayouts.map((payout, place) => (
      <PayoutRow key={payout.id} payout={payout} isFirst={place === 0} />
    ));
  };
  return (
    <>
      <SectionTitle>Withdrawals</SectionTitle>
      <View style={[shared.card, styles.list]}>{rows()}</View>
    </>
  );
};

const createStyles = themed(({ colors }) => ({
  list: { paddingVertical: hp(0.4) },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: wp(3), paddingVertical: hp(1.4) },
  divided: { borderTopWidth: 1, borderTopColor: colors.border },
  texts: { flex: 1, rowGap: hp(0.3) },
}));
