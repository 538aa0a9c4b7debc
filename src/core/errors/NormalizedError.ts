interface ErrorFacts {
  code: string;
  message: string;
  status?: number;
  field?: string;
  original?: unknown;
}

/** A failure as every repository rethrows it. */
export class NormalizedError extends Error {
  readonly code: string;
  readonly status?: number;
  readonly field?: string;
  readonly #original: unknown;

  constructor({ code, message, status, field, original }: ErrorFacts) {
    super(message);
    this.name = 'NormalizedError';
    this.code = code;
    this.status = status;
    this.field = field;
    this.#original = original;
  }

  /** The raw failure. No listing of members shows it, since the request behind it carries secrets. */
  get original(): unknown {
    return this.#original;
  }
}
