import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import { agentsRepository } from '@/agent/core/data/repository';
import { parseAmount } from '@/agent/core/rules/numbers';
import { withdrawKeys } from '../data/keys';
import type { WithdrawalPlan } from '@/agent/core/data/records/payments';
import type { useWithdraw } from '../data/useWithdraw';
import type { Payout } from '../rules/bankOrder';

const FRESH_MS = 30_000;

/** The figures that a person agrees to. */
const figuresOf = (plan: WithdrawalPlan | undefined) =>
  JSON.stringify(plan?.legs?.map(({ fromTokenId, fromAmount, toUsdq }) => [fromTokenId, fromAmount, toUsdq]));

/** Which tokens are turned into USDq when there is too little of it, and whether the person agrees. */
export const useConversion = (
  { userId, wallet, available, usdqAvailable, isLoading }: ReturnType<typeof useWithdraw>,
  { amount, sourceTokenId }: Payout,
) => {
  const [approvedFigures, setApprovedFigures] = useState<string>();
  // A balance that could not be read is not an empty one.
  const isKnown = !isLoading && available !== undefined && usdqAvailable >= 0;
  const isNeeded = !sourceTokenId && isKnown && parseAmount(amount) > usdqAvailable;
  const plan = useQuery({
    queryKey: withdrawKeys.plan(wallet?.address, amount),
    queryFn: () => agentsRepository.getWithdrawalPlan(userId!, wallet!.address, amount),
    enabled: isNeeded && Boolean(userId && wallet),
    staleTime: FRESH_MS,
  });
  const isUnreadable = plan.data !== undefined && plan.data.coverable === undefined;
  const figures = figuresOf(plan.data);
  return {
    isNeeded,
    plan: plan.data,
    isLoading: isNeeded && plan.isLoading,
    hasFailed: isNeeded && (failureOf(plan) !== null || isUnreadable),
    refetch: () => plan.refetch(),
    approved: figures !== undefined && figures === approvedFigures,
    setApproved: (isApproved: boolean) => setApprovedFigures(isApproved ? figures : undefined),
  };
};
