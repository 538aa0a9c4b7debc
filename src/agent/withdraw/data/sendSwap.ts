import { followMoney, refreshAgents } from '@/agent/core/data/queries';
import type { CatalogToken, HederaWallet } from '@/agent/core/data/records/ledger';
import type { SwapResult } from '@/agent/core/data/records/transfers';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { swapErrorMessage, toWireAmount } from '@/agent/core/rules/swapRules';
import { rememberSession } from '@/core/auth/confirmSession';
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { findArrived } from '@/core/flow/lateArrival';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { outcomeOf, stateOf } from '@/core/flow/settling';
import { heldOf } from '../rules/swapPair';
import { noteSwap } from './unansweredSwaps';

/** A swap takes longer than a transfer: the balances are read every 2.5 seconds, for 45. */
const LOOKS_MS = Array.from({ length: 18 }, (_, look) => (look + 1) * 2500);
/**
 * The share by which the balances may change otherwise than was shown: the price and the fee move until the
 * swap is carried out.
 */
const TOLERANCE = 0.02;

/** A swap as the person saw it when they tapped. */
export interface SwapOrder {
  userId: string;
  from: CatalogToken;
  to: CatalogToken;
  amount: number;
  total: number;
  receive: number;
  /** The balances of both tokens before the swap; missing where they were not known. */
  before: { paid?: number; received?: number };
  /** The user's wallet, where it has to be opened for the received token before the swap. */
  walletToOpen?: HederaWallet;
}

export interface SwapOutcome {
  status: 'success' | 'pending';
  fromSymbol: string;
  toSymbol: string;
  /** The amounts are known only where the server told them. */
  paid?: number;
  received?: number;
  fee?: number;
  transactionId?: string;
}

export type SwapEnd = { result: SwapOutcome } | { error: string };

const openWalletFor = async ({ userId, to, walletToOpen }: SwapOrder) => {
  if (!walletToOpen) return;
  try {
    await agentsRepository.associateToken(userId, walletToOpen, to.tokenId);
  } catch (failure) {
    if (!/already/i.test((failure as Error).message)) throw failure;
  }
};

const isAbout = (change: number, expected: number) => Math.abs(change - expected) <= expected * TOLERANCE;

/** Whether both balances have changed as this swap changes them, and no other movement would. */
const hasArrived = async ({ userId, from, to, total, receive, before }: SwapOrder): Promise<boolean> => {
  const assets = await agentsRepository.getAssets(userId);
  const held = ({ tokenId, symbol }: CatalogToken) =>
    heldOf(
      assets.find((asset) => asset.tokenId === tokenId),
      symbol,
    ) ?? NaN;
  const gained = held(to) - (before.received ?? NaN);
  const spent = (before.paid ?? NaN) - held(from);
  return isAbout(gained, receive) && isAbout(spent, total);
};

const amountsIn = (answer: SwapResult, { total, receive }: SwapOrder) => ({
  paid: toAmount(answer.fromAmount) || total,
  received: toAmount(answer.toAmount) || receive,
  fee: toAmount(answer.fee),
  transactionId: answer.receiveTransactionId,
});

/**
 * Carries a swap out and tells how it ended. Where the server's answer does not tell, `onSearch` is called
 * and the balances are watched for it. This goes on also when the screen has closed; `onMissing` is called where they
 * never changed, and the server had not accepted the swap either.
 */
export const sendSwap = async (
  order: SwapOrder,
  onSearch: () => void,
  onMissing: () => void,
): Promise<SwapEnd> => {
  const { userId, from, to } = order;
  const pair = { fromSymbol: from.symbol, toSymbol: to.symbol };
  try {
    await openWalletFor(order);
  } catch (failure) {
    // Whatever became of the wallet, no swap was sent.
    return { error: swapErrorMessage(failure) };
  }
  const noted = await noteSwap({ userId, ...pair, amount: order.amount });
  const search = async (isAccepted = false) => {
    followMoney();
    noted.unanswered();
    const isStillSignedIn = await rememberSession();
    const look = async () => ((await isStillSignedIn()) && (await hasArrived(order))) || undefined;
    const isFound = (await findArrived(look, LOOKS_MS)) === true;
    if (isFound) {
      void noted.forget();
      void refreshAgents();
    } else if (!isAccepted) onMissing();
    return isFound;
  };

  try {
    const answer = await agentsRepository.smartSwap(userId, {
      userExtId: userId,
      fromToken: from.tokenId,
      toToken: to.tokenId,
      fromAmount: toWireAmount(order.amount),
      chainId: AGENTS_CHAIN_ID,
      memo: `${from.symbol} to ${to.symbol} swap`,
    });
    const { status, receiveTransactionId: transactionId } = answer;
    if (status || transactionId) {
      const told = { ...pair, ...amountsIn(answer, order) };
      if (outcomeOf({ status, transactionId }) !== 'done') {
        void search(stateOf(status) === 'pending');
        return { result: { status: 'pending', ...told } };
      }
      void noted.forget();
      followMoney();
      return { result: { status: 'success', ...told } };
    }
  } catch (failure) {
    if (!mayBeCarriedOut(failure)) {
      void noted.forget();
      // There may be less to swap than the form offers.
      void refreshAgents();
      return { error: swapErrorMessage(failure) };
    }
  }
  onSearch();
  return { result: { status: (await search()) ? 'success' : 'pending', ...pair } };
};
