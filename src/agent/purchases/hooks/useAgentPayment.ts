import { useState } from 'react';
import { clearPendingCheckout, savePendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import { followMoney, noteConfirmation } from '@/agent/core/data/queries';
import type {
  AgentBalancePlan,
  AgentCheckoutStart,
  AgentCheckoutState,
  AgentQuote,
  SwapSelection,
} from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { noAnswer } from '@/core/data/read';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { useSecondsUntil } from '@/core/flow/countdown';
import { isValidOtp, otpDigits } from '@/core/flow/emailedCode';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import {
  confirmBalanceError,
  confirmUsdcError,
  planSelections,
  polygonUnavailable,
  startError,
  usdqShort,
} from '../rules/agentCheckoutRules';
import { purchaseOutcome, type CheckoutMethod, type UsdcNetwork } from '../rules/checkoutChoice';

const NEXT_CODE_AFTER_MS = 45_000;
const NOT_ARRIVED = "The payment hasn't arrived yet. Wait a moment and confirm again with the same hash.";

export type CheckoutPhase = 'form' | 'plan' | 'otp' | 'usdc' | 'done';

interface UsdcOrder {
  start: AgentCheckoutStart;
  txHash: string;
}

/** An order as the device keeps it: its money may be on the way when the app is closed. */
export interface KeptUsdcOrder {
  start: AgentCheckoutStart;
  vanityName: string;
}

const isGone = (failure: unknown) => {
  const status = statusOf(failure);
  return status === 404 || status === 410 || /expired/i.test(messageOf(failure));
};

interface AgentPaymentOptions {
  userId: string | null | undefined;
  /** The name that is bought, with its "Agent-". */
  name: string | null;
  method: CheckoutMethod;
  chain: UsdcNetwork;
}

/** Paying for a name from the balance or in USDC, from the order to the confirmation. */
export const useAgentPayment = ({ userId, name, method, chain }: AgentPaymentOptions) => {
  const [phase, setPhase] = useState<CheckoutPhase>('form');
  const [start, setStart] = useState<AgentCheckoutStart | null>(null);
  const [plan, setPlan] = useState<AgentBalancePlan | null>(null);
  const [selections, setSelections] = useState<SwapSelection[] | null>(null);
  const [otp, setOtp] = useState('');
  const [nextCodeAt, setNextCodeAt] = useState<number | null>(null);
  const [txHash, setTxHash] = useState('');
  const [resumedName, setResumedName] = useState<string>();
  const [usdcOrders, setUsdcOrders] = useState<Record<string, UsdcOrder | undefined>>({});
  const [hasOrderGone, setHasOrderGone] = useState(false);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const [result, setResult] = useState<AgentCheckoutState | null>(null);
  const cooldown = useSecondsUntil(nextCodeAt);
  const runOnce = useOneAtATime();
  const usdcKey = `${chain} ${name}`;

  // An error is shown only with the way to pay that it came from.
  const choice = `${method} ${usdcKey}`;
  const [lastChoice, setLastChoice] = useState(choice);
  if (lastChoice !== choice) {
    setLastChoice(choice);
    setError(null);
  }

  const run = async (action: () => Promise<void>, errorOf: (failure: unknown) => string) => {
    await runOnce(async () => {
      setBusy(true);
      setError(null);
      try {
        await action();
      } catch (failure) {
        setError(errorOf(failure));
      } finally {
        setBusy(false);
      }
    });
  };

  const openUsdc = (order: UsdcOrder) => {
    setStart(order.start);
    setTxHash(order.txHash);
    setPhase('usdc');
  };

  const payInUsdc = async (owner: string, vanityName: string) => {
    const started = await agentsRepository.startAgentCheckout(owner, {
      vanityName,
      paymentMethod: 'usdc',
      chain,
    });
    if (chain === 'polygon' && polygonUnavailable(started.depositAddress, started.token?.contractAddress)) {
      setError("Polygon isn't available right now. Please pay on Hedera instead.");
      return;
    }
    // The payment is recognised by its exact amount, so an order without one cannot be paid.
    if (!(toAmount(started.usdcAmount) > 0)) throw noAnswer();
    const order = { ...started, chain: started.chain || chain };
    await savePendingCheckout({
      checkoutId: order.checkoutId,
      currency: 'USDC',
      userId: owner,
      usdcOrder: { start: order, vanityName } satisfies KeptUsdcOrder,
    });
    setUsdcOrders({});
    openUsdc({ start: order, txHash: '' });
  };

  /** The server mails the code as soon as it has the order. */
  const orderFromBalance = async (owner: string, vanityName: string, autoSwap: boolean) => {
    const started = await agentsRepository.startAgentCheckout(owner, {
      vanityName,
      paymentMethod: 'balance',
      ...(autoSwap ? { autoSwap } : null),
    });
    // With this order the server drops any earlier one for the same name.
    setUsdcOrders({});
    setStart(started);
    setOtp('');
    setNextCodeAt(Date.now() + NEXT_CODE_AFTER_MS);
    return started;
  };

  const payFromBalance = async (owner: string, vanityName: string, isShort: boolean) => {
    const { checkoutId } = await orderFromBalance(owner, vanityName, isShort);
    if (isShort) {
      const answer = await agentsRepository.getAgentBalancePlan(owner, checkoutId);
      if (answer.coverable === undefined) throw noAnswer();
      if (!answer.coverable) {
        setError("Your balance and other tokens don't cover this amount. Add funds first.");
        return;
      }
      if (answer.needsSwap) {
        setPlan(answer);
        setSelections(planSelections(answer));
        setPhase('plan');
        return;
      }
    }
    setPhase('otp');
  };

  /** `freshQuote` gives the price of this moment, or a text that tells why there is none. */
  const pay = async (freshQuote: () => Promise<AgentQuote | string | null>) => {
    if (!userId || !name) return;
    const kept = method === 'usdc' ? usdcOrders[usdcKey] : undefined;
    if (kept) {
      setError(null);
      openUsdc(kept);
      return;
    }
    await run(async () => {
      const quote = await freshQuote();
      if (typeof quote === 'string') setError(quote);
      else if (quote && method === 'usdc') await payInUsdc(userId, name);
      else if (quote) await payFromBalance(userId, name, usdqShort(quote));
    }, startError);
  };

  const resendCode = async () => {
    if (!userId || !name || cooldown > 0) return;
    await run(async () => {
      await orderFromBalance(userId, name, selections !== null);
    }, startError);
  };

  const finish = (answer: AgentCheckoutState) => {
    setResult({ ...answer, vanityName: answer.vanityName || name || resumedName });
    if (start) void clearPendingCheckout(start.checkoutId);
    setPhase('done');
    followMoney();
  };

  /**
   * Sends a confirmation. Where its answer is lost the step stays open: the same code or transaction hash
   * pays once, however often it is sent.
   */
  const confirm = (request: () => Promise<AgentCheckoutState>, errorOf: (failure: unknown) => string) =>
    run(async () => {
      noteConfirmation();
      try {
        const answer = await request();
        const outcome = purchaseOutcome(answer);
        if (!outcome) throw noAnswer();
        if (outcome === 'failed') {
          setError(answer.error || answer.lastError || "The payment didn't go through. Please try again.");
          return;
        }
        if (outcome === 'pending' && phase === 'usdc') {
          setError(NOT_ARRIVED);
          followMoney();
          return;
        }
        finish(answer);
      } catch (failure) {
        // The code "has already been used" where the phone itself has sent it twice: the first copy has paid.
        if (mayBeCarriedOut(failure, { withCode: true })) followMoney();
        if (phase === 'usdc' && start && isGone(failure)) {
          setHasOrderGone(true);
          void clearPendingCheckout(start.checkoutId);
        }
        throw failure;
      }
    }, errorOf);

  const confirmBalance = async () => {
    if (!userId || !start) return;
    if (!isValidOtp(otp)) {
      setError('Enter the 6-digit code from your email.');
      return;
    }
    const swap = selections ? { autoSwap: true as const, swapSelections: selections } : null;
    await confirm(
      () => agentsRepository.confirmAgentBalance(userId, start.checkoutId, { otp, ...swap }),
      confirmBalanceError,
    );
  };

  const confirmUsdc = async () => {
    if (!userId || !start) return;
    const transactionHash = txHash.trim();
    if (!transactionHash) {
      setError('Paste the transaction hash first.');
      return;
    }
    await confirm(
      () =>
        agentsRepository.confirmAgentUsdc(userId, start.checkoutId, {
          chain: start.chain || chain,
          transactionHash,
        }),
      confirmUsdcError,
    );
  };

  const backToForm = () => {
    if (runOnce.isRunning()) return;
    // The USDC order is kept: it may have been paid already, and its hash can still be given later.
    if (phase === 'usdc' && start && !hasOrderGone)
      setUsdcOrders({ ...usdcOrders, [usdcKey]: { start, txHash } });
    setHasOrderGone(false);
    setPhase('form');
    setStart(null);
    setPlan(null);
    setSelections(null);
    setOtp('');
    setError(null);
  };

  /** Nothing in the form changes while an answer is awaited: it would not be what was sent. */
  const whenIdle = (change: () => void) => {
    if (runOnce.isRunning()) return;
    setError(null);
    change();
  };

  return {
    phase,
    start,
    plan,
    otp,
    setOtp: (text: string) => whenIdle(() => setOtp(otpDigits(text))),
    cooldown,
    txHash,
    setTxHash: (text: string) => whenIdle(() => setTxHash(text)),
    busy,
    error,
    result,
    pay,
    /** Takes up an order that was begun before the app was closed. */
    resumeUsdc: (kept: KeptUsdcOrder) => {
      setResumedName(kept.vanityName);
      openUsdc({ start: kept.start, txHash: '' });
    },
    approvePlan: () => setPhase('otp'),
    resendCode,
    confirmBalance,
    confirmUsdc,
    finish,
    backToForm,
  };
};
