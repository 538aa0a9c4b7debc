interface FailureLike {
  message?: unknown;
  status?: unknown;
  response?: { status?: unknown };
}

/** The status of the answer that a failure came with; 0 where nobody answered. */
export const statusOf = (failure: unknown): number => {
  const { status, response } = Object(failure) as FailureLike;
  return Number(status ?? response?.status) || 0;
};

/** What a failure says; empty where it says nothing. */
export const messageOf = (failure: unknown): string => {
  const { message } = Object(failure) as FailureLike;
  return typeof message === 'string' ? message : '';
};
