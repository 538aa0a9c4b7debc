import { webAddress } from '@/platform/webAddress';
import type { PaymentInstructions, PaymentOrder } from '../data/records/payments';

/** The time between two reads of an order, and the number of reads: three minutes in all. */
export const POLL_INTERVAL_MS = 4000;
export const POLL_MAX_TRIES = 45;

export type OrderOutcome = 'settled' | 'failed' | 'pending';

const FAILED = ['failed', 'cancelled', 'expired'];

export const orderOutcome = (status: string | undefined): OrderOutcome => {
  const state = (status ?? '').toLowerCase();
  if (state === 'settled') return 'settled';
  return FAILED.includes(state) ? 'failed' : 'pending';
};

/** The partner's page on which an order is paid. */
export const orderRedirectUrl = ({
  redirectUrl,
  paymentInstructions,
}: Pick<PaymentOrder, 'redirectUrl' | 'paymentInstructions'>): string | undefined =>
  webAddress(redirectUrl) ??
  webAddress(paymentInstructions?.interactiveUrl) ??
  webAddress(paymentInstructions?.url);

export const PLACED_ALREADY =
  'This deposit was placed already. Look for it in Activity before you start another one.';
const SOMETHING_WRONG = 'Something went wrong. Please try again.';

/** Whether a partner refuses an order because its idempotency key was used before. */
export const isKeyUsedUp = (text: string | undefined) =>
  /sequenceid|already used|duplicate/i.test(text ?? '');

/** The partner's reason for a failure, in words for the person. */
export const friendlyDepositError = (text: string | undefined): string => {
  const told = (text ?? '').trim();
  if (!told) return SOMETHING_WRONG;
  if (/circuit|unreachable|temporarily unavailable|\b503\b|try again later/i.test(told)) {
    return 'This payment service is busy right now. Please try again in a moment.';
  }
  if (isKeyUsedUp(told)) return PLACED_ALREADY;
  return told.replace(/yellow\s*card/gi, 'the payment service').trim() || SOMETHING_WRONG;
};

const LABELS = new Map([
  ['cvu', 'CVU'],
  ['cbu', 'CBU'],
  ['cuit', 'CUIT'],
  ['cpf', 'CPF'],
  ['cnpj', 'CNPJ'],
  ['chavepix', 'Pix key'],
  ['pixcopiaecola', 'Pix code'],
]);

export const humanizeKey = (key: string): string =>
  LABELS.get(key.toLowerCase()) ??
  key
    .replace(/[_-]+/g, ' ')
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/(^|\s)(\S)/g, (_match, space: string, letter: string) => space + letter.toUpperCase());

export interface InstructionRow {
  key: string;
  label: string;
  value: string;
}

/**
 * The members of payment instructions, in small letters, that get no row: the screen shows them elsewhere, or
 * not at all.
 */
const NO_ROWS = [
  'interactiveurl',
  'url',
  'redirecturl',
  'type',
  'id',
  'status',
  'amounttopay',
  'currency',
  'expiresat',
];

/** The rows that tell how to pay an order. */
export const instructionRows = (instructions: PaymentInstructions | undefined): InstructionRow[] =>
  Object.entries(instructions ?? {})
    .filter(([key, value]) => !NO_ROWS.includes(key.toLowerCase()) && value !== '' && value !== undefined)
    .filter(([, value]) => value !== null && typeof value !== 'object')
    .map(([key, value]) => ({ key, label: humanizeKey(key), value: String(value) }));

export const hasBankDetails = (instructions: PaymentInstructions | undefined): boolean =>
  Boolean(instructions?.accountNumber || instructions?.bankName || instructions?.accountName);

const LOCAL_ACCOUNTS = ['cvu', 'cbu', 'chavepix', 'pixcopiaecola'];

/** Whether the instructions name an account in the way of a country that knows no bank and account number. */
export const hasLocalAccount = (instructions: PaymentInstructions | undefined): boolean =>
  instructionRows(instructions).some(({ key }) => LOCAL_ACCOUNTS.includes(key.toLowerCase()));

/**
 * An order with the latest instructions for paying it. A partner may name its account only after a while; an
 * account that was shown stays, since the person may be paying to it.
 */
export const payableOrder = (placed: PaymentOrder, latest: PaymentOrder | undefined): PaymentOrder => {
  const isLater = hasBankDetails(latest?.paymentInstructions) && !hasBankDetails(placed.paymentInstructions);
  return latest && isLater ? latest : placed;
};

export type PaymentView = 'provisioning' | 'bank' | 'redirect' | 'instructions' | 'processing';

/** The kind of view that leads the person through the payment of an order. */
export const paymentView = (
  order: Pick<PaymentOrder, 'status' | 'substatus' | 'redirectUrl' | 'paymentInstructions'>,
): PaymentView => {
  const { status, substatus, paymentInstructions } = order;
  if (status === 'awaiting_user' && substatus === 'account_provisioning') return 'provisioning';
  if (hasBankDetails(paymentInstructions)) return 'bank';
  if (orderRedirectUrl(order)) return 'redirect';
  const hasAmount = Number(paymentInstructions?.amountToPay ?? 0) !== 0;
  return hasAmount || instructionRows(paymentInstructions).length > 0 ? 'instructions' : 'processing';
};

export const formatCountdown = (remainingMs: number): string => {
  if (remainingMs <= 0) return 'Expired';
  const seconds = Math.floor(remainingMs / 1000);
  const minutes = Math.floor(seconds / 60);
  if (minutes >= 60) return `${Math.floor(minutes / 60)}h ${minutes % 60}m`;
  return `${minutes}:${String(seconds % 60).padStart(2, '0')}`;
};
