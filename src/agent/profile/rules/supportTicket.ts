import { formatDecimals } from '@/agent/core/rules/numbers';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { type Mistakes, mistakesOf } from '@/ui/mistakes';
import { SupportError } from '../data/SupportError';
import { type ChatUnavailableReason, cleanMessage, MAX_MESSAGE } from './supportChat';

export const MAX_EMAIL = 254;

export const emailError = (text: string): string | null => {
  const address = text.trim();
  if (!address) return 'Enter your email.';
  return address.length > MAX_EMAIL || !/^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(address)
    ? "Doesn't look like an email address."
    : null;
};

export interface Ticket {
  email: string;
  message: string;
}

/** The places of a mistake; one that belongs to no field stands at the end of the form. */
export type TicketPlace = keyof Ticket | 'form';

export const findProblems = ({ email, message }: Ticket) =>
  mistakesOf({
    email: emailError(email) ?? undefined,
    message: !cleanMessage(message) && 'Tell us what you need help with.',
  });

const CHAT_OFFLINE = "Live chat is offline right now. Send us an email and we'll get back to you.";

/** The notes that tell why the form has opened in place of the chat. */
export const UNAVAILABLE_NOTES: Record<ChatUnavailableReason, string> = {
  'not-configured': CHAT_OFFLINE,
  rejected: CHAT_OFFLINE,
  offline: CHAT_OFFLINE,
  'no-session': "Your session has expired, so live chat isn't available. Send us an email instead.",
};

export const messageCounter = (message: string) =>
  [message.length, MAX_MESSAGE].map((count) => formatDecimals(count, 0)).join('/');

const UNREACHED = "We couldn't reach support. Check your connection and try again.";
const MAY_BE_SENT =
  'We got no answer, so your message may have been sent. Please check your email before sending again.';

/** The mistakes that a refusal names, by their places on the form. */
export const problemsOf = (failure: unknown): Mistakes<TicketPlace> => {
  if (isPendingFailure(failure)) return { form: MAY_BE_SENT };
  const { errors, message } = failure instanceof SupportError ? failure : {};
  const first = errors?.[0];
  const words = first?.message || message || UNREACHED;
  switch (first?.path?.[0]) {
    case 'userEmail':
      return { email: words };
    case 'userMessage':
      return { message: words };
    default:
      return { form: words };
  }
};
