import { useEffect, useReducer, useRef, useState } from 'react';
import { followMoney } from '@/agent/core/data/queries';
import type { AgentCheckoutState, AgentQuote, UsdcOrder } from '@/agent/core/data/records/agents';
import { noteRefusedName } from '@/agent/core/data/refusedNames';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { noAnswer } from '@/core/data/read';
import { explanationIn } from '@/core/errors/errorPipeline';
import { isValidOtp, useEmailedCode } from '@/core/flow/emailedCode';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving, useTellAnywhere } from '@/core/flow/tellAfterLeaving';
import { navigationRef } from '@/core/navigation/navigationRef';
import { balancePayments } from '../data/balancePayments';
import { type OrderState, readOrderState } from '../data/orderState';
import { usdcOrders } from '../data/usdcOrders';
import {
  confirmBalanceError,
  confirmUsdcError,
  planSelections,
  polygonUnavailable,
  startError,
  usdqShort,
} from '../rules/agentCheckoutRules';
import { type CheckoutMethod, purchaseOutcome, type UsdcNetwork } from '../rules/checkoutChoice';
import { PAYMENT_START, type PaymentEvent, paymentFlow } from '../rules/paymentFlow';

const NEXT_CODE_AFTER_S = 45;

const refused = (message: string): PaymentEvent => ({ type: 'refused', message });

const NOT_ARRIVED = refused(
  "The payment hasn't arrived yet. Wait a moment and confirm again with the same hash.",
);

const STILL_ARRIVING =
  "This is taking longer than usual. We're checking whether your payment went through, so don't pay again yet.";

const TO_AGENTS = [
  { text: 'View my agents', onPress: () => navigationRef.navigate('AgentMyAgents') },
  { text: 'OK' },
];

const failed = (answer: AgentCheckoutState) =>
  refused(explanationIn(answer) ?? (answer.lastError || "The payment didn't go through. Please try again."));

interface AgentPaymentOptions {
  userId: string | null | undefined;
  /** The name that is bought, with its "Agent-". */
  name: string | null;
  method: CheckoutMethod;
  chain: UsdcNetwork;
}

/** Gives the price of this moment; nothing where it is not the one that is shown. */
type ReadPrice = () => Promise<AgentQuote | undefined>;

/** Paying for a name from the balance or in USDC, from the order to the confirmation. */
export const useAgentPayment = ({ userId, name, method, chain }: AgentPaymentOptions) => {
  const [flow, dispatch] = useReducer(paymentFlow, PAYMENT_START);
  // Nobody tells how long these codes live.
  const code = useEmailedCode(null, NEXT_CODE_AFTER_S);
  const runOnce = useOneAtATime();
  const confirmation = useOneAtATime();
  /** The order whose confirmation may have paid although it failed. */
  const [unclearOrder, setUnclearOrder] = useState<string>();
  const { step } = flow;

  const choice = `${method} ${chain} ${name}`;
  if (flow.choice !== choice) dispatch({ type: 'chose', choice });
  const shownChoice = useRef(choice);
  useEffect(() => {
    shownChoice.current = choice;
  }, [choice]);
  const tellAfterLeaving = useTellAfterLeaving();
  const tellAnywhere = useTellAnywhere();

  /** Every request ends in one event, or in the message of its failure. */
  const run = (
    request: () => Promise<PaymentEvent>,
    errorOf: (failure: unknown) => string,
    onEnd?: (answer: PaymentEvent) => void,
  ) =>
    runOnce(async () => {
      dispatch({ type: 'asked' });
      const answer = await request().catch((failure: unknown) => refused(errorOf(failure)));
      dispatch({ type: 'answered', choice, answer });
      onEnd?.(answer);
    });

  const finished = (answer: AgentCheckoutState, boughtName = name ?? undefined): PaymentEvent => {
    followMoney();
    return { type: 'finished', result: { ...answer, vanityName: answer.vanityName || boughtName } };
  };

  const paid = (order: UsdcOrder, answer: AgentCheckoutState): PaymentEvent => {
    void usdcOrders.forget(order);
    return finished(answer, order.vanityName);
  };

  /** Goes on with an order from where the server says that it stands: it may have been paid already. */
  const takeUp = async (owner: string, order: UsdcOrder): Promise<PaymentEvent> => {
    const { answer, outcome } = await readOrderState(owner, order.start.checkoutId);
    return outcome === 'done'
      ? paid(order, answer)
      : { type: 'opened', order, hasEnded: outcome === 'failed' };
  };

  /** Begins a payment for the name, unless an earlier one that got no answer has paid, or may still do so. */
  const begin = async (start: (owner: string, vanityName: string) => Promise<PaymentEvent>) => {
    if (!userId || !name) return;
    await run(
      async () => {
        const earlier = await balancePayments.earlier({ userId, vanityName: name });
        if (!earlier) return start(userId, name);
        return earlier.outcome === 'done' ? finished(earlier.answer) : refused(STILL_ARRIVING);
      },
      (failure) => {
        noteRefusedName(name, failure);
        return startError(failure);
      },
    );
  };

  const orderInUsdc = async (owner: string, vanityName: string): Promise<PaymentEvent> => {
    const started = await agentsRepository.startAgentCheckout(owner, {
      vanityName,
      paymentMethod: 'usdc',
      chain,
    });
    if (chain === 'polygon' && polygonUnavailable(started.depositAddress, started.token?.contractAddress)) {
      return refused("Polygon isn't available right now. Please pay on Hedera instead.");
    }
    // The payment is recognised by its exact amount, so an order without one cannot be paid.
    if (!(toAmount(started.usdcAmount) > 0)) throw noAnswer();
    const order = { vanityName, start: { ...started, chain: started.chain || chain } };
    await usdcOrders.keep(owner, order);
    return { type: 'opened', order, hasEnded: false };
  };

  /** The server mails the code as soon as it has the order. */
  const orderFromBalance = async (owner: string, vanityName: string, autoSwap: boolean) => {
    const noteSent = code.ask();
    const started = await agentsRepository.startAgentCheckout(owner, {
      vanityName,
      paymentMethod: 'balance',
      ...(autoSwap ? { autoSwap } : null),
    });
    noteSent();
    return started;
  };

  const payFromBalance = async (
    owner: string,
    vanityName: string,
    isShort: boolean,
  ): Promise<PaymentEvent> => {
    const start = await orderFromBalance(owner, vanityName, isShort);
    if (!isShort) return { type: 'ordered', start };
    const plan = await agentsRepository.getAgentBalancePlan(owner, start.checkoutId);
    if (plan.coverable === undefined) throw noAnswer();
    return plan.coverable
      ? { type: 'ordered', start, plan: plan.needsSwap ? plan : undefined }
      : refused("Your balance and other tokens don't cover this amount. Add funds first.");
  };

  const pay = (readPrice: ReadPrice) =>
    begin(async (owner, vanityName) => {
      const kept = (await usdcOrders.all()).find(
        (order) => order.vanityName === vanityName && order.start.chain === chain && !order.isReplaced,
      );
      if (kept && method === 'usdc') return takeUp(owner, kept);
      const quote = await readPrice();
      if (!quote) return { type: 'repriced' };
      return method === 'usdc'
        ? orderInUsdc(owner, vanityName)
        : payFromBalance(owner, vanityName, usdqShort(quote));
    });

  /** Another code comes with another order, at the price of this moment. */
  const resendCode = async (readPrice: ReadPrice) => {
    if (step.phase !== 'otp' || code.nextIn > 0) return;
    await begin(async (owner, vanityName) => {
      if (!(await readPrice())) return { type: 'repriced' };
      return { type: 'resent', start: await orderFromBalance(owner, vanityName, step.plan !== undefined) };
    });
  };

  /** Sends a confirmation. The same code or transaction hash pays once, however often it is sent. */
  const confirmed = async (request: () => Promise<AgentCheckoutState>): Promise<OrderState> => {
    try {
      const answer = await request();
      const outcome = purchaseOutcome(answer);
      if (!outcome) throw noAnswer();
      return { answer, outcome };
    } catch (failure) {
      // The code "has already been used" where the phone itself has sent it twice: the first copy has paid.
      if (mayBeCarriedOut(failure, { withCode: true })) followMoney();
      throw failure;
    }
  };

  const confirmBalance = async () => {
    if (!userId || !name || step.phase !== 'otp') return;
    const otp = code.step.code;
    if (!isValidOtp(otp)) {
      dispatch(refused('Enter the 6-digit code from your email.'));
      return;
    }
    const { start, plan } = step;
    const { checkoutId } = start;
    const swap = plan && { autoSwap: true as const, swapSelections: planSelections(plan) };
    const request = async () => {
      const { answer, outcome } = await balancePayments.confirm(
        { userId, vanityName: name, checkoutId },
        () => confirmed(() => agentsRepository.confirmAgentBalance(userId, checkoutId, { otp, ...swap })),
        () => {
          dispatch({ type: 'searching' });
          // The person need not stay: the name cannot be paid for again before this payment is known.
          runOnce.release();
          confirmation.release();
        },
      );
      return outcome === 'failed' ? failed(answer) : finished(answer);
    };
    const errorOf = (failure: unknown) => {
      if (mayBeCarriedOut(failure, { withCode: true })) setUnclearOrder(checkoutId);
      return confirmBalanceError(failure, unclearOrder === checkoutId);
    };
    // Who need not stay may have left by now, or be about to buy something else here.
    const tellEnd = (end: PaymentEvent) => {
      const tell = shownChoice.current === choice ? tellAfterLeaving : tellAnywhere;
      if (end.type === 'refused') tell(`Payment for ${name}`, end.message, TO_AGENTS);
      else tell('Your agent wallet is ready', `${name} shows in My agents.`, TO_AGENTS);
    };
    await confirmation(() => run(request, errorOf, tellEnd));
  };

  const confirmUsdc = async () => {
    if (!userId || step.phase !== 'usdc') return;
    const { order } = step;
    const transactionHash = order.txHash?.trim();
    if (!transactionHash) {
      dispatch(refused('Paste the transaction hash first.'));
      return;
    }
    const { checkoutId, chain: network = chain } = order.start;
    const request = async (): Promise<PaymentEvent> => {
      try {
        const { answer, outcome } = await confirmed(() =>
          agentsRepository.confirmAgentUsdc(userId, checkoutId, { chain: network, transactionHash }),
        );
        if (outcome === 'done') return paid(order, answer);
        if (outcome === 'failed') return failed(answer);
        followMoney();
        return NOT_ARRIVED;
      } catch (failure) {
        if (mayBeCarriedOut(failure)) throw failure;
        // A refusal may be about the hash alone: how the order stands, only the order itself tells.
        const now = await takeUp(userId, order).catch(() => undefined);
        if (now?.type === 'finished') return now;
        const hasOrderEnded = now?.type === 'opened' && now.hasEnded;
        return { type: 'refused', message: confirmUsdcError(failure), hasOrderEnded };
      }
    };
    await confirmation(() => run(request, confirmUsdcError));
  };

  const backToForm = () => {
    if (runOnce.isRunning()) return;
    code.clear();
    dispatch({ type: 'back' });
  };

  return {
    step,
    phase: step.phase,
    busy: flow.busy,
    /** Whether the app looks for a payment that got no answer: until it knows, nothing is to be paid again. */
    isSearching: flow.isSearching,
    /** Whether an earlier payment for the name may still arrive, and the person has to ask for it again. */
    isUnclear: flow.error === STILL_ARRIVING,
    error: flow.isSearching ? STILL_ARRIVING : flow.error,
    code: {
      ...code,
      canConfirm: code.canConfirm && !flow.isSearching,
      step: {
        ...code.step,
        // What is typed while the code is checked would not be what was sent.
        onChangeCode: (text: string) => {
          if (confirmation.isRunning()) return;
          code.step.onChangeCode(text);
          dispatch({ type: 'typedCode' });
        },
      },
    },
    setTxHash: (txHash: string) => {
      if (!userId || step.phase !== 'usdc' || runOnce.isRunning()) return;
      void usdcOrders.keep(userId, { ...step.order, txHash });
      dispatch({ type: 'typedHash', txHash });
    },
    pay,
    /** Looks for an earlier payment, and tells whether the name may be paid for at the price that is shown. */
    mayPay: async (isPriceSeen = () => true) => {
      let isFree = false;
      await begin(async () => {
        isFree = isPriceSeen();
        return { type: isFree ? 'back' : 'repriced' };
      });
      return isFree;
    },
    /** Takes up an order that was begun before the app was closed. */
    resumeUsdc: async (order: UsdcOrder) => {
      if (userId) await run(() => takeUp(userId, order), startError);
    },
    approvePlan: () => dispatch({ type: 'approved' }),
    resendCode,
    confirmBalance,
    confirmUsdc,
    finish: (answer: AgentCheckoutState) => dispatch(finished(answer)),
    backToForm,
    /** For an order that has ended: the next payment begins another one. */
    replaceOrder: () => {
      if (userId && step.phase === 'usdc') void usdcOrders.keep(userId, { ...step.order, isReplaced: true });
    },
  };
};
