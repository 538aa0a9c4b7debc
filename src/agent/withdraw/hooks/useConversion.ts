import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import type { WithdrawalPlan } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { withdrawKeys } from '../data/keys';
import type { useWithdraw } from '../data/useWithdraw';
import type { Payout } from '../rules/bankOrder';

const FRESH_MS = 30_000;

/** The figures of a conversion plan that a person agrees to. */
const figuresOf = (plan: WithdrawalPlan | undefined) =>
  JSON.stringify(plan?.legs?.map(({ fromTokenId, fromAmount, toUsdq }) => [fromTokenId, fromAmount, toUsdq]));

/**
 * The tokens that are turned into USDq when there is too little of it, and whether the person has agreed to
 * that.
 */
export const useConversion = (
  { userId, wallet, available, usdqAvailable, isLoading }: ReturnType<typeof useWithdraw>,
  { amount, sourceTokenId }: Payout,
) => {
  const [approvedFigures, setApprovedFigures] = useState<string>();
  const isShort = available !== undefined && usdqAvailable >= 0 && toAmount(amount) > usdqAvailable;
  // Where the USDq balance could not be read, the conversion plan tells whether there is too little.
  const isPlanned = !sourceTokenId && !isLoading && (isShort || available === undefined);
  const plan = useQuery({
    queryKey: withdrawKeys.plan(wallet?.address, amount),
    queryFn: () => agentsRepository.getWithdrawalPlan(userId!, wallet!.address, amount),
    enabled: isPlanned && Boolean(userId && wallet),
    staleTime: FRESH_MS,
  });
  const isUnreadable = plan.data !== undefined && plan.data.coverable === undefined;
  const figures = figuresOf(plan.data);
  const isNeeded = isPlanned && (isShort || Boolean(plan.data?.legs?.length));
  return {
    isNeeded,
    plan: plan.data,
    isLoading: isNeeded && plan.isLoading,
    hasFailed: isNeeded && (failureOf(plan) !== null || isUnreadable),
    refetch: () => plan.refetch(),
    approved: figures !== undefined && figures === approvedFigures,
    /** Whether the plan that the person agreed to still has the same figures. */
    isStillAgreed: async () => {
      if (Date.now() - plan.dataUpdatedAt < FRESH_MS) return true;
      const { data, isError } = await plan.refetch();
      return isError || figuresOf(data) === approvedFigures;
    },
    setApproved: (isApproved: boolean) => setApprovedFigures(isApproved ? figures : undefined),
  };
};
