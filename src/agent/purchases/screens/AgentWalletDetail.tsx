/*
 * Shows one agent in the first state that fits: being given away, loading, unavailable, not yet
 * claimed, or claimed. The agent is looked up in the list of `useMyAgents`, and the progress and
 * wallet pages share that reading. A giveaway starts by keeping the agent in local state, which
 * takes over the screen until it is cleared again.
 */
import { useState } from 'react';
import { Spinner } from '@/agent/core/components/Spinner';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { ErrorState } from '@/ui/ErrorState';
import { AgentGiveaway } from '../components/myAgents/AgentGiveaway';
import { AgentProgress } from '../components/myAgents/AgentProgress';
import { AgentWallet } from '../components/myAgents/AgentWallet';
import { useAgentGiveaway } from '../hooks/useAgentGiveaway';
import { useMyAgents } from '../hooks/useMyAgents';
import { agentDetailState } from '../rules/agentRules';

/** The page of one of the user's agents, from which it can be given away. */
export const AgentWalletDetail = () => {
  const navigation = useAppNavigation();
  const { name } = useRouteParams<'AgentWalletDetail'>() ?? {};
  const mine = useMyAgents();
  // A name that matches no agent gives undefined, not the first agent; only a route without a name
  // falls back to the first one.
  const agent = name ? mine.agents.find(({ vanityName }) => vanityName === name) : mine.agents[0];
  const [given, setGiven] = useState<GenesisWallet>();
  // As a hook this must run before the early returns, so the id may still be undefined here.
  // `given` goes first to keep the id the same once the list no longer holds the agent.
  const giveaway = useAgentGiveaway((given ?? agent)?.id);

  // This comes first: an agent that was given away is in no list any more, and would not be found below.
  if (given) {
    return (
      <AgentGiveaway vanityName={given.vanityName} giveaway={giveaway} onLeave={() => setGiven(undefined)} />
    );
  }
  if (mine.isLoading) {
    return (
      <TransferScreen title="Agent" onBack={() => navigation.goBack()}>
        <Spinner />
      </TransferScreen>
    );
  }
  // An error wins over an agent that was found, and over the not-found text: a failed reading
  // cannot tell whether the agent exists.
  if (mine.error || !agent) {
    const notFound = name ? `We couldn't find “${name}” in your agents.` : "You don't have any agents yet.";
    return (
      <TransferScreen title="Agent" onBack={() => navigation.goBack()}>
        <ErrorState
          title="Agent not available"
          message={mine.error ? 'Check your connection and try again.' : notFound}
          onRetry={() => void mine.refetch()}
        />
      </TransferScreen>
    );
  }
  if (agentDetailState(agent.status) !== 'claimed') {
    return <AgentProgress agent={agent} reading={mine.reading} onRefresh={mine.refetch} />;
  }
  return <AgentWallet agent={agent} reading={mine.reading} onGiveAway={() => setGiven(agent)} />;
};
