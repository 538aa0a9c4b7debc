import { messageText } from '@/core/errors/errorPipeline';
import { messageOf, statusOf } from '@/core/errors/failureFacts';

/** Told while the app looks for what a request without an answer may have done. */
export const STILL_LOOKING = "We got no answer yet, so we're checking whether it went through.";

/** Told in place of a form that would open as it was before. */
export const STILL_SAVING = 'Your last changes are still being saved.';

const SOMETHING = 'Something went wrong. Try again.';

/** The text of a server's message, which may be one text or a list of them. */
export const errorMessage = (value: unknown, fallback = SOMETHING): string => messageText(value) ?? fallback;

/** Said of nothing but a code; that something is "required" is also said of the owner. */
const DEAD_CODE = /locked|expired|do not match|no longer valid|request a new/i;

/** Whether the same code may be typed again, or a new one has to be sent. */
export const classifyOtpError = (message = ''): 'restart' | 'retry' =>
  DEAD_CODE.test(message) || /required/i.test(message) ? 'restart' : 'retry';

/** Why a withdrawal could not be started or confirmed. */
export const withdrawError = (failure: unknown): string => {
  const [status, message] = [statusOf(failure), messageOf(failure)];
  if (status === 429) return 'Too many attempts. Please wait a bit and try again.';
  // A refusal that is not about the code is about the person.
  if (status === 403 && !/otp|code/i.test(message) && !DEAD_CODE.test(message))
    return 'Only the store owner can withdraw funds.';
  return message || "We couldn't complete the withdrawal. Try again.";
};
