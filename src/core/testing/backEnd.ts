import axios, { AxiosError, AxiosHeaders, type InternalAxiosRequestConfig } from 'axios';

export interface SentRequest {
  method: string;
  /** The path below the base URL, with the query. */
  path: string;
  url: string;
  headers: Record<string, string>;
  body: unknown;
  timeout?: number;
}

export interface Answer {
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  /** No answer at all: the connection fails, or the time runs out. */
  lost?: 'network' | 'timeout';
  /** What Android says of a connection that fails. */
  words?: string;
}

type Reply = (request: SentRequest) => Answer | Promise<Answer>;

const describe = (config: InternalAxiosRequestConfig): SentRequest => {
  const url = axios.getUri(config);
  const { data } = config;
  return {
    method: (config.method ?? 'get').toUpperCase(),
    path: url.replace(config.baseURL ?? '', ''),
    url,
    headers: AxiosHeaders.from(config.headers).toJSON() as Record<string, string>,
    body: typeof data === 'string' && data !== '' ? JSON.parse(data) : data,
    timeout: config.timeout,
  };
};

/**
 * Stands in for the network in a test: the real clients send through it, `reply` answers, in whatever
 * order its promises settle. Answers the list of what was sent.
 */
export const answerWith = (reply: Reply): SentRequest[] => {
  const sent: SentRequest[] = [];
  axios.defaults.adapter = async (config) => {
    const request = describe(config);
    sent.push(request);
    const { status = 200, body, headers = {}, lost, words } = await reply(request);
    if (lost === 'timeout') throw new AxiosError('timeout', 'ECONNABORTED', config);
    if (lost === 'network')
      throw new AxiosError('Network Error', 'ERR_NETWORK', config, { responseText: words });
    const response = { data: body, status, statusText: '', headers: new AxiosHeaders(headers), config };
    if (status < 200 || status > 299) {
      throw new AxiosError(
        `Request failed with status code ${status}`,
        'ERR_BAD_RESPONSE',
        config,
        {},
        response,
      );
    }
    return response;
  };
  return sent;
};
