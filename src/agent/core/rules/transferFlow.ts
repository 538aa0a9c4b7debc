import type { TransferPreview } from '../data/records/transfers';

export type TransferStep = 'form' | 'confirm' | 'otp' | 'success';
type Call = 'preview' | 'code' | 'confirmation';

/** Where a confirmed movement of money stands. */
export interface TransferFlow {
  step: TransferStep;
  /** The call under way. Only a confirmation can move money. */
  call?: Call;
  preview?: TransferPreview;
  error?: string;
  txId?: string;
  /** The ledger has not said yet whether the money has moved. */
  pending: boolean;
}

export type TransferEvent =
  | { type: 'edited' }
  | { type: 'started'; call: Call }
  | { type: 'refused'; message: string; restart?: boolean }
  | { type: 'previewed'; preview: TransferPreview }
  | { type: 'codeSent' }
  | { type: 'confirmed'; txId?: string; pending: boolean }
  | { type: 'typedCode' }
  | { type: 'back' }
  | { type: 'reset' };

export const TRANSFER_START: TransferFlow = { step: 'form', pending: false };

const STEP_BEFORE: Partial<Record<TransferStep, TransferStep>> = { otp: 'confirm', confirm: 'form' };

/** A preview or a code that is no longer waited for; a confirmation is always waited for. */
const stillRunning = ({ call }: TransferFlow) => (call === 'confirmation' ? call : undefined);

/** The steps of a send and of a move: form, preview, e-mailed code, result. */
export const transferFlow = (flow: TransferFlow, event: TransferEvent): TransferFlow => {
  switch (event.type) {
    case 'edited':
      return { ...flow, preview: undefined, error: undefined, call: stillRunning(flow) };
    case 'started':
      return { ...flow, call: event.call, error: undefined };
    case 'refused':
      return { ...flow, call: undefined, error: event.message, step: event.restart ? 'form' : flow.step };
    case 'previewed':
      return event.preview.isValid
        ? { ...flow, call: undefined, preview: event.preview, step: 'confirm' }
        : { ...flow, call: undefined, error: event.preview.errors?.[0] ?? 'Invalid transfer request' };
    case 'codeSent':
      return { ...flow, call: undefined, step: 'otp' };
    case 'confirmed':
      return { ...flow, call: undefined, step: 'success', txId: event.txId, pending: event.pending };
    case 'typedCode':
      return { ...flow, error: undefined };
    case 'back':
      return {
        ...flow,
        error: undefined,
        call: stillRunning(flow),
        step: STEP_BEFORE[flow.step] ?? flow.step,
      };
    case 'reset':
      return TRANSFER_START;
  }
};
