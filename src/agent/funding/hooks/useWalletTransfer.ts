/*
 * Holds the form for moving a token between two wallets and gives its checks, preview and payload
 * to the shared transfer flow. The list of wallets yields a source and a destination, and the
 * source's address decides which balances are read. Those balances become the tokens to choose
 * from, and the chosen token with the typed amount yields the limit, the fee and the sum received.
 * Changes made in the form pass through the flow's edit, so the flow takes part in each of them.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import type { WalletBalances } from '@/agent/core/data/records/ledger';
import { agentsRepository } from '@/agent/core/data/repository';
import { useTransferFee } from '@/agent/core/hooks/useSendTransfer';
import { useTokenChoice } from '@/agent/core/hooks/useTokenChoice';
import { useTokenSymbol } from '@/agent/core/hooks/useTokenSymbol';
import { useTransferFlow } from '@/agent/core/hooks/useTransferFlow';
import { useWalletOptions, walletTransferKeys } from '@/agent/core/hooks/useWalletOptions';
import { formatSpendable } from '@/agent/core/rules/formats';
import type { SymbolFor } from '@/agent/core/rules/history';
import { toAmount } from '@/agent/core/rules/numbers';
import { DUST_BALANCE } from '@/agent/core/rules/transfer';
import {
  buildWalletTransferPayload,
  firstWallets,
  moveFee,
  recipientReceives,
  type WalletPair,
} from '@/agent/core/rules/walletTransfer';

/**
 * Balances that are not read yet give an empty list. Amounts under the dust limit are dropped, and
 * the largest balance comes first whatever the token is worth. A token without a known symbol goes
 * by its id.
 */
const movableTokens = (balances: WalletBalances | undefined, symbolFor: SymbolFor) =>
  (balances?.tokens ?? [])
    .map(({ tokenId, balance }) => ({
      tokenId,
      symbol: symbolFor(tokenId) || tokenId,
      balance: toAmount(balance),
    }))
    .filter(({ balance }) => balance >= DUST_BALANCE)
    .sort((a, b) => b.balance - a.balance);

/** Moving a token between two of the user's own wallets, from the form to the result. */
export const useWalletTransfer = (toAddress?: string) => {
  const { data: userId } = useAgentUserId();
  const options = useWalletOptions();
  const feeConfig = useTransferFee();
  const symbolFor = useTokenSymbol();
  const [chosen, choose] = useState<WalletPair>();
  const [amountText, changeAmount] = useState('');
  const [memo, changeMemo] = useState('');

  const wallets = options.data ?? [];
  // Until a pair is stored, it is worked out anew on each render, so wallets that load late still
  // fill the form.
  const ids = chosen ?? firstWallets(wallets, toAddress);
  // The chosen wallets stay when the list of wallets changes, but a pair is not chosen before there are two.
  if (!chosen && ids.source && ids.destination) choose(ids);

  const source = wallets.find(({ walletId }) => walletId === ids.source);
  const destination = wallets.find(({ walletId }) => walletId === ids.destination);
  const balances = useQuery({
    queryKey: walletTransferKeys.balances(source?.address),
    queryFn: () => agentsRepository.getWalletBalances(userId!, source!.address),
    enabled: Boolean(userId && source),
    staleTime: 30_000,
  });
  const tokens = movableTokens(balances.data, symbolFor);
  const { token, chooseToken } = useTokenChoice(tokens, () => changeAmount(''));
  const [lastSymbol, setLastSymbol] = useState<string>();
  // Setting state while rendering makes React render again at once, and the comparison ends that
  // loop. Without a token nothing is stored, so the last symbol outlives the change of wallet.
  if (token && token.symbol !== lastSymbol) setLastSymbol(token.symbol);

  const amount = toAmount(amountText);
  const receives = recipientReceives(amount, feeConfig);
  // The amount alone is held against the balance; the fee is not added to it here.
  const isTooMuch = token !== undefined && amount > token.balance;

  const flow = useTransferFlow({
    userId,
    // The first unmet condition is the one told, and the order matters: the wallets are compared
    // only once both are found, since two missing ones would also be equal. Writing the test as
    // not above zero refuses NaN along with zero and negative amounts.
    formError: () => {
      if (!source) return 'Choose the wallet to send from.';
      if (!destination) return 'Choose the wallet to send to.';
      if (source === destination) return 'Choose two different wallets.';
      if (!token) return 'This wallet has no balance to move.';
      if (!(amount > 0)) return 'Enter an amount to move.';
      if (isTooMuch) {
        return `This wallet only has ${formatSpendable(token.balance)} ${token.symbol}.`;
      }
      return undefined;
    },
    // There is no order until both wallets and the token are known. The facts, the preview and the
    // payload all come from the values of one render, so they describe the same move.
    order: (id) =>
      source &&
      destination &&
      token && {
        facts: {
          symbol: token.symbol,
          from: source.label,
          to: destination.label,
          receives,
          note: memo.trim(),
        },
        preview: () =>
          agentsRepository.previewWalletTransfer(id, {
            sourceWalletId: source.walletId,
            destinationWalletId: destination.walletId,
            amount,
            tokenId: token.tokenId,
          }),
        // The payload is built from what the preview answered, not from the typed amount. The note
        // goes in as typed, while the facts above carry it trimmed.
        payload: (preview) => buildWalletTransferPayload(preview, memo, id, token.symbol, destination),
      },
  });

  // Turns a plain setter into one of the same shape that runs inside the flow's edit. A new field
  // of the form should be wrapped in the same way, or the flow would not hear of its changes.
  const edit =
    <Value>(change: (value: Value) => void) =>
    (value: Value) =>
      flow.edit(() => change(value));

  return {
    ...flow,
    wallets,
    walletsLoading: options.isLoading,
    walletsError: options.error,
    source,
    destination,
    setSourceId: edit((id: string) => choose({ ...ids, source: id })),
    setDestinationId: edit((id: string) => choose({ ...ids, destination: id })),
    /** Each wallet begins with the token that it holds most of; the amount and the note stay. */
    swap: () =>
      flow.edit(() => {
        // Starts from the pair in use, so it also works before anybody has picked a wallet. The
        // token is given up because the new source may not hold it.
        choose({ source: ids.destination, destination: ids.source });
        chooseToken(undefined);
      }),
    tokens,
    tokensLoading: balances.isLoading,
    /** Why nobody knows what the source holds. */
    tokensError: balances.data ? undefined : (balances.error ?? undefined),
    token,
    /** While the tokens of another wallet are read, the symbol of the last one stays in the form. */
    symbol: token?.symbol ?? (balances.isLoading ? lastSymbol : undefined),
    setTokenId: edit(chooseToken as (id: string) => void),
    amountText,
    setAmountText: edit(changeAmount),
    memo,
    setMemo: edit(changeMemo),
    amount,
    /** Whether the amount is more than the source holds. */
    isTooMuch,
    fee: moveFee(amount, feeConfig),
    receives,
    feeConfig,
    /** Starts another move between the same wallets. */
    reset: () =>
      flow.startAgain(() => {
        changeAmount('');
        changeMemo('');
      }),
    refetch: async () => {
      // Both reads run side by side, and the promise ends when the slower one has ended.
      await Promise.all([options.refetch(), balances.refetch()]);
    },
  };
};
