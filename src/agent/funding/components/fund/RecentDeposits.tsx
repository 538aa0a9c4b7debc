import { useTexts } from '@/agent/core/components/texts';
import { ActivityIndicator, Text, useWindowDimensions, View } from 'react-native';
import { placeOnCard, useCardStyle, type PlaceOnCard } from '@/agent/core/components/cardStyle';
import { Spinner } from '@/agent/core/components/Spinner';
import { useWizardStyles } from '@/agent/core/components/wizard/useWizardStyles';
import type { useAgentFund } from '@/agent/core/data/hooks';
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { orderOutcome } from '@/agent/core/rules/depositOrders';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { openInAppBrowser } from '@/platform/links';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { canContinue, depositStatusLabel, describeDeposit } from '../../rules/recentDeposits';
import { stellarTxUrl } from '../../rules/usdcDepositRules';

/** With larger texts than this a sum would break within its digits, so the state stands below it. */
const LARGEST_BESIDE = 1.2;

interface Reopening {
  reopeningId?: string;
  onContinue: (order: PaymentOrder) => void;
}

const DepositRow = ({
  order,
  reopeningId,
  onContinue,
  ...place
}: Reopening & PlaceOnCard & { order: PaymentOrder }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const isStacked = useWindowDimensions().fontScale > LARGEST_BESIDE;
  const { title, detail, hashes } = describeDeposit(order);
  const statusColor = { settled: colors.success, failed: colors.error, pending: colors.warning };
  return (
    <View style={[useCardStyle(place), styles.row, isStacked && styles.stacked]}>
      <View style={isStacked ? null : styles.texts}>
        <Text style={texts.strong}>{title}</Text>
        <Text style={styles.detail}>{detail}</Text>
        {hashes.map((hash, index) => (
          <TouchableOpacity
            key={hash}
            role="link"
            hitSlop={{ top: 6, bottom: 6 }}
            style={styles.link}
            onPress={() => void openInAppBrowser(stellarTxUrl(hash)).catch(() => undefined)}
          >
            <Text style={styles.linkText}>
              {hashes.length > 1 ? `Stellar Expert ${index + 1}` : 'Stellar Expert'}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
      <View style={[styles.state, isStacked && styles.stateBelow]}>
        <Text style={[styles.status, { color: statusColor[orderOutcome(order.status)] }]}>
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
              <Text style={styles.buttonText}>Continue</Text>
            )}
          </Pressable>
        ) : null}
      </View>
    </View>
  );
};

const DepositList = ({ fund, ...reopening }: Reopening & { fund: ReturnType<typeof useAgentFund> }) => {
  const styles = useStyles(createStyles);
  const card = useCardStyle();
  const { deposits } = fund;
  if (fund.depositsLoading) return <Spinner />;
  if (fund.depositsError) {
    return (
      <TouchableOpacity role="button" style={card} onPress={() => void fund.refetch()}>
        <Text style={styles.nothing}>{"Couldn't load your deposits. Tap to retry."}</Text>
      </TouchableOpacity>
    );
  }
  if (deposits.length === 0) {
    return (
      <View style={card}>
        <Text style={styles.nothing}>No deposits yet.</Text>
      </View>
    );
  }
  return deposits.map((order, index) => (
    <DepositRow key={order.id} order={order} {...reopening} {...placeOnCard(index, deposits.length)} />
  ));
};

/** The latest deposits, and those that still wait for their payment. */
export const RecentDeposits = (props: Parameters<typeof DepositList>[0]) => {
  const styles = useStyles(createStyles);
  const { sectionLabel } = useWizardStyles();
  return (
    <View style={styles.section}>
      <Text role="heading" style={sectionLabel}>
        Recent deposits
      </Text>
      <View style={styles.list}>
        <DepositList {...props} />
      </View>
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius, typography }) => ({
  section: { marginTop: hp(3) },
  list: { marginTop: hp(1), marginHorizontal: wp(5) },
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
  detail: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
  link: { alignSelf: 'flex-start', minHeight: 32, justifyContent: 'center' },
  linkText: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: '700' },
  state: { alignItems: 'flex-end', gap: hp(0.8) },
  stateBelow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  status: { fontSize: typography.sizes.base, fontWeight: '700' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: wp(22),
    minHeight: 36,
    paddingHorizontal: wp(3),
    borderRadius: borderRadius.full,
    backgroundColor: colors.primaryLight,
  },
  buttonText: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: '700' },
  nothing: {
    padding: hp(2.5),
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    textAlign: 'center',
  },
}));
