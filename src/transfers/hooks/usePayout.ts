import { queryOptions, useMutation, useQuery } from '@tanstack/react-query';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { statusOf } from '@/core/errors/failureFacts';
import { addOnce } from '@/core/flow/addOnce';
import { readAfter } from '@/core/flow/readAfter';
import { logger } from '@/core/logging/logger';
import { payoutRepository, type PayoutRepository } from '../data/PayoutRepository';
import type { ContactWalletAddress, WalletDetails } from '../data/payoutRecords';

const FRESH_FOR_MS = 300_000;

export const payoutQueryKeys = { all: ['payouts'] as const };

type Wallets = ContactWalletAddress[];

const savedWallets = (repo: PayoutRepository) =>
  queryOptions({
    queryKey: payoutQueryKeys.all,
    queryFn: () => repo.getWalletAddresses(),
    staleTime: FRESH_FOR_MS,
  });

/** What was saved shows at once, while the list is read again behind it. */
const noteSaved = (change: (wallets: Wallets) => Wallets) => {
  const queryKey = payoutQueryKeys.all;
  queryClient.setQueryData<Wallets>(queryKey, (wallets) => wallets && change(wallets));
  readAgain(queryKey);
};

const failed = (text: string) => (failure: Error) => {
  logger.error(text, failure);
  readAfter(failure, payoutQueryKeys.all);
};

/** Deletes an address; one that the server no longer has counts as deleted. */
const deleteAnyway = async (request: Promise<unknown>) => {
  try {
    await request;
  } catch (failure) {
    if (statusOf(failure) !== 404) throw failure;
  }
};

interface Options {
  repo?: PayoutRepository;
}

/** The saved addresses, and what can be done with them. */
export const usePayout = ({ repo = payoutRepository }: Options = {}) => ({
  walletQuery: useQuery(savedWallets(repo)),
  addWallet: useMutation({
    mutationFn: (wallet: WalletDetails) =>
      addOnce<ContactWalletAddress, unknown>({
        list: savedWallets(repo),
        asked: wallet,
        isWantedOnce: true,
        send: async () => {
          await repo.addWalletAddress(wallet);
          // Who did not find it in the list would save it again. Its id comes with the list.
          noteSaved((wallets) => [...wallets, { ...wallet, id: '' }]);
        },
      }),
    onError: failed('Unable to add wallet address'),
  }),
  updateWallet: useMutation({
    mutationFn: ({ wallet, id }: { wallet: WalletDetails; id: string }) =>
      repo.updateWalletAddress(wallet, id),
    onSuccess: (_saved, { wallet, id }) =>
      noteSaved((wallets) => wallets.map((entry) => (entry.id === id ? { ...entry, ...wallet } : entry))),
    onError: failed('Unable to update wallet address'),
  }),
  deleteWallet: useMutation({
    mutationFn: ({ wallet, id }: { wallet: Omit<WalletDetails, 'tag'>; id: string }) =>
      deleteAnyway(repo.deleteWalletAddress(wallet, id)),
    onSuccess: (_deleted, { id }) => noteSaved((wallets) => wallets.filter((entry) => entry.id !== id)),
    onError: failed('Unable to delete wallet address'),
  }),
});
