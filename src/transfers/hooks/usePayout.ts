import { useQuery } from '@tanstack/react-query';
import { payoutRepository, type PayoutRepository } from '../data/PayoutRepository';

const FRESH_FOR_MS = 300_000;

export const payoutQueryKeys = { all: ['payouts'] as const };

interface Options {
  repo?: PayoutRepository;
}

/** The saved addresses. */
export const usePayout = ({ repo = payoutRepository }: Options = {}) => ({
  walletQuery: useQuery({
    queryKey: payoutQueryKeys.all,
    queryFn: () => repo.getWalletAddresses(),
    staleTime: FRESH_FOR_MS,
  }),
});
