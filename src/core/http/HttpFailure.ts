export interface HttpRequest {
  url: string;
  method: string;
  data?: unknown;
  params?: Record<string, unknown>;
  headers: Record<string, string>;
  timeout?: number;
}

export interface HttpResponse<Data = unknown> {
  data: Data;
  headers: Record<string, string>;
  status: number;
  statusText: string;
}

interface FailureFacts {
  code?: string;
  config?: HttpRequest;
  response?: HttpResponse;
}

/** The code of a request that failed on the device, before anything had left it. */
export const NOT_SENT = 'ERR_NOT_SENT';

/** The code of a request that has not left the phone, since there was no way to the server. */
export const NO_CONNECTION = 'ERR_NO_CONNECTION';

export const UNREACHABLE = 'The server cannot be reached. Please check your network connection.';

/**
 * What every request fails with that got no answer, or one outside 200 to 299. Request and answer can
 * carry passwords and session headers, so they stand behind getters that no listing of members shows.
 */
export class HttpFailure extends Error {
  readonly code?: string;
  readonly #facts: FailureFacts;

  constructor(message: string, facts: FailureFacts = {}) {
    super(message);
    this.name = 'HttpFailure';
    this.code = facts.code;
    this.#facts = facts;
  }

  get config(): HttpRequest | undefined {
    return this.#facts.config;
  }

  get response(): HttpResponse | undefined {
    return this.#facts.response;
  }

  /** The body of the answer, whole. */
  get apiResponse(): unknown {
    return this.#facts.response?.data;
  }
}

/** The failure that tells of a refusal which came with a 200. */
export const refusalOf = (answer: unknown) =>
  new HttpFailure('', { response: { data: answer, status: 200, statusText: '', headers: {} } });
