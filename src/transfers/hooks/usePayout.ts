import { useMutation, useQuery } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { logFailure } from '@/core/data/userHooks';
import { payoutRepository, type PayoutRepository } from '../data/PayoutRepository';
import type { ContactWalletAddress, WalletDetails } from '../data/payoutRecords';

const FRESH_FOR_MS = 300_000;

export const payoutQueryKeys = { all: ['payouts'] as const };

type Wallets = ContactWalletAddress[];

/** What was saved shows at once, while the list is read again behind it. */
const noteSaved = (change: (wallets: Wallets) => Wallets = (wallets) => wallets) => {
  const queryKey = payoutQueryKeys.all;
  queryClient.setQueryData<Wallets>(queryKey, (wallets) => wallets && change(wallets));
  void queryClient.invalidateQueries({ queryKey });
};

interface Options {
  repo?: PayoutRepository;
}

/** The saved addresses, and what can be done with them. */
export const usePayout = ({ repo = payoutRepository }: Options = {}) => ({
  walletQuery: useQuery({
    queryKey: payoutQueryKeys.all,
    queryFn: () => repo.getWalletAddresses(),
    staleTime: FRESH_FOR_MS,
  }),
  addWallet: useMutation({
    mutationFn: (wallet: WalletDetails) => repo.addWalletAddress(wallet),
    onSuccess: () => noteSaved(),
    onError: logFailure('Unable to add wallet address'),
  }),
  updateWallet: useMutation({
    mutationFn: ({ wallet, id }: { wallet: WalletDetails; id: string }) =>
      repo.updateWalletAddress(wallet, id),
    onSuccess: (_saved, { wallet, id }) =>
      noteSaved((wallets) => wallets.map((entry) => (entry.id === id ? { ...entry, ...wallet } : entry))),
    onError: logFailure('Unable to update wallet address'),
  }),
  deleteWallet: useMutation({
    mutationFn: ({ wallet, id }: { wallet: Omit<WalletDetails, 'tag'>; id: string }) =>
      repo.deleteWalletAddress(wallet, id),
    onSuccess: (_deleted, { id }) => noteSaved((wallets) => wallets.filter((entry) => entry.id !== id)),
    onError: logFailure('Unable to delete wallet address'),
  }),
});
