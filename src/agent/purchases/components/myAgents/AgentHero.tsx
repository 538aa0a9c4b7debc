/*
 * Shows the head of an agent's wallet page: a chip with the type, the name, the total balance and
 * a button to move funds. The holdings come in from the caller, so nothing is read here; a failed
 * read can be retried through the `refetch` that comes with them. The total has three forms, for
 * loading, for an error and for a sum that was read.
 */
import { Text } from 'react-native';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { formatTotal, SOME_UNREAD } from '@/agent/core/rules/formats';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CardButton } from '@/ui/CardButton';
import { HeroCard, HeroChip, HeroLine, HeroSum, HeroText } from '@/ui/HeroCard';
import type { useAgentHoldings } from '../../hooks/useAgentHoldings';
import { AGENT_TYPE_LABEL, agentAccountId, agentType } from '../../rules/agentRules';

/**
 * Looked up directly by the result of `agentType`, with no fallback, so a new agent type needs an
 * entry here.
 */
const GLYPHS = { premium: 'diamond', raffle: 'gift', custom: 'sparkles' } as const;
const WHAT = 'balances';

type Holdings = ReturnType<typeof useAgentHoldings>;

/**
 * A partial reading is reported first, because a count of 0 does not prove that the wallet is
 * empty when some balances could not be read. After that, 0 gives the hint to move funds in, 1
 * gives "Across 1 token" and 3 gives "Across 3 tokens".
 */
const noteOn = ({ tokenCount, isPartial }: Holdings): string => {
  if (isPartial) return SOME_UNREAD;
  if (tokenCount === 0) return 'Move funds in to get started';
  return `Across ${tokenCount} token${tokenCount === 1 ? '' : 's'}`;
};

/**
 * Loading is tested before the error, so the retry message does not show while holdings are
 * loading. In that state no sum is passed at all, whereas an error shows a dash that cannot be
 * mistaken for a zero balance.
 */
const Total = ({ holdings }: { holdings: Holdings }) => {
  if (holdings.isLoading) return <HeroSum what={WHAT} note="" />;
  if (holdings.error) {
    return (
      <HeroSum
        what={WHAT}
        sum="—"
        note="Couldn't load balances. Tap to retry."
        onRetry={() => void holdings.refetch()}
      />
    );
  }
  return <HeroSum sum={formatTotal(holdings)} note={noteOn(holdings)} />;
};

/** The name of the agent, and what its wallet is worth. */
export const AgentHero = ({ agent, holdings }: { agent: GenesisWallet; holdings: Holdings }) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const type = agentType(agent);
  // Serves as the destination of the transfer page. Without it there is nothing to prefill, and
  // the "Move funds" button is left out.
  const accountId = agentAccountId(agent);
  return (
    <HeroCard>
      <HeroLine>
        <HeroChip icon={GLYPHS[type]} label={`${AGENT_TYPE_LABEL[type]} agent`} />
      </HeroLine>
      <Text selectable style={styles.name}>
        {agent.vanityName}
      </Text>
      <HeroText style={styles.label}>Total balance</HeroText>
      <Total holdings={holdings} />
      {accountId ? (
        <CardButton
          tone="glass"
          title="Move funds"
          icon="swap-horizontal"
          accessibilityHint="Move funds in or out of this agent"
          buttonStyle={styles.move}
          onPress={() => navigation.navigate('AgentWalletTransfer', { toAddress: accountId })}
        />
      ) : null}
    </HeroCard>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  name: {
    marginTop: hp(1.6),
    color: colors.onPrimary,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
  },
  label: { marginTop: hp(1.6) },
  move: { marginTop: hp(2) },
}));
