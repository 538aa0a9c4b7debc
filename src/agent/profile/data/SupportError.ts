import * as read from '@/core/data/read';

interface FieldError {
  /** The path to the part of the request that was refused; it begins with the name of the field. */
  path?: string[];
  message?: string;
}

const readFieldError = read.record<FieldError>({ path: read.texts, message: read.text });

const wordsOf = (message: unknown) => {
  const words = Array.isArray(message) ? message[0] : message;
  return typeof words === 'string' ? words : '';
};

/** The failure of a request to the support service; its message is for the person. */
export class SupportError extends Error {
  readonly errors?: FieldError[];
  readonly replyToEmail?: string;

  constructor(
    message: string,
    /** The HTTP status; missing when no answer came. */
    readonly status?: number,
    body?: unknown,
    /** Tells a request without an answer from one that has not left the phone. */
    readonly code?: string,
  ) {
    super(message);
    this.name = 'SupportError';
    if (!read.isRow(body)) return;
    if (Array.isArray(body.errors)) this.errors = read.rowsOf(body.errors).map(readFieldError);
    this.replyToEmail = read.text(body.replyToEmail);
  }

  /** The error for a refusal, made from the server's answer. */
  static ofAnswer(status: number, body: unknown) {
    const words = read.isRow(body) ? wordsOf(body.message) : '';
    return new SupportError(words || 'Something went wrong. Please try again.', status, body);
  }
}
