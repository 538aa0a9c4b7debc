import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentAssets } from '../data/hooks';
import { agentQueries } from '../data/queries';
import { agentsRepository } from '../data/repository';
import { parseAmount } from '../rules/numbers';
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
export const useTransferFee = () => {
  const { data, isLoading } = useQuery(agentQueries.fees());
  return { feeRule: data?.fees?.transfer_fee, isLoading };
};

/** Sending a token to another user, from the form to the result. */
export const useSendTransfer = () => {
  const { userId, ownedAssets, isLoading, error: assetsError, refetch } = useAgentAssets();
  const { feeRule, isLoading: isFeeLoading } = useTransferFee();
  const [amountText, changeAmount] = useState('');
  const [recipient, changeRecipient] = useState('');
  const [memo, changeMemo] = useState('');

  const tokens = ownedAssets.filter((asset) => spendableBalance(asset) >= DUST_BALANCE);
  const { token, chooseToken } = useTokenChoice(tokens, () => changeAmount(''));

  const amount = parseAmount(amountText);
  const total = feeInclusiveTotal(amount, feeRule);
  const spendable = token ? spendableBalance(token) : 0;
  const to = recipient.trim();

  const flow = useTransferFlow({
    userId,
    formError: () => {
      if (!token) return 'You have no balance to send.';
      if (!(amount > 0)) return 'Enter an amount to send.';
      if (total > spendable) {
        return `Not enough ${token.symbol}. Amount plus fee must not exceed your available balance.`;
      }
      return to ? undefined : "Enter the recipient's email or username.";
    },
    order: (id) =>
      token && {
        facts: { symbol: token.symbol, amount, recipient: to, note: memo.trim() },
        preview: () =>
          agentsRepository.previewTransfer(id, { recipient: to, amount: total, tokenId: token.tokenId }),
        payload: (preview) => buildTransferPayload(preview, memo, id, token.symbol),
      },
  });

  const edit = (change: (text: string) => void) => (text: string) => flow.edit(() => change(text));

  return {
    ...flow,
    isLoading,
    /** Why nobody knows what there is to send. */
    assetsError,
    refetch,
    tokens,
    token,
    setTokenId: edit(chooseToken),
    amountText,
    setAmountText: edit(changeAmount),
    recipient,
    setRecipient: edit(changeRecipient),
    memo,
    setMemo: edit(changeMemo),
    amount,
    fee: transferFee(amount, feeRule),
    total,
    /** Nothing until the fee is known that comes on top of it. */
    maxAmount: isFeeLoading ? undefined : token ? maxSendable(spendable, feeRule) : 0,
    /** Starts another send with the same token. */
    reset: () =>
      flow.startAgain(() => {
        changeAmount('');
        changeRecipient('');
        changeMemo('');
      }),
  };
};
