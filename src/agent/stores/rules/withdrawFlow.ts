import type { StoreWithdrawStart } from '../data/records';

type Call = 'start' | 'confirmation';

/** A withdrawal from a store on its way from the form to the result. */
export interface WithdrawFlow {
  step: 'amount' | 'otp' | 'done';
  call?: Call;
  /** The withdrawal that the code confirms, and that the result tells. */
  start?: StoreWithdrawStart;
  /** A withdrawal that was confirmed without a clear answer: its money may have moved. */
  unclear?: StoreWithdrawStart;
  error?: string;
}

export type WithdrawEvent =
  | { type: 'edited' }
  | { type: 'started'; call: Call }
  | { type: 'codeSent'; start: StoreWithdrawStart }
  /** `restart` is for a dead code; `mayHaveMoved` for one that the server may still take. */
  | { type: 'refused'; message: string; restart?: boolean; mayHaveMoved?: boolean }
  | { type: 'failed'; message: string }
  /** For a withdrawal that was confirmed, here or on an earlier visit, and got no answer yet. */
  | { type: 'unanswered'; start: StoreWithdrawStart }
  | { type: 'sent'; start: StoreWithdrawStart };

export const WITHDRAW_START: WithdrawFlow = { step: 'amount' };

/** The steps of a withdrawal: amount, e-mailed code, result. */
export const withdrawFlow = (flow: WithdrawFlow, event: WithdrawEvent): WithdrawFlow => {
  const { step, call, start, unclear } = flow;
  switch (event.type) {
    case 'edited':
      return { ...flow, error: undefined };
    case 'started':
      return { ...flow, call: event.call, error: undefined };
    case 'codeSent':
      return { step: 'otp', start: event.start, unclear };
    case 'refused': {
      // Once nobody has answered, only the store's list of withdrawals tells how it ended.
      if (step === 'done') return flow;
      const isOver = call === 'start' || event.restart;
      return {
        step: isOver ? 'amount' : step,
        start: isOver ? undefined : start,
        unclear: event.mayHaveMoved ? start : unclear,
        error: event.message,
      };
    }
    case 'failed':
      return { step: 'amount', error: event.message };
    case 'unanswered':
      return { step: 'done', start: event.start, unclear: event.start };
    case 'sent':
      return { step: 'done', start: event.start };
  }
};
