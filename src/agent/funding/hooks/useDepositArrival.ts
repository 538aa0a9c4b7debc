import { useQuery } from '@tanstack/react-query';
import { useEffect, useId, useState } from 'react';
import { agentsKeys } from '@/agent/core/data/keys';
import { refreshAgents } from '@/agent/core/data/queries';
import type { AgentAsset } from '@/agent/core/data/records/ledger';
import { agentsRepository } from '@/agent/core/data/repository';
import { useTokenSymbol } from '@/agent/core/hooks/useTokenSymbol';
import { balanceSnapshot, depositsSince } from '../rules/usdcDepositRules';

const LOOKS_EVERY_MS = 15_000;

interface Seen {
  userId: string;
  visit: number;
  assets: AgentAsset[];
  /** The latest increase, and the largest of its kind. */
  arrived?: { tokenId: string; amount: number };
}

/** Counts how often something was switched on or off. */
const useVisit = (isEnabled: boolean) => {
  const [visit, setVisit] = useState({ isEnabled, count: 0 });
  if (visit.isEnabled !== isEnabled) setVisit({ isEnabled, count: visit.count + 1 });
  return visit.count;
};

/**
 * Watches the user's balances while it is enabled, tells which deposit has come in since, and has all of agent mode
 * read again then. Each time that it is enabled it begins with balances of its own: what changed in between may have
 * been no deposit.
 */
export const useDepositArrival = (userId: string | undefined, isEnabled: boolean, mostLooks = Infinity) => {
  const symbolFor = useTokenSymbol();
  const visit = useVisit(isEnabled);
  /** Each caller has looks of its own, so that none uses up those of another. */
  const caller = useId();
  const [seen, setSeen] = useState<Seen>();
  const { data: assets } = useQuery({
    queryKey: [...agentsKeys.all, 'deposit-arrival', userId, caller, visit],
    queryFn: () => agentsRepository.getAssets(userId!),
    enabled: isEnabled && Boolean(userId),
    refetchInterval: ({ state }) =>
      state.dataUpdateCount + state.errorUpdateCount < mostLooks && LOOKS_EVERY_MS,
    gcTime: 0,
  });

  if (userId && assets && (assets !== seen?.assets || userId !== seen.userId || visit !== seen.visit)) {
    const before = seen?.userId === userId ? seen : undefined;
    // The first balances of a visit are only what later ones are compared with.
    const [largest] =
      before?.visit === visit ? depositsSince(balanceSnapshot(before.assets), balanceSnapshot(assets)) : [];
    setSeen({ userId, visit, assets, arrived: largest ?? before?.arrived });
  }

  const arrived = seen?.userId === userId ? seen?.arrived : undefined;
  useEffect(() => {
    if (arrived) void refreshAgents();
  }, [arrived]);

  return arrived ? { amount: arrived.amount, symbol: symbolFor(arrived.tokenId) } : null;
};
