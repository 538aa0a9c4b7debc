import { HttpFailure } from '@/core/http/HttpFailure';
import { isSensitiveCall } from '@/core/http/sensitiveCalls';
import { getErrorPipeline } from './errorPipeline';

/** What a log may hold of a failure: of a sensitive call its state, and none of the server's words. */
export const loggedFailure = (failure: unknown, isSensitive = false) => {
  const { code, message, status, original } = getErrorPipeline().normalize(failure);
  const isHidden = original instanceof HttpFailure && (isSensitive || isSensitiveCall(original.config?.url));
  return { code, message: isHidden ? original.message : message, status };
};
