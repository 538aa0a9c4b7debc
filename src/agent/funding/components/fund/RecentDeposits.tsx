/*
 * Lists deposits as rows of one card under a heading, with their outcome, links to their Stellar
 * transactions and a button to go on with those that allow it. `RecentDeposits` passes its props
 * to `DepositList`, which deals with loading, failure and emptiness before it draws a `DepositRow`
 * for each order. The state of a reopening travels down the same path, and a press on Continue
 * goes back up through `onContinue`.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { placeOnCard, useCardStyle, type PlaceOnCard } from '@/agent/core/components/cardStyle';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import type { useAgentFund } from '@/agent/core/data/hooks';
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { orderOutcome } from '@/agent/core/rules/depositOrders';
import { STELLAR_EXPLORER_URL } from '@/core/config/appConfig';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { openInAppBrowser } from '@/platform/links';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { Seen } from '@/ui/Seen';
import type { ReopenProblem } from '../../hooks/useReopenDeposit';
import { canContinue, depositStatusLabel, describeDeposit } from '../../rules/recentDeposits';
import { stellarTxUrl } from '../../rules/usdcDepositRules';

/** With larger texts than this a sum would break within its digits, so the state stands below it. */
const LARGEST_BESIDE = 1.2;

/**
 * Keyed by what `orderOutcome` returns, so an outcome added there needs a colour here too.
 */
const COLORS = {
  settled: STATUS_COLORS.success,
  failed: STATUS_COLORS.failed,
  pending: STATUS_COLORS.pending,
};

/**
 * One id names the order being reopened, and undefined means none. While it is set, Continue is
 * disabled in every row that has it, and the spinner shows in the row whose order has that id.
 * `problem` carries its own `orderId`, so its text appears under the order it belongs to.
 */
interface Reopening {
  reopeningId?: string;
  problem?: ReopenProblem;
  onContinue: (order: PaymentOrder) => void;
}

/**
 * Whatever is not taken out by name lands in `place` and goes on to `useCardStyle`, so a new prop
 * of the row has to be named here or it would end up there as well.
 */
const DepositRow = ({
  order,
  reopeningId,
  problem,
  onContinue,
  ...place
}: Reopening & PlaceOnCard & { order: PaymentOrder }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The comparison is strict: at a font scale of 1.2 the state still stands beside the texts, at
  // 1.3 it goes below them. The hook draws the row again when the scale changes.
  const isStacked = useWindowDimensions().fontScale > LARGEST_BESIDE;
  const { title, detail, hashes } = describeDeposit(order);
  // Without an explorer to open, the links are left out altogether. Two hashes give 'Stellar
  // Expert 1' and 'Stellar Expert 2', a single one goes without a number. Each hash is also the
  // key of its link, so the hashes of one order must differ.
  const links = STELLAR_EXPLORER_URL ? hashes : [];
  return (
    <View style={[useCardStyle(place), styles.row, isStacked && styles.stacked]}>
      <View style={isStacked ? null : styles.texts}>
        <Text style={texts.strong}>{title}</Text>
        <Text style={[texts.small, styles.detail]}>{detail}</Text>
        {links.map((hash, index) => (
          <TouchableOpacity
            key={hash}
            role="link"
            hitSlop={{ top: 6, bottom: 6 }}
            style={styles.link}
            onPress={() => void openInAppBrowser(stellarTxUrl(hash)).catch(() => undefined)}
          >
            <Text style={texts.smallLink}>
              {links.length > 1 ? `Stellar Expert ${index + 1}` : 'Stellar Expert'}
            </Text>
          </TouchableOpacity>
        ))}
        {problem?.orderId === order.id ? (
          <Seen reason={problem}>
            <Text {...ALERT} style={[texts.error, styles.detail]}>
              {problem.text}
            </Text>
          </Seen>
        ) : null}
      </View>
      <View style={[styles.state, isStacked && styles.stateBelow]}>
        <Text style={[texts.label, { color: COLORS[orderOutcome(order.status)] }]}>
          {depositStatusLabel(order.status)}
        </Text>
        {canContinue(order) ? (
          <Pressable
            role="button"
            aria-label={`Continue, ${title}`}
            aria-busy={reopeningId === order.id}
            disabled={reopeningId !== undefined}
            hitSlop={6}
            style={styles.button}
            onPress={() => onContinue(order)}
          >
            {reopeningId === order.id ? (
              <ActivityIndicator size="small" color={colors.primary} />
            ) : (
              <Text style={texts.smallLink}>Continue</Text>
            )}
          </Pressable>
        ) : null}
      </View>
    </View>
  );
};

const DepositList = ({ fund, ...reopening }: Reopening & { fund: ReturnType<typeof useAgentFund> }) => {
  const { deposits } = fund;
  // Loading and failure are settled before the length is looked at, so a list that is empty
  // because it could not be read is not announced as 'No deposits yet.'
  if (fund.depositsLoading) return <Spinner isPart />;
  if (fund.depositsError) {
    return (
      <ErrorState
        isPart
        title="Couldn't load your deposits"
        message="Check your connection and try again."
        onRetry={() => void fund.refetch()}
      />
    );
  }
  if (deposits.length === 0) {
    return <EmptyState isPart icon="receipt-outline" title="" subtitle="No deposits yet." />;
  }
  // The index and the count tell `placeOnCard` where a row stands among the others, so both must
  // come from the same list.
  return deposits.map((order, index) => (
    <DepositRow key={order.id} order={order} {...reopening} {...placeOnCard(index, deposits.length)} />
  ));
};

/** The latest deposits, and those that still wait for their payment. */
export const RecentDeposits = (props: Parameters<typeof DepositList>[0]) => {
  // The refresh notice stands outside `DepositList`, so it is rendered whichever state the list is
  // in.
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={styles.section}>
      <Text role="heading" style={texts.label}>
        Recent deposits
      </Text>
      <View style={styles.list}>
        <RefreshNotice isOnPage readings={[props.fund.depositsReading]} />
        <DepositList {...props} />
      </View>
    </View>
  );
};

/**
 * `stacked` and `stateBelow` are laid over `row` and `state` for large texts: the row turns into a
 * column, and the state into a line with its label at one end and the button at the other.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  section: { marginTop: hp(3), marginHorizontal: wp(5) },
  list: { marginTop: hp(1) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 64,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.4),
  },
  stacked: { flexDirection: 'column', alignItems: 'stretch', gap: hp(0.6) },
  texts: { flex: 1 },
  detail: { marginTop: 2 },
  link: { alignSelf: 'flex-start', minHeight: 32, justifyContent: 'center' },
  state: { alignItems: 'flex-end', gap: hp(0.8) },
  stateBelow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: wp(22),
    minHeight: 36,
    paddingHorizontal: wp(3),
    borderRadius: borderRadius.full,
    backgroundColor: colors.primaryLight,
  },
}));
