import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { agentsKeys } from '@/agent/core/data/keys';
import { refreshAgents } from '@/agent/core/data/queries';
import type { AgentAsset } from '@/agent/core/data/records/ledger';
import { agentsRepository } from '@/agent/core/data/repository';
import { useTokenSymbol } from '@/agent/core/hooks/useTokenSymbol';
import { balanceSnapshot, depositsSince } from '../rules/usdcDepositRules';

const LOOKS_EVERY_MS = 15_000;

interface Seen {
  userId: string;
  assets: AgentAsset[];
  /** The latest increase, and the largest of its kind. */
  arrived?: { tokenId: string; amount: number };
}

/** Watches what the user holds, and tells of what has come in since. */
export const useDepositArrival = (userId: string | undefined, isEnabled: boolean) => {
  const symbolFor = useTokenSymbol();
  const [seen, setSeen] = useState<Seen>();
  const { data: assets } = useQuery({
    queryKey: [...agentsKeys.all, 'deposit-arrival', userId],
    queryFn: () => agentsRepository.getAssets(userId!),
    enabled: isEnabled && Boolean(userId),
    refetchInterval: LOOKS_EVERY_MS,
    gcTime: 0,
  });

  if (userId && assets && (assets !== seen?.assets || userId !== seen.userId)) {
    // The first answer is only what later ones are compared with.
    const before = seen?.userId === userId ? seen : undefined;
    const [largest] = before ? depositsSince(balanceSnapshot(before.assets), balanceSnapshot(assets)) : [];
    setSeen({ userId, assets, arrived: largest ?? before?.arrived });
  }

  const arrived = seen?.userId === userId ? seen?.arrived : undefined;
  useEffect(() => {
    if (arrived) void refreshAgents();
  }, [arrived]);

  return arrived ? { amount: arrived.amount, symbol: symbolFor(arrived.tokenId) } : null;
};
