import * as read from '@/core/data/read';

interface FieldError {
  /** Begins with the name of the field. */
  path?: string[];
  message?: string;
}

const readFieldError = read.record<FieldError>({ path: read.texts, message: read.text });

const wordsOf = (message: unknown) => {
  const words = Array.isArray(message) ? message[0] : message;
  return typeof words === 'string' ? words : '';
};

/** Why the support service did not do something; its message is for the person. */
export class SupportError extends Error {
  readonly errors?: FieldError[];
  readonly replyToEmail?: string;

  constructor(
    message: string,
    /** None when no answer came. */
    readonly status?: number,
    body?: unknown,
  ) {
    super(message);
    this.name = 'SupportError';
    if (!read.isRow(body)) return;
    if (Array.isArray(body.errors)) this.errors = read.rowsOf(body.errors).map(readFieldError);
    this.replyToEmail = read.text(body.replyToEmail);
  }

  /** What a refusal says of itself. */
  static ofAnswer(status: number, body: unknown) {
    const words = read.isRow(body) ? wordsOf(body.message) : '';
    return new SupportError(words || 'Something went wrong. Please try again.', status, body);
  }
}
