import type {
  AgentBalancePlan,
  AgentCheckoutStart,
  AgentCheckoutState,
  UsdcOrder,
} from '@/agent/core/data/records/agents';
import { PRICE_CHANGED } from '@/agent/core/rules/paymentRailRules';

/** A step of a payment from the balance or in USDC, with what only this step knows. */
export type PaymentStep =
  | { phase: 'form' }
  | { phase: 'plan'; start: AgentCheckoutStart; plan: AgentBalancePlan }
  /** `plan` holds the swaps that were agreed to; it is missing where the balance is enough. */
  | { phase: 'otp'; start: AgentCheckoutStart; plan?: AgentBalancePlan }
  /** An order that has ended must not be paid any more, but its money may be on the way already. */
  | { phase: 'usdc'; order: UsdcOrder; hasEnded: boolean }
  | { phase: 'done'; result: AgentCheckoutState };

export interface PaymentFlow {
  step: PaymentStep;
  /** What is bought, and in which way: an error is shown only with the choice that it came from. */
  choice: string;
  busy: boolean;
  /** Whether a confirmation got no answer, and the app looks whether it has paid. */
  isSearching: boolean;
  error?: string;
}

export type PaymentEvent =
  | { type: 'chose'; choice: string }
  | { type: 'asked' }
  | { type: 'searching' }
  /** What came of a request, with the choice for which it was made. */
  | { type: 'answered'; choice: string; answer: PaymentEvent }
  | { type: 'refused'; message: string; hasOrderEnded?: boolean }
  | { type: 'repriced' }
  | { type: 'ordered'; start: AgentCheckoutStart; plan?: AgentBalancePlan }
  | { type: 'approved' }
  | { type: 'resent'; start: AgentCheckoutStart }
  | { type: 'opened'; order: UsdcOrder; hasEnded: boolean }
  | { type: 'typedCode' }
  | { type: 'typedHash'; txHash: string }
  | { type: 'finished'; result: AgentCheckoutState }
  | { type: 'back' };

const FORM: PaymentStep = { phase: 'form' };

export const PAYMENT_START: PaymentFlow = { step: FORM, choice: '', busy: false, isSearching: false };

export const paymentFlow = (flow: PaymentFlow, event: PaymentEvent): PaymentFlow => {
  const { step } = flow;
  /** Ends a request, or a step that needed none. */
  const goTo = (next: PaymentStep, error?: string): PaymentFlow => ({
    ...flow,
    busy: false,
    isSearching: false,
    step: next,
    error,
  });
  switch (event.type) {
    case 'chose':
      return { ...flow, choice: event.choice, isSearching: false, error: undefined };
    case 'asked':
      return { ...flow, busy: true, error: undefined };
    case 'searching':
      return { ...flow, busy: false, isSearching: true };
    case 'answered':
      // After a long search the person may be about to buy something else.
      return event.choice === flow.choice ? paymentFlow(flow, event.answer) : { ...flow, busy: false };
    case 'refused':
      return goTo(
        step.phase === 'usdc' && event.hasOrderEnded ? { ...step, hasEnded: true } : step,
        event.message,
      );
    case 'repriced':
      return goTo(FORM, PRICE_CHANGED);
    case 'ordered': {
      const { start, plan } = event;
      return goTo(plan ? { phase: 'plan', start, plan } : { phase: 'otp', start });
    }
    case 'approved':
      return step.phase === 'plan' ? goTo({ ...step, phase: 'otp' }) : flow;
    case 'resent':
      return goTo(step.phase === 'otp' ? { ...step, start: event.start } : step);
    case 'opened':
      return goTo({ phase: 'usdc', order: event.order, hasEnded: event.hasEnded });
    case 'typedCode':
      return { ...flow, error: undefined };
    case 'typedHash':
      return step.phase === 'usdc'
        ? { ...flow, error: undefined, step: { ...step, order: { ...step.order, txHash: event.txHash } } }
        : flow;
    case 'finished':
      return goTo({ phase: 'done', result: event.result });
    case 'back':
      return step.phase === 'done' ? flow : { ...goTo(FORM), isSearching: flow.isSearching };
  }
};
