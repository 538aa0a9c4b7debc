const TIMEOUT_MS = 60_000;

/** Fetches a file. Fails where the server takes too long, so that nobody waits for ever. */
export const fetchBytes = async (url: string, headers: Record<string, string>) => {
  const timeout = new AbortController();
  const timer = setTimeout(() => timeout.abort(), TIMEOUT_MS);
  try {
    // The phone would keep the file beyond a sign-out.
    const uncached = { ...headers, 'cache-control': 'no-store' };
    const answer = await fetch(url, { headers: uncached, signal: timeout.signal });
    const { ok, status } = answer;
    return { ok, status, bytes: new Uint8Array(await answer.arrayBuffer()) };
  } catch (failure) {
    throw timeout.signal.aborted ? new Error('The server did not answer. Please try again.') : failure;
  } finally {
    clearTimeout(timer);
  }
};
