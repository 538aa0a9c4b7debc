import { ActivityIndicator, Text, View } from 'react-native';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { formatTotal, SOME_UNREAD } from '@/agent/core/rules/formats';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { LargeSum } from '@/ui/LargeSum';
import type { useAgentHoldings } from '../../hooks/useAgentHoldings';
import { AGENT_TYPE_LABEL, agentAccountId, agentType } from '../../rules/agentRules';
import { HeroCard } from '../kit/HeroCard';

const TOTAL_SIZE = hp(4.2);
const ROOM = wp(80);
const GLYPHS = { premium: 'diamond', raffle: 'gift', custom: 'sparkles' } as const;

type Holdings = ReturnType<typeof useAgentHoldings>;

const subline = ({ tokenCount, isPartial }: Holdings): string => {
  if (isPartial) return SOME_UNREAD;
  if (tokenCount === 0) return 'Move funds in to get started';
  return `Across ${tokenCount} token${tokenCount === 1 ? '' : 's'}`;
};

const Total = ({ holdings }: { holdings: Holdings }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  if (holdings.isLoading) {
    return (
      <View style={styles.loading}>
        <ActivityIndicator color={colors.onPrimary} aria-label="Loading balances" />
      </View>
    );
  }
  if (holdings.error) {
    return (
      <TouchableOpacity
        role="button"
        aria-label="Retry loading balances"
        onPress={() => void holdings.refetch()}
      >
        <LargeSum text="—" size={TOTAL_SIZE} style={styles.total} />
        <Text style={styles.subline}>{"Couldn't load balances. Tap to retry."}</Text>
      </TouchableOpacity>
    );
  }
  return (
    <>
      <LargeSum text={formatTotal(holdings)} size={TOTAL_SIZE} width={ROOM} style={styles.total} />
      <Text style={styles.subline}>{subline(holdings)}</Text>
    </>
  );
};

/** Whose wallet it is, and what it is worth. */
export const AgentHero = ({ agent, holdings }: { agent: GenesisWallet; holdings: Holdings }) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const type = agentType(agent);
  const accountId = agentAccountId(agent);
  return (
    <HeroCard>
      <View style={styles.chip}>
        <Ionicons name={GLYPHS[type]} size={hp(1.7)} color={colors.onPrimary} />
        <Text style={styles.chipText}>{`${AGENT_TYPE_LABEL[type]} agent`}</Text>
      </View>
      <Text selectable style={styles.name}>
        {agent.vanityName}
      </Text>
      <Text style={styles.label}>Total balance</Text>
      <Total holdings={holdings} />
      {accountId ? (
        <TouchableOpacity
          role="button"
          accessibilityHint="Move funds in or out of this agent"
          style={styles.move}
          onPress={() => navigation.navigate('AgentWalletTransfer', { toAddress: accountId })}
        >
          <Ionicons name="swap-horizontal" size={hp(2.2)} color={colors.onPrimary} />
          <Text style={styles.moveText}>Move funds</Text>
        </TouchableOpacity>
      ) : null}
    </HeroCard>
  );
};

const createStyles = themed(({ colors }) => ({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    paddingHorizontal: wp(3),
    paddingVertical: hp(0.7),
    borderRadius: 999,
    backgroundColor: ON_PRIMARY_TINT,
  },
  chipText: { marginLeft: wp(1.5), color: colors.onPrimary, fontSize: hp(1.5), fontWeight: '600' },
  name: { marginTop: hp(1.6), color: colors.onPrimary, fontFamily: 'MontserratBold', fontSize: hp(2.6) },
  label: { marginTop: hp(1.6), color: colors.onPrimary, fontSize: hp(1.6), opacity: 0.85 },
  loading: { alignItems: 'flex-start', justifyContent: 'center', height: TOTAL_SIZE * 1.3 + hp(2.4) },
  total: { color: colors.onPrimary },
  subline: {
    marginTop: hp(0.2),
    color: colors.onPrimary,
    fontSize: hp(1.6),
    lineHeight: hp(2.2),
    opacity: 0.85,
  },
  move: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 46,
    marginTop: hp(2),
    borderRadius: 14,
    backgroundColor: ON_PRIMARY_TINT,
  },
  moveText: { marginLeft: wp(2), color: colors.onPrimary, fontSize: hp(1.7), fontWeight: '700' },
}));
