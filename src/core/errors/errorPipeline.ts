import { isRow, type Row } from '@/core/data/read';
import { HttpFailure, NO_CONNECTION, NOT_SENT, UNREACHABLE } from '@/core/http/HttpFailure';
import { statusOf } from './failureFacts';
import { NormalizedError } from './NormalizedError';

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value.trim() !== '' ? value : undefined;

const textsOf = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).map(textOf).filter((text) => text !== undefined);

/** A server's `message`: one text, or a list of them. */
export const messageText = (message: unknown, between = '. '): string | undefined =>
  textOf(textsOf(message).join(between));

const FIELD_ERRORS_LABEL = 'full_messages: ';

/** Field errors as the sign-up screen reads them: the whole sentences behind their label, on one line. */
const describeFieldErrors = (errors: Row): string | undefined => {
  const sentences = textsOf(errors.full_messages);
  if (sentences.length > 0) return FIELD_ERRORS_LABEL + sentences.join(', ');
  return textOf(Object.values(errors).flatMap(textsOf).join(', '));
};

/** A server's list of `errors`: texts, or records with a text each. */
const listedErrors = (errors: unknown): string[] =>
  textsOf(Array.isArray(errors) ? errors.map((entry) => (isRow(entry) ? entry.error : entry)) : errors);

/** The server's own explanation, wherever its answer carries one. */
export const explanationIn = (body: unknown): string | undefined => {
  if (!isRow(body)) return undefined;
  const { errors, error, message } = body;
  return (
    (isRow(errors) ? describeFieldErrors(errors) : listedErrors(errors)[0]) ??
    (isRow(error) ? textOf(error.message) : textsOf(error)[0]) ??
    messageText(message)
  );
};

const fieldIn = (body: unknown): string | undefined => {
  if (!isRow(body)) return undefined;
  const named = textOf(body.field);
  if (named || !isRow(body.errors)) return named;
  return Object.keys(body.errors).find((key) => key !== 'full_messages');
};

const CODES: Record<number, string> = {
  401: 'UNAUTHORIZED',
  403: 'FORBIDDEN',
  404: 'NOT_FOUND',
  422: 'VALIDATION_ERROR',
};

const codeFor = (status: number) => CODES[status] ?? (status >= 500 ? 'SERVER_ERROR' : 'REQUEST_FAILED');

export class ErrorPipeline {
  /** Turns any failure into the one shape that callers read. It never fails itself. */
  normalize(failure: unknown): NormalizedError {
    if (failure instanceof NormalizedError) return failure;
    if (failure instanceof HttpFailure) return this.normalizeRequest(failure);
    const message = failure instanceof Error ? failure.message : textOf(failure);
    return new NormalizedError({
      code: 'UNKNOWN_ERROR',
      message: message || 'Something went wrong',
      original: failure,
    });
  }

  private normalizeRequest(failure: HttpFailure): NormalizedError {
    const { response } = failure;
    if (!response) {
      // What went wrong inside the phone has no words for people; screens have their own.
      return failure.code === NOT_SENT
        ? new NormalizedError({ code: 'UNKNOWN_ERROR', message: '', original: failure })
        : new NormalizedError({ code: 'NETWORK_ERROR', message: failure.message, original: failure });
    }
    return new NormalizedError({
      code: codeFor(response.status),
      message: explanationIn(response.data) ?? failure.message,
      status: response.status,
      field: fieldIn(response.data),
      original: failure,
    });
  }
}

const pipeline = new ErrorPipeline();

export const getErrorPipeline = () => pipeline;

const rawOf = (failure: unknown) => (failure instanceof NormalizedError ? failure.original : failure);

/** The body that the server sent with a failure, if it answered at all. */
export const failureBody = (failure: unknown): Row | undefined => {
  const raw = rawOf(failure);
  const body = raw instanceof HttpFailure ? raw.response?.data : undefined;
  return isRow(body) ? body : undefined;
};

const hasNoConnection = (failure: unknown) =>
  (rawOf(failure) as { code?: unknown } | undefined)?.code === NO_CONNECTION;

/**
 * What the server says of a failure, wherever its answer says it, or that there was no connection; nothing where
 * nobody has words for it.
 */
export const serverWords = (failure: unknown): string | undefined =>
  hasNoConnection(failure)
    ? UNREACHABLE
    : explanationIn(failureBody(failure))?.replace(FIELD_ERRORS_LABEL, '');

/** The same for a refusal that came with a 200, where screens have words of their own for all others. */
export const refusalWords = (failure: unknown): string | undefined =>
  statusOf(failure) === 200 || hasNoConnection(failure) ? serverWords(failure) : undefined;

/** The first of the server's `errors`, which most account screens show. */
export const firstServerError = (failure: unknown): string | undefined =>
  textsOf(failureBody(failure)?.errors)[0] ?? refusalWords(failure);
