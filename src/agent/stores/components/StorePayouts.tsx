import { useTexts } from '@/agent/core/components/texts';
import { ActivityIndicator, Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { formatTime } from '@/core/data/serverTime';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import type { StorePayout } from '../data/records';
import { moneyOrDash } from '../rules/storeMoney';
import { payoutStatus } from '../rules/storeRules';
import { HashScanLink } from './HashScanLink';
import { Note } from './Note';
import { useStoreStyles } from './useStoreStyles';

const PayoutRow = ({ payout, isFirst }: { payout: StorePayout; isFirst: boolean }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const day = formatTime(payout.createdAt, 'MMM D, YYYY');
  const detail = [payout.recipientLabel || payout.recipientAccount, day].filter(Boolean).join(' · ');
  return (
    <View style={[styles.row, !isFirst && styles.divided]}>
      <View style={styles.texts}>
        <Text style={texts.strong}>{moneyOrDash(payout.amount, payout.currency)}</Text>
        <Text style={styles.detail}>{detail}</Text>
        <HashScanLink txId={payout.txId} title="HashScan" />
      </View>
      <StatusBadge {...payoutStatus(payout.status)} />
    </View>
  );
};

interface StorePayoutsProps {
  /** Undefined when the withdrawals could not be read. */
  payouts?: StorePayout[];
  isLoading: boolean;
}

/** The withdrawals from a store, in the order of the server. */
export const StorePayouts = ({ payouts, isLoading }: StorePayoutsProps) => {
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const rows = () => {
    if (isLoading) return <ActivityIndicator size="small" color={colors.primary} />;
    if (!payouts) return <Note center>{"Couldn't load your withdrawals. Pull down to retry."}</Note>;
    if (payouts.length === 0) return <Note center>No withdrawals yet.</Note>;
    return payouts.map((payout, place) => (
      <PayoutRow key={payout.id} payout={payout} isFirst={place === 0} />
    ));
  };
  return (
    <>
      <Text role="heading" style={texts.section}>
        Withdrawals
      </Text>
      <View style={[shared.card, styles.list]}>{rows()}</View>
    </>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  list: { paddingVertical: hp(0.4) },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: wp(3), paddingVertical: hp(1.4) },
  divided: { borderTopWidth: 1, borderTopColor: colors.border },
  texts: { flex: 1, rowGap: hp(0.3) },
  detail: { color: colors.textMuted, fontSize: typography.sizes.base },
}));
