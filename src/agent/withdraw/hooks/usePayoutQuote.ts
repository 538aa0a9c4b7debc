import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import type { OfframpQuote, OfframpQuoteOption } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { queryClient } from '@/core/data/queryClient';
import { withdrawKeys } from '../data/keys';
import { optionFor, payoutBlocked, payoutQuoteRequest, type Payout } from '../rules/bankOrder';
import { rankQuoteOptions, settlementLabel, totalFeeUsdq } from '../rules/offramp';

const FRESH_MS = 20_000;

/** Names the new payout, since the screen lists none when only one is left. */
const methodGone = (next: OfframpQuoteOption) => {
  const facts = [next.paymentMethodLabel ?? next.paymentMethod, settlementLabel(next)];
  return `The payout you chose is no longer offered. Check the new one and try again:\n${facts.filter(Boolean).join('  ·  ')}`;
};

/** What the payout partner offers for an amount, the best way first, and the way that was chosen. */
export const usePayoutQuote = (userId: string | null | undefined, payout: Payout) => {
  const { amount, country, currency } = payout;
  const [method, setMethod] = useState<string>();
  const queryKey = withdrawKeys.quote(country, currency, amount);
  /** A quote without options takes away none that are shown: the partner may only be busy for a moment. */
  const readQuote = async () => {
    const fresh = await agentsRepository.getOfframpQuote(userId!, payoutQuoteRequest(payout));
    return fresh.options?.length ? fresh : (queryClient.getQueryData<OfframpQuote>(queryKey) ?? fresh);
  };
  const quote = useQuery({
    queryKey,
    queryFn: readQuote,
    enabled: Boolean(userId),
    // Who comes back to none asks again: the partner may only have been busy.
    staleTime: ({ state }) => (state.data?.options?.length ? FRESH_MS : 0),
  });
  const options = rankQuoteOptions(quote.data?.options ?? []);
  const option = optionFor(options, method);
  // The payout method that is shown stays chosen, also when a newer quote makes another one the best.
  if (option && option.paymentMethod !== method) setMethod(option.paymentMethod);
  const oneTimeFee = toAmount(quote.data?.oneTimeFee?.amount);
  const blocked = payoutBlocked(payout, option, oneTimeFee);

  return {
    options,
    option,
    setMethod,
    oneTimeFee,
    /** Why the amount cannot be paid out, if it cannot. */
    blocked,
    netPayout: toAmount(option?.netPayout),
    totalFee: option ? totalFeeUsdq(toAmount(amount), option, oneTimeFee, currency) : 0,
    isLoading: quote.isLoading,
    error: failureOf(quote) ?? undefined,
    refetch: () => quote.refetch(),
    /**
     * The chosen payout method in a new quote, or a text that tells why it is no longer offered. Where no new
     * quote can be had, it is the one that is shown.
     */
    fetchOption: async (): Promise<OfframpQuoteOption | string> => {
      try {
        const fresh = await readQuote();
        queryClient.setQueryData(queryKey, fresh);
        const current = optionFor(rankQuoteOptions(fresh.options ?? []), option?.paymentMethod);
        const problem = payoutBlocked(payout, current, toAmount(fresh.oneTimeFee?.amount));
        if (problem || !current) return problem ?? '';
        return current.paymentMethod === option?.paymentMethod ? current : methodGone(current);
      } catch {
        return option!;
      }
    },
  };
};
