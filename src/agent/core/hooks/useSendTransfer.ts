import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { useAgentAssets } from '../data/hooks';
import { agentQueries } from '../data/queries';
import type { AgentAsset, FeeConfig } from '../data/records/ledger';
import type { TransferRequest } from '../data/records/transfers';
import { agentsRepository } from '../data/repository';
import { toAmount, plainNumber } from '../rules/numbers';
import {
  buildTransferPayload,
  DUST_BALANCE,
  feeInclusiveTotal,
  maxSendable,
  spendableBalance,
  transferFee,
} from '../rules/transfer';
import { useTokenChoice } from './useTokenChoice';
import { useTransferFlow } from './useTransferFlow';

/** The fee rule of transfers; none until it has been read. */
export const useTransferFee = () => useQuery(agentQueries.fees()).data?.fees?.transfer_fee;

const SAME = 0.0001;

/**
 * Lets the server check a send in which the recipient gets the typed amount. When the fee has changed since
 * it was read, the send is checked once more with the new total.
 */
const previewSend = async (
  userId: string,
  order: Omit<TransferRequest, 'amount'>,
  amount: number,
  feeRule: FeeConfig | undefined,
) => {
  const ask = (total: number) => agentsRepository.previewTransfer(userId, { ...order, amount: total });
  const total = feeInclusiveTotal(amount, feeRule);
  const preview = await ask(total);
  const arriving = toAmount(preview.transfer?.amount);
  if (!preview.isValid || Math.abs(arriving - amount) <= amount * SAME) return preview;
  const schedule = await queryClient
    .fetchQuery({ ...agentQueries.fees(), staleTime: 0 })
    .catch(() => undefined);
  const newTotal = feeInclusiveTotal(amount, schedule?.fees?.transfer_fee ?? feeRule);
  return newTotal === total ? preview : ask(newTotal);
};

const isKnown = ({ balance }: AgentAsset) => balance !== undefined;

/** Sending a token to another user, from the form to the result. */
export const useSendTransfer = () => {
  const { userId, ownedAssets, isLoading, error: assetsError, refetch } = useAgentAssets();
  const feeRule = useTransferFee();
  const [typedAmount, typeAmount] = useState('');
  const [isMax, setMax] = useState(false);
  const [recipient, changeRecipient] = useState('');
  const [memo, changeMemo] = useState('');

  const changeAmount = (text: string) => {
    setMax(false);
    typeAmount(text);
  };

  const tokens = ownedAssets.filter((asset) => !isKnown(asset) || spendableBalance(asset) >= DUST_BALANCE);
  const { token, chooseToken } = useTokenChoice(tokens, () => changeAmount(''));

  const spendable = token ? spendableBalance(token) : 0;
  // "Max" is worked out anew with each fee that is read, which may come only after the tap.
  const amountText = isMax ? plainNumber(maxSendable(spendable, feeRule)) : typedAmount;
  const amount = toAmount(amountText);
  const total = feeInclusiveTotal(amount, feeRule);
  const isTooMuch = token !== undefined && isKnown(token) && total > spendable;
  const to = recipient.trim();

  const flow = useTransferFlow({
    userId,
    formError: () => {
      if (!token) return 'You have no balance to send.';
      if (!(amount > 0)) return 'Enter an amount to send.';
      if (isTooMuch) {
        return `Not enough ${token.symbol}. Amount plus fee must not exceed your available balance.`;
      }
      return to ? undefined : "Enter the recipient's email or username.";
    },
    order: (id) =>
      token && {
        facts: { symbol: token.symbol, amount, recipient: to, note: memo.trim() },
        preview: () => previewSend(id, { recipient: to, tokenId: token.tokenId }, amount, feeRule),
        payload: (preview) => buildTransferPayload(preview, memo, id, token.symbol),
      },
  });

  const edit = (change: (text: string) => void) => (text: string) => flow.edit(() => change(text));

  return {
    ...flow,
    isLoading,
    /** Why the balances to send from could not be read. */
    assetsError,
    refetch,
    tokens,
    token,
    setTokenId: edit((id) => {
      // What "Max" was for one token is an amount like any other for the next.
      if (id !== token?.tokenId) changeAmount(amountText);
      chooseToken(id);
    }),
    amountText,
    setAmountText: edit(changeAmount),
    recipient,
    setRecipient: edit(changeRecipient),
    memo,
    setMemo: edit(changeMemo),
    amount,
    fee: transferFee(amount, feeRule),
    total,
    /** Whether the amount and its fee are more than there is. */
    isTooMuch,
    /** Takes all that there is, unless nobody knows how much that is. */
    takeMax: token && isKnown(token) ? () => flow.edit(() => setMax(true)) : undefined,
    /** Starts another send with the same token. */
    reset: () =>
      flow.startAgain(() => {
        changeAmount('');
        changeRecipient('');
        changeMemo('');
      }),
  };
};
