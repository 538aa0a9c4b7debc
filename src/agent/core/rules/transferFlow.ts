import type { TransferPayload, TransferPreview } from '../data/records/transfers';

export type TransferStep = 'form' | 'confirm' | 'otp' | 'success';
type Call = 'preview' | 'code' | 'confirmation';

/**
 * A transfer as the server has checked it. The review, the code, the request that carries it out and the
 * result all come from here: the form and the balances may have changed since.
 */
export interface PreviewedTransfer<Facts> {
  preview: TransferPreview;
  payload?: TransferPayload;
  /** The facts that only the form knows: the token's symbol, names, the note. */
  facts: Facts;
}

/** The state of a transfer on its way from the form to the result. */
export interface TransferFlow<Facts> {
  step: TransferStep;
  /** Whether the last move went forward. */
  forward: boolean;
  /** The call under way. Only a confirmation can move money; until it has ended nothing else changes. */
  call?: Call;
  transfer?: PreviewedTransfer<Facts>;
  /** Whether the server refuses the transfer as it was checked, say because the fee has changed. */
  isOutdated?: boolean;
  error?: string;
  /** Whether the form itself was wrong, which money that comes in can mend. */
  isFormWrong?: boolean;
  txId?: string;
  /** Whether the ledger has not said yet if the money has moved. */
  pending: boolean;
}

export type TransferEvent<Facts> =
  | { type: 'edited' }
  | { type: 'started'; call: Call }
  | { type: 'refused'; message: string; restart?: boolean; isOutdated?: boolean; isFormWrong?: boolean }
  | { type: 'previewed'; transfer: PreviewedTransfer<Facts> }
  | { type: 'codeSent' }
  | { type: 'confirmed'; txId?: string; pending: boolean }
  | { type: 'typedCode' }
  | { type: 'back' }
  | { type: 'reset' };

export const TRANSFER_START: TransferFlow<never> = { step: 'form', forward: true, pending: false };

const STEP_BEFORE: Partial<Record<TransferStep, TransferStep>> = { otp: 'confirm', confirm: 'form' };
const BY_PERSON = ['edited', 'typedCode', 'back', 'reset'];

/** The steps of a send and of a move: form, preview, e-mailed code, result. */
export const transferFlow = <Facts>(
  flow: TransferFlow<Facts>,
  event: TransferEvent<Facts>,
): TransferFlow<Facts> => {
  if (flow.call === 'confirmation' && BY_PERSON.includes(event.type)) return flow;
  switch (event.type) {
    case 'edited':
      return { ...flow, transfer: undefined, error: undefined, call: undefined };
    case 'started':
      return { ...flow, call: event.call, error: undefined };
    case 'refused':
      return {
        ...flow,
        call: undefined,
        error: event.message,
        isOutdated: event.isOutdated,
        isFormWrong: event.isFormWrong,
        ...(event.restart && { step: 'form', forward: false }),
      };
    case 'previewed':
      return {
        ...flow,
        call: undefined,
        transfer: event.transfer,
        isOutdated: false,
        step: 'confirm',
        forward: true,
      };
    case 'codeSent':
      return { ...flow, call: undefined, step: 'otp', forward: true };
    case 'confirmed':
      return {
        ...flow,
        call: undefined,
        step: 'success',
        forward: true,
        txId: event.txId,
        pending: event.pending,
      };
    case 'typedCode':
      return { ...flow, error: undefined };
    case 'back':
      return {
        ...flow,
        error: undefined,
        call: undefined,
        // The server would refuse an outdated transfer with a new code too: it has to be checked anew.
        step: flow.isOutdated ? 'form' : (STEP_BEFORE[flow.step] ?? flow.step),
        isOutdated: false,
        forward: false,
      };
    case 'reset':
      return TRANSFER_START;
  }
};
