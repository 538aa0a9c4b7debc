import { failureBody, refusalWords } from '@/core/errors/errorPipeline';

/** The text that the server's answer to a failed request has under one name; with a 200, under any name. */
export const serverText = (failure: unknown, name: 'error' | 'message'): string | undefined => {
  const told = [failureBody(failure)?.[name]].flat();
  const texts = told.filter((text) => typeof text === 'string' && text.trim() !== '');
  return texts.join('. ') || refusalWords(failure);
};

export const UNKNOWN_TROUBLE = 'An error occurred';
