import dayjs from 'dayjs';
import { shortened } from '@/transfers/rules/shortened';
import { formatCurrency } from '@/ui/format';
import type { ListedTransfer } from '../data/TransactionRepository';

const STATUS_COLORS = new Map([
  ['pending', '#ECC94B'],
  ['completed', '#48BB78'],
  ['unconfirmed', '#F56565'],
  ['needs_confirmation', '#ED8936'],
]);

export const statusLook = (status: string | undefined): { text: string; color?: string } => {
  if (!status) return { text: 'Unknown' };
  const text = status === 'unconfirmed' ? 'Expired' : status.charAt(0).toUpperCase() + status.slice(1);
  return { text, color: STATUS_COLORS.get(status) };
};

/** A date in the phone's own way of writing. */
export const localDate = (createdAt: string | undefined) => {
  const date = dayjs(createdAt || null);
  return date.isValid() ? date.toDate().toLocaleDateString() : '';
};

export const cardAmount = ({ net_amount, destination_currency }: ListedTransfer) =>
  `${Number.isNaN(net_amount) ? '—' : formatCurrency(net_amount)} ${destination_currency ?? ''}`.trim();

/** The receiver's name, or else the ends of the address. A name with "..." is a shortened address itself. */
export const counterparty = ({ to_description, blockchain_address }: ListedTransfer): string => {
  const name = to_description?.trim();
  if (name && !name.includes('...')) return name;
  const address = blockchain_address?.trim();
  return address ? shortened(address) : name || 'N/A';
};
