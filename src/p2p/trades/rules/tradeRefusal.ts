import { isRow, text } from '@/core/data/read';
import { failureBody } from '@/core/errors/errorPipeline';

const firstError = (errors: unknown) => {
  const first: unknown = Array.isArray(errors) ? errors[0] : undefined;
  return isRow(first) ? text(first.error) : undefined;
};

/** The server's reason for refusing a step of a trade, if it gives any. */
export const tradeRefusal = (failure: unknown): string | undefined => {
  const errors = failureBody(failure)?.errors;
  const inner = isRow(errors) && isRow(errors.data) ? errors.data.errors : undefined;
  return firstError(errors) || firstError(inner) || undefined;
};
