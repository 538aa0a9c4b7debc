import { logger } from '@/core/logging/logger';
import { getErrorPipeline } from './errorPipeline';
import type { NormalizedError } from './NormalizedError';

type Facts = Record<string, unknown>;

/** Normalises a failure and logs it under the given text; the caller throws the result. */
export const report = (text: string, failure: unknown, facts?: Facts): NormalizedError => {
  const error = getErrorPipeline().normalize(failure);
  logger.error(text, { ...facts, failure: error });
  return error;
};

/** Runs a repository's request; a failure is normalised, logged once and thrown on. */
export const reported = async <Result>(
  text: string,
  run: () => Promise<Result>,
  facts?: Facts,
): Promise<Result> => {
  try {
    return await run();
  } catch (failure) {
    throw report(text, failure, facts);
  }
};
