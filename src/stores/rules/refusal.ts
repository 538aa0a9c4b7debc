import { text } from '@/core/data/read';
import { failureBody } from '@/core/errors/errorPipeline';

/** What the server says of a refusal. */
export const refusalIn = (failure: unknown): string | undefined =>
  text(failureBody(failure)?.error) || undefined;
