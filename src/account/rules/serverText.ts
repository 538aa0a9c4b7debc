import { failureBody } from '@/core/errors/errorPipeline';

/** What the server said about a failure under one name of its answer. */
export const serverText = (failure: unknown, name: 'error' | 'message'): string => {
  const told = failureBody(failure)?.[name];
  return typeof told === 'string' && told ? told : 'An error occurred';
};
