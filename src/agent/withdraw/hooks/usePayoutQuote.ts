import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import { agentsRepository } from '@/agent/core/data/repository';
import { parseAmount } from '@/agent/core/rules/numbers';
import { withdrawKeys } from '../data/keys';
import { optionFor, payoutQuoteRequest, type Payout } from '../rules/bankOrder';
import { rankQuoteOptions, totalFeeUsdq } from '../rules/offramp';

const FRESH_MS = 20_000;

/** What the payout partner offers for an amount, the best way first, and the way that was chosen. */
export const usePayoutQuote = (userId: string | null | undefined, payout: Payout) => {
  const { amount, country, currency } = payout;
  const [method, setMethod] = useState<string>();
  const quote = useQuery({
    queryKey: withdrawKeys.quote(country, currency, amount),
    queryFn: () => agentsRepository.getOfframpQuote(userId!, payoutQuoteRequest(payout)),
    enabled: Boolean(userId),
    staleTime: FRESH_MS,
  });
  const options = rankQuoteOptions(quote.data?.options ?? []);
  const option = optionFor(options, method);
  const oneTimeFee = parseAmount(quote.data?.oneTimeFee?.amount);

  return {
    options,
    option,
    setMethod,
    oneTimeFee,
    netPayout: parseAmount(option?.netPayout),
    totalFee: option ? totalFeeUsdq(parseAmount(amount), option, oneTimeFee, currency) : 0,
    isLoading: quote.isLoading,
    error: failureOf(quote) ?? undefined,
    refetch: () => quote.refetch(),
    /** The same way at the price of this moment; the one that is shown when there is no newer price. */
    fetchOption: async () => {
      try {
        const fresh = await agentsRepository.getOfframpQuote(userId!, payoutQuoteRequest(payout));
        return optionFor(rankQuoteOptions(fresh.options ?? []), option?.paymentMethod) ?? option;
      } catch {
        return option;
      }
    },
  };
};
