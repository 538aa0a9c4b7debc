import { plainNumber } from '@/agent/core/rules/numbers';
import type { Opening, RefundForm } from './refunds';
import { STILL_LOOKING } from './storeErrors';

export type RefundCall = 'start' | 'confirmation' | 'reload';

/** The refund that waits for its code, or was confirmed with it. */
export interface StartedRefund {
  id: string;
  /** What it is worth, where refunds go by the worth. */
  amountUsd?: string;
  /** Whether its code was mailed on an earlier visit. */
  isResumed?: boolean;
}

/** A refund on its way from the form to the result. */
export interface RefundFlow {
  step: 'amount' | 'otp' | 'done';
  call?: RefundCall;
  /** Missing until the payment has been read. */
  form?: RefundForm;
  /** The most that can be paid back, once it is known. */
  max?: number;
  refund?: StartedRefund;
  /** Whether nobody knows if the money has gone: until the payment has been read again, no code is sent or taken. */
  isUnresolved: boolean;
  error?: string;
  /** When the money was known to have gone; missing in the result while it is still on its way. */
  endedAt?: number;
}

export type RefundEvent =
  | { type: 'opened'; opening: Opening }
  | { type: 'most'; max: number }
  | { type: 'edited'; change: Partial<RefundForm> }
  | { type: 'started'; call: RefundCall }
  | { type: 'reloaded' }
  /** The refund was to be started, and got no answer yet. */
  | { type: 'searching' }
  | { type: 'codeSent'; refund: StartedRefund }
  /** `keepsStep`: the refund that was started before still waits for its code. */
  | { type: 'refused'; message: string; keepsStep?: boolean }
  | { type: 'failed'; message: string }
  | { type: 'unresolved' }
  | { type: 'accepted' }
  | { type: 'sent'; at: number };

export const REFUND_START: RefundFlow = { step: 'amount', isUnresolved: false };

/** The steps of a refund: amount, e-mailed code, result. */
export const refundFlow = (flow: RefundFlow, event: RefundEvent): RefundFlow => {
  const { form } = flow;
  switch (event.type) {
    case 'opened': {
      const { resumed, max } = event.opening;
      return {
        ...flow,
        form: event.opening.form,
        max,
        error: undefined,
        ...(resumed && { step: 'otp', refund: { ...resumed, isResumed: true } }),
      };
    }
    case 'most':
      return {
        ...flow,
        max: event.max,
        form: form && { ...form, amount: form.amount || plainNumber(event.max) },
      };
    case 'edited':
      // What the code was asked for stays as it is.
      if (flow.call) return flow;
      return {
        ...flow,
        form: form && { ...form, ...event.change },
        error: event.change.amount === undefined ? flow.error : undefined,
      };
    case 'started':
      return { ...flow, call: event.call, error: undefined };
    case 'reloaded':
      return { ...flow, call: undefined };
    case 'searching':
      return { ...flow, error: STILL_LOOKING };
    case 'codeSent':
      return { ...flow, call: undefined, step: 'otp', refund: event.refund, error: undefined };
    case 'refused':
      return {
        ...flow,
        call: undefined,
        step: event.keepsStep ? flow.step : 'amount',
        error: event.message,
      };
    case 'failed':
      return {
        ...flow,
        call: undefined,
        step: 'amount',
        refund: undefined,
        isUnresolved: false,
        error: event.message,
      };
    case 'unresolved':
      return flow.step === 'otp' ? { ...flow, call: undefined, isUnresolved: true } : flow;
    case 'accepted':
      return { ...flow, call: undefined, step: 'done' };
    case 'sent':
      if (flow.endedAt !== undefined) return flow;
      return { ...flow, call: undefined, step: 'done', isUnresolved: false, endedAt: event.at };
  }
};
