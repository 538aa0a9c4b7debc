import { isRow } from '@/core/data/read';
import { failureBody } from '@/core/errors/errorPipeline';

const firstError = (errors: unknown): string | undefined => {
  const first = Array.isArray(errors) ? errors[0] : undefined;
  return isRow(first) && typeof first.error === 'string' && first.error ? first.error : undefined;
};

/** Why the market refused to write something, in its own words if it has any. */
export const refusalText = (failure: unknown): string => {
  const errors = failureBody(failure)?.errors;
  const nested = isRow(errors) && isRow(errors.data) ? errors.data.errors : undefined;
  return (
    firstError(nested) ??
    firstError(errors) ??
    ((failure instanceof Error && failure.message) || 'Something went wrong. Please try again.')
  );
};
