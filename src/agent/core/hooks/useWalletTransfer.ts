/*
 * Holds the form for moving a token between two of the user's wallets and derives the rest from it
 * on each render. The chosen ids pick the source and destination, the source's address loads its
 * balances, and these give the list of tokens and the current one. The amount yields what the
 * recipient gets and the fee. The form's checks go to `useTransferFlow`, whose result is returned
 * together with the form's own values and setters.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '../data/hooks';
import type { WalletBalances } from '../data/records/ledger';
import { agentsRepository } from '../data/repository';
import type { SymbolFor } from '../rules/history';
import { formatDecimals, parseAmount } from '../rules/numbers';
import { DUST_BALANCE } from '../rules/transfer';
import { buildWalletTransferPayload, recipientReceives, type WalletOption } from '../rules/walletTransfer';
import { useTransferFee } from './useSendTransfer';
import { useTokenSymbol } from './useTokenSymbol';
import { useTransferFlow } from './useTransferFlow';
import { useWalletOptions, walletTransferKeys } from './useWalletOptions';

/**
 * Largest balance first, so that `tokens[0]` is the natural default. Balances below `DUST_BALANCE`
 * are left out, as is one that parses to NaN, because that comparison is false.
 */
const movableTokens = (balances: WalletBalances | undefined, symbolFor: SymbolFor) =>
  (balances?.tokens ?? [])
    .map(({ tokenId, balance }) => ({ tokenId, symbol: symbolFor(tokenId), balance: parseAmount(balance) }))
    .filter(({ balance }) => balance >= DUST_BALANCE)
    .sort((a, b) => b.balance - a.balance);

/** The wallets to begin with: into the one that was asked for, else out of the first. */
const firstChoice = (wallets: WalletOption[], toAddress: string | undefined) => {
  // With wallets A, B and C, the address of B gives A to B, and the address of A gives B to A. An
  // unknown address falls back to the first two; with a single wallet the destination stays
  // undefined and the form asks for it.
  const target = toAddress ? wallets.find(({ address }) => address === toAddress) : undefined;
  if (!target) return { source: wallets[0]?.walletId, destination: wallets[1]?.walletId };
  return { source: wallets.find((wallet) => wallet !== target)?.walletId, destination: target.walletId };
};

/** Moving a token between two of the user's own wallets, from the form to the result. */
export const useWalletTransfer = (toAddress?: string) => {
  const { data: userId } = useAgentUserId();
  const options = useWalletOptions();
  const feeConfig = useTransferFee();
  const symbolFor = useTokenSymbol();
  const [ids, setIds] = useState<{ source?: string; destination?: string }>({});
  const [chosenTokenId, chooseToken] = useState<string>();
  const [amountText, changeAmount] = useState('');
  const [memo, changeMemo] = useState('');

  const wallets = options.data ?? [];
  // Sets state while rendering, which makes React render again at once. The check for missing ids
  // ends that loop and keeps a later refetch from replacing the person's choice.
  if (wallets.length > 0 && !ids.source && !ids.destination) setIds(firstChoice(wallets, toAddress));

  const source = wallets.find(({ walletId }) => walletId === ids.source);
  const destination = wallets.find(({ walletId }) => walletId === ids.destination);
  const balances = useQuery({
    queryKey: walletTransferKeys.balances(source?.address),
    queryFn: () => agentsRepository.getWalletBalances(userId!, source!.address),
    enabled: Boolean(userId && source),
    staleTime: 30_000,
  });
  const tokens = movableTokens(balances.data, symbolFor);
  // A choice that the source wallet does not hold falls back to its largest balance.
  const token = tokens.find(({ tokenId }) => tokenId === chosenTokenId) ?? tokens[0];
  // Pins the default, or a refetch that reorders the balances would switch the token under an
  // amount already typed.
  if (chosenTokenId === undefined && token) chooseToken(token.tokenId);

  const amount = parseAmount(amountText);
  const receives = recipientReceives(amount, feeConfig);

  const flow = useTransferFlow({
    userId,
    formError: () => {
      if (!source) return 'Choose the wallet to send from.';
      if (!destination) return 'Choose the wallet to send to.';
      if (source === destination) return 'Choose two different wallets.';
      if (!token) return 'This wallet has no balance to move.';
      // Written as a negation so that NaN is refused along with zero and negative amounts.
      if (!(amount > 0)) return 'Enter an amount to move.';
      // The fee is not added, because it comes out of the amount: if 9.97 of 10 arrives, the
      // wallet still gives up 10.
      if (amount > token.balance) {
        return `This wallet only has ${formatDecimals(token.balance, 0, 3)} ${token.symbol}.`;
      }
      return undefined;
    },
    requestPreview: (id) =>
      source && destination && token
        ? agentsRepository.previewWalletTransfer(id, {
            sourceWalletId: source.walletId,
            destinationWalletId: destination.walletId,
            amount,
            tokenId: token.tokenId,
          })
        : undefined,
    payloadFor: (preview, id) =>
      token && destination && buildWalletTransferPayload(preview, memo, id, token.symbol, destination),
  });

  const edit =
    <Value>(change: (value: Value) => void) =>
    (value: Value) => {
      change(value);
      flow.edited();
    };

  return {
    ...flow,
    wallets,
    walletsLoading: options.isLoading,
    walletsError: options.error,
    source,
    destination,
    setSourceId: edit((id: string) => setIds({ ...ids, source: id })),
    setDestinationId: edit((id: string) => setIds({ ...ids, destination: id })),
    swap: () => {
      setIds({ source: ids.destination, destination: ids.source });
      // Clears the choice because the other wallet has its own balances; it stays undefined until
      // they are there, and then their largest is pinned.
      chooseToken(undefined);
      flow.edited();
    },
    tokens,
    tokensLoading: balances.isLoading,
    token,
    setTokenId: edit(chooseToken as (id: string) => void),
    amountText,
    setAmountText: edit(changeAmount),
    memo,
    setMemo: edit(changeMemo),
    amount,
    fee: amount - receives,
    receives,
    feeConfig,
    /** Starts another move between the same wallets. */
    reset: () => {
      flow.reset();
      changeAmount('');
      changeMemo('');
    },
    refetch: async () => {
      // Waits for both reads to end, failed ones too, as `refetch` in TanStack Query does not
      // reject by default.
      await Promise.all([options.refetch(), balances.refetch()]);
    },
  };
};
