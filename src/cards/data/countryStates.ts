import { STATES_LOOKUP_URL } from '@/core/config/appConfig';
import { list, record, requiredText } from '@/core/data/read';
import { NormalizedError } from '@/core/errors/NormalizedError';

const TIMEOUT_MS = 30_000;

const readStates = list(record<{ name: string }>({ name: requiredText }));

/**
 * The names of a country's states, by its English name, as a public service lists them; none for a country that
 * the service does not know. The request carries no session.
 */
export const countryStates = async (country: string): Promise<string[]> => {
  const timeout = new AbortController();
  const timer = setTimeout(() => timeout.abort(), TIMEOUT_MS);
  try {
    const answer = await fetch(
      `${STATES_LOOKUP_URL}/api/v0.1/countries/states/q?country=${encodeURIComponent(country)}`,
      { signal: timeout.signal },
    );
    const { ok, status } = answer;
    if (!ok) throw new NormalizedError({ code: 'REQUEST_FAILED', message: '', status });
    const { data } = (await answer.json()) as { data?: { states?: unknown } };
    return readStates(data?.states)
      .map(({ name }) => name)
      .filter(Boolean);
  } finally {
    clearTimeout(timer);
  }
};
