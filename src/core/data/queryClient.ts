import {
  focusManager,
  Query,
  QueryClient,
  type DefaultOptions,
  type FetchQueryOptions,
  type QueryFilters,
  type QueryKey,
  type QueryObserverOptions,
} from '@tanstack/react-query';
import { AppState } from 'react-native';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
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

/** What is good for at least as long hardly ever changes, such as a table of countries. */
const HARDLY_CHANGES_MS = 10 * 60_000;

/** How each screen reads it; what none shows any more keeps the options with which it was read last. */
const readings = ({ observers, options }: Query): QueryObserverOptions[] =>
  observers.length > 0 ? observers.map((observer) => observer.options) : [options as QueryObserverOptions];

const hardlyChanges = (query: Query) =>
  readings(query).every(({ staleTime }) => {
    const lives = typeof staleTime === 'function' ? staleTime(query) : staleTime;
    return Number(lives) >= HARDLY_CHANGES_MS;
  });

// Once somebody has set the phone's clock back, the library would take what was read before for fresh, for hours.
const { isStaleByTime } = Query.prototype;
Query.prototype.isStaleByTime = function (staleTime = 0) {
  const isFromFuture = Number.isFinite(staleTime) && this.state.dataUpdatedAt > Date.now();
  return isFromFuture || isStaleByTime.call(this, staleTime);
};

/** Who was refused something sees that, and not a spinner each time that they come back. */
const wasRefused = ({ state: { data, error } }: Query) =>
  data === undefined && Math.floor(statusOf(error) / 100) === 4;

/** What the person sees is read again when they come back to it; what hardly ever changes only once it is stale. */
const optionsWhere = (isSeen: () => boolean): DefaultOptions => ({
  // Left alone, the library would hold requests back while the phone is offline and send them later.
  queries: {
    networkMode: 'always',
    retry: retryUpTo(MOST_RETRIES),
    refetchOnWindowFocus: (query) => isSeen() && !wasRefused(query) && (hardlyChanges(query) || 'always'),
  },
  mutations: { networkMode: 'always', retry: false },
});

export const queryClient = new QueryClient({ defaultOptions: optionsWhere(() => true) });

/** The same cache, as it is read by a screen that may lie behind others: there it rests. */
export const clientOfScreen = (isSeen: () => boolean) =>
  new QueryClient({
    queryCache: queryClient.getQueryCache(),
    mutationCache: queryClient.getMutationCache(),
    defaultOptions: optionsWhere(isSeen),
  });

/** Reads something as it is now: a read that is under way may have begun, or begin again, at another time. */
export const readNow = <Read, Key extends QueryKey>(
  reading: FetchQueryOptions<Read, Error, Read, Key>,
): Promise<Read> => {
  // Silently: who waits for that read gets what this one reads, and not what was known before.
  void queryClient.cancelQueries({ queryKey: reading.queryKey, exact: true }, { silent: true });
  return queryClient.fetchQuery({ ...reading, retry: 0, staleTime: 0 });
};

/** Whoever opens a page sees how things stand now, unless they were read a moment ago. */
export const JUST_READ_MS = 10_000;

/** To be called when a screen is in front again: what it shows is read again, unless it is fresh and was read a moment ago. */
export const readSeenAgain = () =>
  void queryClient.refetchQueries(
    {
      type: 'active',
      predicate: (query) =>
        (query.isStale() || query.isStaleByTime(JUST_READ_MS)) &&
        query.observers.some((observer) => observer.shouldFetchOnWindowFocus()),
    },
    { cancelRefetch: false },
  );

/** Marks all as old that may have changed since it was read; whoever shows it next reads it again. */
const markAsOld = () =>
  void queryClient.invalidateQueries({ predicate: (query) => !hardlyChanges(query), refetchType: 'none' });

// Who comes back to the app sees it again, and polling rests until then.
focusManager.setEventListener((setFocused) => {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') markAsOld();
    setFocused(state === 'active');
  });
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
