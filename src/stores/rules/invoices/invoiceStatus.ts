import { theme } from '@/core/theme/theme';

interface Choice {
  label: string;
  value: string;
}

/** The states that can be chosen. The server knows "settled" in small letters only. */
export const STATUS_CHOICES: Choice[] = [
  { label: 'New', value: 'New' },
  { label: 'Expired', value: 'Expired' },
  { label: 'Settled', value: 'settled' },
  { label: 'Processing', value: 'Processing' },
  { label: 'Invalid', value: 'Invalid' },
];

export const ADDITIONAL_STATUS_CHOICES: Choice[] = [
  { label: 'None', value: 'None' },
  { label: 'Marked', value: 'Marked' },
  { label: 'Paid Partial', value: 'PaidPartial' },
  { label: 'Paid Over', value: 'PaidOver' },
  { label: 'Paid Late', value: 'PaidLate' },
];

const { primary, success, warning, error } = theme.colors;

const STATUS_COLORS = new Map<string | undefined, string>([
  ['new', primary],
  ['settled', success],
  ['processing', warning],
  ['invalid', error],
  ['expired', warning],
]);

/** The colour for the state of an invoice or a refund. */
export const getStatusColor = (status?: string): string =>
  STATUS_COLORS.get(status?.toLowerCase()) ?? primary;
