import { isPendingFailure } from '@/core/flow/pendingFailure';

export const UNANSWERED_TEXT =
  'This is taking longer than usual. Look at your card requests before you apply again.';

/** Something else answered in the server's place, so nobody knows what became of the request. */
const isUnread = (failure: unknown) => (failure as { status?: unknown } | undefined)?.status === 200;

/** Whether an application may have arrived, and its fee been taken, although it failed. */
export const mayHaveArrived = (failure: unknown) => isPendingFailure(failure) || isUnread(failure);
