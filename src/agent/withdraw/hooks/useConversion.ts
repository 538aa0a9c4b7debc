import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import type { ConversionLeg } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { withdrawKeys } from '../data/keys';
import type { useWithdraw } from '../data/useWithdraw';
import type { Payout } from '../rules/bankOrder';

const FRESH_MS = 30_000;

/** Prices move all the time: so much more of a token is still what the person has agreed to. */
const UNSEEN_RISE = 1.001;

/** Whether a conversion takes no other tokens than the one that was agreed to, and no more of them. */
const isWithin = (agreed: ConversionLeg[] | undefined, legs: ConversionLeg[] | undefined): boolean =>
  agreed !== undefined &&
  legs !== undefined &&
  legs.every(({ fromTokenId, fromAmount }) =>
    agreed.some(
      (leg) =>
        leg.fromTokenId === fromTokenId && toAmount(fromAmount) <= toAmount(leg.fromAmount) * UNSEEN_RISE,
    ),
  );

/**
 * The tokens that are turned into USDq when there is too little of it, and whether the person has agreed to
 * that.
 */
export const useConversion = (
  { userId, wallet, available, usdqAvailable, isOpening }: ReturnType<typeof useWithdraw>,
  { amount, sourceTokenId }: Payout,
) => {
  const [agreed, setAgreed] = useState<ConversionLeg[]>();
  const isShort = available !== undefined && usdqAvailable >= 0 && toAmount(amount) > usdqAvailable;
  // Where the USDq balance could not be read, the conversion plan tells whether there is too little.
  const isPlanned = !sourceTokenId && !isOpening && (isShort || available === undefined);
  const plan = useQuery({
    queryKey: withdrawKeys.plan(wallet?.address, amount),
    queryFn: () => agentsRepository.getWithdrawalPlan(userId!, wallet!.address, amount),
    enabled: isPlanned && Boolean(userId && wallet),
    staleTime: FRESH_MS,
  });
  const isUnreadable = plan.data !== undefined && plan.data.coverable === undefined;
  const isNeeded = isPlanned && (isShort || Boolean(plan.data?.legs?.length));
  return {
    isNeeded,
    plan: plan.data,
    isLoading: isNeeded && plan.isLoading,
    hasFailed: isNeeded && (failureOf(plan) !== null || isUnreadable),
    refetch: () => plan.refetch(),
    approved: isWithin(agreed, plan.data?.legs),
    /** Whether the conversion of this moment is still the one that the person agreed to. */
    isStillAgreed: async () => {
      if (Math.abs(Date.now() - plan.dataUpdatedAt) < FRESH_MS) return true;
      const { data, isError } = await plan.refetch();
      return isError || isWithin(agreed, data?.legs);
    },
    setApproved: (isApproved: boolean) => setAgreed(isApproved ? plan.data?.legs : undefined),
  };
};
