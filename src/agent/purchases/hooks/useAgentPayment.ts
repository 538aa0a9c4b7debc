import { useState } from 'react';
import { followMoney, noteConfirmation } from '@/agent/core/data/queries';
import type {
  AgentBalancePlan,
  AgentCheckoutStart,
  AgentCheckoutState,
  AgentQuote,
  SwapSelection,
} from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { isValidOtp, otpDigits } from '@/agent/core/rules/transfer';
import { isRefusal } from '@/agent/funding/data/placeOnce';
import { noAnswer } from '@/core/data/read';
import { useSecondsUntil } from '@/core/flow/countdown';
import { useOneAtATime } from '@/core/flow/oneAtATime';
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

export type CheckoutPhase = 'form' | 'plan' | 'otp' | 'usdc' | 'done';

interface UsdcOrder {
  start: AgentCheckoutStart;
  txHash: string;
}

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
  const [usdcOrders, setUsdcOrders] = useState<Record<string, UsdcOrder | undefined>>({});
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const [result, setResult] = useState<AgentCheckoutState | null>(null);
  const cooldown = useSecondsUntil(nextCodeAt);
  const runOnce = useOneAtATime();
  const usdcKey = `${chain} ${name}`;

  // What went wrong belongs to the choice that it went wrong with.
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
    openUsdc({ start: started, txHash: '' });
  };

  /** The server mails the code as soon as it has the order. */
  const orderFromBalance = async (owner: string, vanityName: string, autoSwap: boolean) => {
    const started = await agentsRepository.startAgentCheckout(owner, {
      vanityName,
      paymentMethod: 'balance',
      ...(autoSwap ? { autoSwap } : null),
    });
    setStart(started);
    setOtp('');
    setNextCodeAt(Date.now() + NEXT_CODE_AFTER_MS);
    return started;
  };

  const payFromBalance = async (owner: string, vanityName: string, isShort: boolean) => {
    const { checkoutId } = await orderFromBalance(owner, vanityName, isShort);
    if (isShort) {
      const answer = await agentsRepository.getAgentBalancePlan(owner, checkoutId);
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

  const pay = async (quote: AgentQuote | null) => {
    if (!userId || !name || !quote) return;
    const kept = method === 'usdc' ? usdcOrders[usdcKey] : undefined;
    if (kept) {
      setError(null);
      openUsdc(kept);
      return;
    }
    await run(
      () => (method === 'usdc' ? payInUsdc(userId, name) : payFromBalance(userId, name, usdqShort(quote))),
      startError,
    );
  };

  const resendCode = async () => {
    if (!userId || !name || cooldown > 0) return;
    await run(async () => {
      await orderFromBalance(userId, name, selections !== null);
    }, startError);
  };

  const finish = (answer: AgentCheckoutState) => {
    setResult({ ...answer, vanityName: answer.vanityName || (name ?? undefined) });
    setPhase('done');
    followMoney();
  };

  /** Where the answer is lost the step stays open: the same code or hash pays once, however often it is sent. */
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
        finish(answer);
      } catch (failure) {
        if (!isRefusal(failure)) followMoney();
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
    // It may have been paid already, and its hash has to find it again.
    if (phase === 'usdc' && start) setUsdcOrders({ ...usdcOrders, [usdcKey]: { start, txHash } });
    setPhase('form');
    setStart(null);
    setPlan(null);
    setSelections(null);
    setOtp('');
    setError(null);
  };

  /** What is typed while an answer is waited for would not be what was sent. */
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
    approvePlan: () => setPhase('otp'),
    resendCode,
    confirmBalance,
    confirmUsdc,
    finish,
    backToForm,
  };
};
