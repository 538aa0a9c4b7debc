import { isRow, text } from '@/core/data/read';
import { failureBody, getErrorPipeline } from '@/core/errors/errorPipeline';

const firstError = (errors: unknown): string | undefined => {
  const first: unknown = Array.isArray(errors) ? errors[0] : undefined;
  return (isRow(first) && text(first.error)) || undefined;
};

/** The texts in the server's list of errors, wherever the answer has that list. */
export const serverErrorText = (failure: unknown): string | undefined => {
  const errors = failureBody(failure)?.errors;
  const data = isRow(errors) ? errors.data : undefined;
  return isRow(data) ? firstError(data.errors) : firstError(errors);
};

/** The message when an offer or a trade could not be made or changed. */
export const failureText = (failure: unknown): string =>
  serverErrorText(failure) ||
  getErrorPipeline().normalize(failure).message ||
  'Something went wrong. Please try again.';

/** Whether a trade was refused because another one with the same user still runs. */
export const isTradingAlready = (failure: unknown): boolean =>
  /existing\s+active\s+trade/i.test(failureText(failure));
