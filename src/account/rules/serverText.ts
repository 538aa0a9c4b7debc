import { failureBody } from '@/core/errors/errorPipeline';

/** The text that the server's answer to a failed request has under one name. */
export const serverText = (failure: unknown, name: 'error' | 'message'): string | undefined => {
  const told = [failureBody(failure)?.[name]].flat();
  return told.filter((text) => typeof text === 'string' && text.trim() !== '').join('. ') || undefined;
};

export const UNKNOWN_TROUBLE = 'An error occurred';
