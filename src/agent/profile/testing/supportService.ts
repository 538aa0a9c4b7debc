interface Sent {
  method: string;
  /** The path below the support service, with its query; for any other server the whole address. */
  path: string;
  headers: Record<string, string>;
  body: any;
}

interface Answer {
  status?: number;
  /** The body of the answer: a record is sent as JSON, a text as it is. */
  body?: unknown;
  /** Whether no answer comes at all. */
  lost?: boolean;
}

const asJson = (body: unknown) => {
  if (typeof body === 'string') throw new SyntaxError('This is no JSON');
  return body;
};

/** Stands in for the support service in a test: `reply` answers, in whatever order its promises settle. */
export const answerSupport = (reply: (sent: Sent) => Answer | Promise<Answer>): Sent[] => {
  const calls: Sent[] = [];
  globalThis.fetch = (async (url: string, { method = 'GET', headers = {}, body }: any = {}) => {
    const call = {
      method,
      path: url.replace(/^.*\/api\/support/, ''),
      headers,
      body: typeof body === 'string' ? JSON.parse(body) : body,
    };
    calls.push(call);
    const { status = 200, body: answer, lost } = await reply(call);
    if (lost) throw new TypeError('Network request failed');
    return { status, ok: status >= 200 && status < 300, json: async () => asJson(answer) };
  }) as unknown as typeof fetch;
  return calls;
};
