/*
 * Turns a call such as `get` or `post` into a request record, runs it through the request steps,
 * sends it and unwraps the answer. The verbs all meet in `requestWithMeta`, and the plain ones
 * return only the data of their `WithMeta` twin. Whatever is thrown on the way ends in `fail`,
 * which makes it an HttpFailure, tells the session's owner if the server rejected the current
 * token, and passes it to the error steps. Steps run in the order they were added, and the
 * constructor adds the default ones first.
 */
import { isAuthEndpoint } from '@/core/auth/authRoutes';
import { sessionHeaders, type AuthTokens } from '@/core/auth/session';
import { sessionManager } from '@/core/auth/sessionManager';
import { isRefusal, isRow } from '@/core/data/read';
import { Logger } from '@/core/logging/logger';
import { HttpFailure, NOT_SENT, type HttpRequest, type HttpResponse } from './HttpFailure';
import { isOwnAddress } from './ownAddress';
import { isMultipart, send } from './transport';

export interface ApiClientConfig {
  baseURL: string;
  timeoutMs: number;
  headers?: Record<string, string>;
  enableLogging?: boolean;
}

export interface RequestOptions {
  params?: Record<string, unknown>;
  headers?: Record<string, string>;
  /**
   * In milliseconds. It wins over both the client's limit and the longer one for files.
   */
  timeout?: number;
}

export type ResponseWithMeta<Data> = HttpResponse<Data>;

/** Where a client takes the session from, and whom it tells that the server rejected it. */
export interface AuthTokenProvider {
  /**
   * Asked before a request and again when that request comes back with a 401, so it must give the
   * tokens held at that moment.
   */
  getTokens(): Promise<AuthTokens | null | undefined>;
  setTokens?(tokens: AuthTokens): Promise<void>;
  clearTokens(): Promise<void>;
  /**
   * Awaited before the request fails for its caller, who therefore sees the error only after this
   * has finished.
   */
  onAuthFailure?(): Promise<void>;
}

type RequestMiddleware = (request: HttpRequest) => Promise<HttpRequest>;
type ResponseMiddleware = (response: HttpResponse) => Promise<HttpResponse>;
/**
 * Has to throw; what it throws is what the caller of the request receives.
 */
type ErrorMiddleware = (failure: HttpFailure) => Promise<never>;

/** Files outlast the ordinary limit on a slow line, every time. */
const FILES_TIMEOUT_MS = 120_000;

/**
 * Kept in lower case, because the server's words are lowered before the comparison.
 */
const ACTION_REFUSED = 'not authorized to perform this action';

/**
 * Matches from the start of a path, and the word boundary at the end lets `/v1/users/me/x` through
 * but not `/v1/users/menu`.
 */
const ACCOUNT = /^\/v1\/(users\/(me|settings)|two_factor|verifications|kyc_user_details)\b/;

/** These calls move no money: one word of a refusal is enough to believe it. */
const isAccountCall = (url: string) => isAuthEndpoint(url) || ACCOUNT.test(url);

/**
 * What an answer holds. Where a request was refused with a 200, the words for it stand beside an empty `data`, which
 * must not read as "you have none"; those about the account may stand beside the person's record.
 */
const unwrap = (body: unknown, { url }: HttpRequest): unknown => {
  if (!isRow(body) || !('data' in body)) return body;
  // `Object` turns null into an empty object, so null, {} and [] all count as empty, and so does a
  // bare number. This alone changes nothing: without a refusal, an empty `data` is still handed
  // on.
  const isEmpty = Object.keys(Object(body.data)).length === 0;
  return (isEmpty || isAccountCall(url)) && isRefusal(body) ? body : body.data;
};

/** Tokens travel in the query of some paths, and no log may hold them. */
const withoutQuery = (url: string | undefined) => url?.split('?')[0] ?? null;

const isActionRefused = (body: unknown): boolean =>
  isRow(body) && typeof body.error === 'string' && body.error.toLowerCase().includes(ACTION_REFUSED);

/** The HTTP client of the app: adds the session, unwraps answers, and never sends a request twice. */
export class ApiClient {
  requestMiddleware: RequestMiddleware[] = [];
  responseMiddleware: ResponseMiddleware[] = [];
  errorMiddleware: ErrorMiddleware[] = [];
  authProvider?: AuthTokenProvider;

  constructor(
    readonly config: ApiClientConfig,
    readonly logger: Logger = new Logger(),
  ) {
    this.registerDefaultMiddleware();
    this.logger.debug('ApiClient ready', { baseURL: config.baseURL });
  }

  async get<Data>(path: string, options?: RequestOptions): Promise<Data> {
    return (await this.getWithMeta<Data>(path, options)).data;
  }

  async post<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<Data> {
    return (await this.postWithMeta<Data>(path, body, options)).data;
  }

  async put<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<Data> {
    return (await this.putWithMeta<Data>(path, body, options)).data;
  }

  async patch<Data>(path: string, body?: unknown, options?: RequestOptions): Promise<Data> {
    return (await this.patchWithMeta<Data>(path, body, options)).data;
  }

  /** Some deletions need more than their path; that goes as `data`. */
  async delete<Data>(path: string, options?: RequestOptions & { data?: unknown }): Promise<Data> {
    return (await this.deleteWithMeta<Data>(path, options)).data;
  }

  getWithMeta<Data>(path: string, options?: RequestOptions) {
    return this.requestWithMeta<Data>(this.recordOf('GET', path, undefined, options));
  }

  postWithMeta<Data>(path: string, body?: unknown, options?: RequestOptions) {
    return this.requestWithMeta<Data>(this.recordOf('POST', path, body, options));
  }

  putWithMeta<Data>(path: string, body?: unknown, options?: RequestOptions) {
    return this.requestWithMeta<Data>(this.recordOf('PUT', path, body, options));
  }

  patchWithMeta<Data>(path: string, body?: unknown, options?: RequestOptions) {
    return this.requestWithMeta<Data>(this.recordOf('PATCH', path, body, options));
  }

  /**
   * The body is taken out of the options here, since `recordOf` reads only params, headers and
   * timeout from them.
   */
  deleteWithMeta<Data>(path: string, options?: RequestOptions & { data?: unknown }) {
    return this.requestWithMeta<Data>(this.recordOf('DELETE', path, options?.data, options));
  }

  setAuthProvider(provider: AuthTokenProvider) {
    this.authProvider = provider;
  }

  async setAuthTokens(tokens: AuthTokens): Promise<void> {
    await this.authProvider?.setTokens?.(tokens);
  }

  async clearAuthTokens(): Promise<void> {
    await this.authProvider?.clearTokens();
  }

  async request<Data>(record: HttpRequest): Promise<Data> {
    return (await this.requestWithMeta<Data>(record)).data;
  }

  async requestWithMeta<Data>(record: HttpRequest): Promise<ResponseWithMeta<Data>> {
    let request = record;
    let isSent = false;
    try {
      for (const middleware of this.requestMiddleware) request = await middleware(request);
      // Set before sending, not after: from here on the server may have received the request. An
      // error of a request step is marked NOT_SENT, one from sending or from a response step is
      // not, or a transfer that went through could pass for one that never left.
      isSent = true;
      let response = await send(this.config.baseURL, request);
      for (const middleware of this.responseMiddleware) response = await middleware(response);
      return { ...response, data: unwrap(response.data, request) as Data };
    } catch (thrown) {
      return this.fail(request, thrown, isSent);
    }
  }

  registerDefaultMiddleware() {
    this.requestMiddleware.push(
      async (request) => {
        this.logger.debug('---- REQUEST DEBUG ----', {
          url: withoutQuery(request.url),
          method: request.method,
        });
        return request;
      },
      async (request) => {
        // Every request that gets this far counts as activity of the person, those for signing in
        // included.
        sessionManager.registerActivity();
        return request;
      },
      async (request) => {
        // Tokens go only to the app's own server, and not to the account paths that
        // `isAuthEndpoint` names.
        if (isAuthEndpoint(request.url) || !isOwnAddress(request.url, this.config.baseURL)) return request;
        const headers = sessionHeaders(await this.authProvider?.getTokens());
        // Makes a new record instead of changing the one passed in. The session's headers come
        // last, so a caller's header of the same name cannot replace them.
        return { ...request, headers: { ...request.headers, ...headers } };
      },
    );
    if (this.config.enableLogging) {
      // Added after the session step, so it runs once the headers are set; only method and path
      // are logged.
      this.requestMiddleware.push(async (request) => {
        this.logger.debug('HTTP →', { method: request.method, url: withoutQuery(request.url) });
        return request;
      });
    }
    this.errorMiddleware.push(async (failure) => {
      const { config } = failure;
      // The failure can be logged whole because its request and answer stand behind getters; the
      // address is added without its query.
      this.logger.error('HTTP ✖', {
        failure,
        url: withoutQuery(config?.url),
        method: config?.method ?? null,
      });
      throw failure;
    });
  }

  private recordOf(method: string, url: string, data: unknown, options: RequestOptions = {}): HttpRequest {
    // Only named options are picked, so a stray member cannot overwrite method or body. Among
    // headers the later ones win: the client's over `Accept`, the caller's over both. A timeout of
    // 0 is kept, as only a missing one is replaced.
    return {
      url,
      method,
      data,
      params: options.params,
      headers: { Accept: 'application/json', ...this.config.headers, ...options.headers },
      timeout: options.timeout ?? (isMultipart(data) ? FILES_TIMEOUT_MS : this.config.timeoutMs),
    };
  }

  /**
   * A failure that already is an HttpFailure keeps its own code. The session's owner is told
   * first, so a sign-out has begun before any screen hears of the error.
   */
  private async fail(request: HttpRequest, thrown: unknown, isSent: boolean): Promise<never> {
    const failure =
      thrown instanceof HttpFailure
        ? thrown
        : new HttpFailure(thrown instanceof Error ? thrown.message : String(thrown), {
            config: request,
            ...(!isSent && { code: NOT_SENT }),
          });
    if (await this.isSessionRejected(request, failure)) await this.authProvider?.onAuthFailure?.();
    for (const middleware of this.errorMiddleware) await middleware(failure);
    throw failure;
  }

  /** Only the session that is held now can end: a late answer to an earlier one is an ordinary failure. */
  private async isSessionRejected(request: HttpRequest, { response }: HttpFailure): Promise<boolean> {
    // On an account path a 401 means wrong credentials, and with the words for a refused action it
    // concerns that action alone; neither ends the session.
    if (response?.status !== 401 || isAuthEndpoint(request.url) || isActionRefused(response.data))
      return false;
    // Compares what was sent with what is held now. Sent with token-1 while token-2 is held gives
    // false, as does a request without a token or one answered after the tokens were cleared.
    const sent = request.headers['access-token'];
    return sent !== undefined && sent === (await this.authProvider?.getTokens())?.accessToken;
  }
}
