import { failureBody } from '@/core/errors/errorPipeline';

/** What the server said about a failure under one name of its answer. */
export const serverText = (failure: unknown, name: 'error' | 'message'): string | undefined => {
  const told = [failureBody(failure)?.[name]].flat();
  return told.filter((text) => typeof text === 'string' && text.trim() !== '').join('. ') || undefined;
};

export const UNKNOWN_TROUBLE = 'An error occurred';
