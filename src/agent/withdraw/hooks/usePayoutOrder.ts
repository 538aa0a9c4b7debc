import { useState } from 'react';
import { followMoney } from '@/agent/core/data/queries';
import type { OfframpOrder, OfframpOrderRequest } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { useEmailedCode } from '@/core/flow/emailedCode';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { webAddress } from '@/platform/webAddress';
import type { NotedPayout } from '../data/notedPayout';
import type { PayoutOrder } from '../rules/bankOrder';
import { offrampFailure, payoutOutcome, refusedPayout, type OfframpFailure } from '../rules/offramp';

const MAY_BE_DONE = 'It may have gone through. You can confirm again';
const NEVER_TWICE = 'it is never paid twice.';

/** A payout order as it was built when the person confirmed it, with what the person is told of it. */
export interface PreparedPayout {
  order: PayoutOrder;
  noted: NotedPayout;
  /** The name of the recipient. */
  receiver: string;
  netPayout: number;
}

interface Flow {
  step: 'quote' | 'otp' | 'success';
  /** Whether the last move went forward. */
  forward: boolean;
  /** The request that is under way: for the e-mailed code, or the order itself. */
  call?: 'code' | 'order';
  error?: string;
  /** The partner's page where the person sets right what stopped the order. */
  actionLink?: string;
  emailSentTo?: string;
  /** Names the e-mailed code to the server. */
  transactionRef?: string;
  payout?: PreparedPayout;
  placed?: OfframpOrder;
}

interface Outcome {
  placed?: OfframpOrder;
  failure?: OfframpFailure;
  /** Whether the order may have been carried out although it got no good answer. */
  isUnknown?: boolean;
  /** Whether the server has told the state of the order, and not only why this try of it was refused. */
  isTold?: boolean;
}

const isPriceOver = (message: string) => /price|quote|slippage/i.test(message);

const sendOrder = async (request: OfframpOrderRequest): Promise<Outcome> => {
  try {
    const answer = await agentsRepository.createOfframpOrder(request);
    const outcome = payoutOutcome(answer);
    if (outcome === 'placed') return { placed: answer };
    if (outcome === 'failed') {
      return { failure: refusedPayout(answer), isTold: 'status' in answer && Boolean(answer.status) };
    }
    return { failure: offrampFailure(undefined), isUnknown: true };
  } catch (thrown) {
    const isUnknown = mayBeCarriedOut(thrown, { withCode: true });
    return { failure: offrampFailure(thrown), isUnknown };
  }
};

/**
 * Confirms a payout order with an e-mailed code. The order is built once: after a new code, and at each
 * further try, the same order is sent under the same key.
 */
export const usePayoutOrder = () => {
  const [flow, setFlow] = useState<Flow>({ step: 'quote', forward: true });
  const code = useEmailedCode();
  const runOnce = useOneAtATime();
  const submission = useOneAtATime();
  const latest = useLatestOnly();

  const update = (fields: Partial<Flow>) => setFlow((current) => ({ ...current, ...fields }));

  const unlessMoneyMoves = (change: () => void) => {
    if (!submission.isRunning()) change();
  };

  /** Drops the code request that is under way: its order is no longer wanted. */
  const forgetAnswers = () => {
    latest.drop();
    runOnce.release();
    update({ call: undefined, error: undefined });
  };

  const requestCode = async ({ order }: PreparedPayout, isLatest: () => boolean) => {
    const { userId, cryptoAmount, destinationAccountRef, sourceWalletAddress, recipientId } = order;
    const request = {
      cryptoAmount,
      destinationAccountRef,
      sourceWalletAddress,
      ...(recipientId && { recipientId }),
    };
    const noteSent = code.ask();
    try {
      const { transactionRef, emailSentTo, expiresInSeconds } = await agentsRepository.requestOfframpOtp(
        userId,
        request,
      );
      if (!isLatest()) return;
      noteSent(expiresInSeconds);
      update({ step: 'otp', forward: true, call: undefined, emailSentTo, transactionRef });
    } catch (failure) {
      if (isLatest()) update({ call: undefined, error: offrampFailure(failure).message });
    }
  };

  const backToQuote = (error?: string) =>
    unlessMoneyMoves(() => {
      forgetAnswers();
      code.clear();
      update({ step: 'quote', forward: false, payout: undefined, error });
    });

  return {
    ...flow,
    /** Props of `OtpStep`. */
    codeStep: {
      ...code.step,
      onChangeCode: (text: string) =>
        unlessMoneyMoves(() => {
          code.step.onChangeCode(text);
          update({ error: undefined });
        }),
    },
    canSubmit: code.canConfirm,
    backToQuote,
    fail: (error: string) => update({ error }),
    /** For every change of what the next order is built from. */
    edit: (change: () => void) =>
      unlessMoneyMoves(() => {
        forgetAnswers();
        change();
      }),

    /** Builds an order and asks for its code. Instead of an order, `build` may tell why there is none. */
    confirm: (build: () => Promise<PreparedPayout | string>) =>
      runOnce(async () => {
        const isLatest = latest.start();
        update({ call: 'code', error: undefined, actionLink: undefined });
        const payout = await build();
        if (!isLatest()) return;
        if (typeof payout === 'string') return update({ call: undefined, error: payout });
        update({ payout });
        await requestCode(payout, isLatest);
      }),

    resend: () =>
      runOnce(async () => {
        if (!flow.payout) return;
        const isLatest = latest.start();
        update({ call: 'code', error: undefined });
        await requestCode(flow.payout, isLatest);
      }),

    /** Sends the order; answers why it was refused, if it was. */
    submit: () =>
      runOnce(() =>
        submission(async () => {
          const { payout, transactionRef } = flow;
          if (!payout || !transactionRef || !code.canConfirm) return undefined;
          update({ call: 'order', error: undefined });
          const { userId, key, facts } = payout.noted;
          await unansweredOrders.keep({ userId, key, facts });
          const { placed, failure, isUnknown, isTold } = await sendOrder({
            ...payout.order,
            transactionRef,
            otpCode: code.step.code,
          });
          // That this try was refused does not tell whether an earlier try without an answer was carried out.
          const isUnanswered = isUnknown || (payout.noted.isUnanswered && !placed && !isTold);
          if (!isUnanswered) void unansweredOrders.forget(key);
          // A price that is over would keep the order from ever going out: its next try gets a new one.
          else if (failure && isPriceOver(failure.message))
            void unansweredOrders.keep({ userId, key, facts: { ...facts, terms: undefined } });
          if (!failure) {
            code.clear();
            update({ step: 'success', forward: true, call: undefined, placed });
            followMoney();
            return undefined;
          }
          if (isUnknown) followMoney();
          if (failure.newCode) code.end();
          const again = `${MAY_BE_DONE}${failure.newCode ? ' with a new code' : ''}: ${NEVER_TWICE}`;
          const told = isUnanswered ? `${failure.message.replace(/\.?$/, '.')} ${again}` : failure.message;
          const link = webAddress(failure.link);
          update({
            call: undefined,
            error: told,
            payout: { ...payout, noted: { ...payout.noted, isUnanswered } },
            ...(link && { actionLink: link }),
          });
          return failure;
        }),
      ),
  };
};
