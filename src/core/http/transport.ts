import axios, { AxiosError, AxiosHeaders, type AxiosResponse } from 'axios';
import { learnServerTime } from '@/core/data/serverTime';
import { isDisconnected } from '@/platform/connection';
import { multipartHeaders } from '@/platform/forms';
import {
  HttpFailure,
  NO_CONNECTION,
  NOT_SENT,
  UNREACHABLE,
  type HttpRequest,
  type HttpResponse,
} from './HttpFailure';

export const isMultipart = (body: unknown) => typeof FormData !== 'undefined' && body instanceof FormData;

/** The content type of a form body is the platform's business: a browser has to add the boundary itself. */
const headersFor = ({ data, headers }: HttpRequest): Record<string, string> => {
  if (!isMultipart(data)) return headers;
  const others = Object.entries(headers).filter(([name]) => name.toLowerCase() !== 'content-type');
  return { ...Object.fromEntries(others), ...multipartHeaders };
};

const toResponse = ({ data, headers: given, status, statusText }: AxiosResponse): HttpResponse => {
  const headers = Object.fromEntries(
    Object.entries(AxiosHeaders.from(given as AxiosHeaders).toJSON()).map(([name, value]) => [
      name.toLowerCase(),
      String(value),
    ]),
  );
  learnServerTime(headers.date);
  return { data, headers, status, statusText };
};

/** What Android says where there is no way to the server: nothing has been sent. */
const NO_WAY = /^(Unable to resolve host|Failed to connect to)/;

/** Android tells whatever gets no answer as a cut connection, also a time-out: only its words differ. */
const codeOf = async ({ code, request }: AxiosError, wasDisconnected: Promise<boolean>) => {
  if (code !== AxiosError.ERR_NETWORK) return code;
  const words = String((request as Partial<XMLHttpRequest> | undefined)?.responseText);
  if (words === 'timeout') return AxiosError.ECONNABORTED;
  return NO_WAY.test(words) || (await wasDisconnected) ? NO_CONNECTION : code;
};

/**
 * Callers look for the words "timeout" and "network" to tell an unknown outcome from a refusal. A refusal has
 * no words but the server's own: each screen has better ones to fall back on.
 */
const messageFor = (code: string | undefined, response: unknown): string => {
  if (response) return '';
  return code === AxiosError.ECONNABORTED
    ? 'The server did not answer before the timeout. Please try again.'
    : UNREACHABLE;
};

/** Sends one request to `baseURL`; an absolute URL stands for itself. Fails with an `HttpFailure` only. */
export const send = async (baseURL: string, request: HttpRequest): Promise<HttpResponse> => {
  // Asked as the request goes out: by the time it has failed, the connection may have come or gone.
  const wasDisconnected = isDisconnected();
  try {
    const response = await axios.request({
      ...request,
      baseURL,
      headers: headersFor(request),
      ...(isMultipart(request.data) && { transformRequest: (body: unknown) => body }),
    });
    return toResponse(response);
  } catch (error) {
    // Any other error kept the request from being made, such as a body that cannot be written as JSON.
    if (!(error instanceof AxiosError))
      throw new HttpFailure(String(error), { code: NOT_SENT, config: request });
    const code = await codeOf(error, wasDisconnected);
    throw new HttpFailure(messageFor(code, error.response), {
      code,
      config: request,
      response: error.response && toResponse(error.response),
    });
  }
};
