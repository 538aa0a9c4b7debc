import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';
import { followMoney } from './queries';

const SINCE = 'money-under-way-since';
const KNOWN_WITHIN_MS = 10 * 60_000;

const forget = () => plainStore.remove(SINCE);
const cannotRemember = (failure: unknown) => logger.warn('Money under way cannot be noted', { failure });

/** Runs a call that moves money. When the app is closed meanwhile, its next start follows the money. */
export const settle = async <Answer>(call: () => Promise<Answer>): Promise<Answer> => {
  await plainStore.set(SINCE, String(Date.now())).catch(cannotRemember);
  try {
    return await call();
  } finally {
    await forget().catch(cannotRemember);
  }
};

/** Follows the money that was on its way when the app was closed. */
export const followWhatWasLeft = async () => {
  const since = Number(await plainStore.get(SINCE));
  if (!since) return;
  await forget();
  if (Date.now() - since < KNOWN_WITHIN_MS) followMoney();
};
