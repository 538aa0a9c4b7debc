const MAX_DEPTH = 4;

interface FailureLike {
  name: string;
  code?: unknown;
  status?: unknown;
  response?: { status?: unknown };
}

/** Its words stay out of the log: a server may repeat in them the number of a passport or a card. */
const describeFailure = ({ name, code, response, status = response?.status }: FailureLike) => ({
  name,
  ...(code !== undefined && { code }),
  ...(status !== undefined && { status }),
});

/** Turns any value into one that can be written to a log: failures by their outline, no endless records. */
export const readable = (value: unknown, depth = 0): unknown => {
  if (value instanceof Error) return describeFailure(value);
  if (typeof value !== 'object' || value === null) return value;
  if (depth >= MAX_DEPTH) return '…';
  try {
    if (Array.isArray(value)) return value.map((item) => readable(item, depth + 1));
    return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, readable(item, depth + 1)]));
  } catch {
    return '(unreadable)';
  }
};
