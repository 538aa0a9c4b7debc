import { focusManager, QueryClient, type QueryFilters, type QueryKey } from '@tanstack/react-query';
import { AppState } from 'react-native';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { hasTimedOut } from '@/core/flow/pendingFailure';

const MOST_RETRIES = 3;

/**
 * A refusal stays a refusal; only a server in trouble or a lost connection is worth another try. Who has waited
 * for a time-out is told, and does not wait for three more.
 */
export const retryUpTo = (most: number) => (failures: number, error: unknown) => {
  const { status } = getErrorPipeline().normalize(error);
  return failures < most && !hasTimedOut(error) && (status === undefined || status >= 500);
};

/** Reads outside the query cache, and once more where that may help: most often one answer was cut. */
export const readSteadily = <Result>(read: () => Promise<Result>): Promise<Result> =>
  read().catch((failure: unknown) => {
    if (retryUpTo(1)(0, failure)) return read();
    throw failure;
  });

export const queryClient = new QueryClient({
  defaultOptions: {
    // Left alone, the library would hold requests back while the phone is offline and send them later.
    queries: { networkMode: 'always', retry: retryUpTo(MOST_RETRIES), refetchOnWindowFocus: false },
    mutations: { networkMode: 'always', retry: false },
  },
});

// Polling rests while the app is in the background.
focusManager.setEventListener((setFocused) => {
  const subscription = AppState.addEventListener('change', (state) => setFocused(state === 'active'));
  return () => subscription.remove();
});

/** Reads again all that lies under these keys, and resolves once the reads have ended, also if they failed. */
export const readAgainAndWait = (...keys: QueryKey[]) =>
  Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));

/**
 * Reads again all that lies under these keys. Nobody waits for it: a change is made once the server says so,
 * however long the reads behind it take.
 */
export const readAgain = (...keys: QueryKey[]) => void readAgainAndWait(...keys);

/** Shows a new record at the top of a list that was read, until the list has been read again. */
export const addToList = <Row extends { id?: unknown }>(queryKey: QueryKey, row: Row) =>
  queryClient.setQueryData<Row[]>(
    queryKey,
    (rows) => rows && [row, ...rows.filter(({ id }) => id === undefined || id !== row.id)],
  );

/** Like `readAgain`, but a read that is under way is new enough and goes on. */
export const readAgainUnlessReading = (filters: QueryFilters) =>
  void queryClient.invalidateQueries(filters, { cancelRefetch: false });

export const AUTH_SESSION_KEY = ['auth-session'] as const;

/** All that the server told; the session beside it stays. */
const SERVER_DATA: QueryFilters = { predicate: ({ queryKey }) => queryKey[0] !== AUTH_SESSION_KEY[0] };

/** Forgets what was read, and reads again what somebody shows. */
export const readAllAnew = () => {
  queryClient.removeQueries({ ...SERVER_DATA, type: 'inactive' });
  void queryClient.resetQueries(SERVER_DATA);
};

/**
 * Forgets all server data, and what was sent to the server. The session query stays and reads "none", so that
 * screens which outlive the sign-out hear of it, and of the next sign-in.
 */
export const emptyQueryCache = () => {
  queryClient.getMutationCache().clear();
  queryClient.removeQueries(SERVER_DATA);
  queryClient.setQueryData(AUTH_SESSION_KEY, null);
};
