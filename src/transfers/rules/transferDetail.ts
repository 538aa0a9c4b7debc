import { Big } from 'big.js';
import type { Amount } from '@/core/data/read';
import { formatTime } from '@/core/data/serverTime';
import { capitalizeWords, getFirstWord } from '@/ui/format';
import type { CryptoTransfer, CryptoTransferPreview } from '../data/cryptoTransferRecords';
import { shortened } from './shortened';

/** The record of a transfer, from a list, from its own page, or from its preview. */
export type ShownTransfer = CryptoTransfer & Pick<CryptoTransferPreview, 'transfer_id'>;

export interface DetailLine {
  label: string;
  value: string;
  /** The name and text of the value that the line's button copies. */
  copies?: { what: string; text: string };
  tone?: 'success' | 'error';
}

/**
 * Prefers `transfer_id`, whereas the reference line in `transferLines` prefers `id`; the two
 * differ only for a record that has both.
 */
export const idOfTransfer = (transfer: ShownTransfer | undefined) => transfer?.transfer_id || transfer?.id;

/**
 * USDT is shown to the user as USD; other codes stay as they are, and a missing one becomes an
 * empty text.
 */
const dollars = (currency: string | undefined) => currency?.replace('USDT', 'USD') ?? '';

const isReadable = (amount: Amount | undefined) => amount !== undefined && !Number.isNaN(Number(amount));
/** The amount as received, but never with an exponent, such as 1e-7. */
const plain = (amount: Amount) => (typeof amount === 'number' ? new Big(amount).toFixed() : amount);
/**
 * Missing and unreadable amounts count as 0, so callers can add and round without meeting NaN.
 */
const numberOf = (amount: Amount | undefined) => Number(amount) || 0;

/** The title of a transfer, such as "You sent 12.50 USD". */
export const transferTitle = (transfer: ShownTransfer): string => {
  const { transfer_type, destination_amount, net_amount, destination_currency } = transfer;
  // A destination amount of 0 falls through to the net amount, just as a missing one does.
  const amount = numberOf(destination_amount) || numberOf(net_amount);
  return ['You', getFirstWord(transfer_type), amount.toFixed(2), dollars(destination_currency)]
    .filter(Boolean)
    .join(' ');
};

const receiverOf = ({ to_description, blockchain_address }: ShownTransfer): string => {
  // A description with three dots is taken for a shortened address. The full `blockchain_address`
  // is then shown if there is one, and otherwise the shortened text after all.
  const isShortened = to_description?.includes('...');
  return (!isShortened && to_description) || blockchain_address || to_description || 'N/A';
};

const typeOf = ({ wallet_transfer_type, transfer_type }: ShownTransfer): string => {
  // For an external transfer the raw type is not shown: all but a received transfer read as sent,
  // so "sent withdrawal" becomes "Sent Transfer".
  if (wallet_transfer_type !== 'external') return capitalizeWords(transfer_type) || 'N/A';
  return transfer_type === 'received transfer' ? 'Received Transfer' : 'Sent Transfer';
};

const statusOf = ({ external_status }: ShownTransfer): string => {
  if (external_status === 'needs_confirmation') {
    return 'Please check your inbox for an email to authorize the transaction.';
  }
  return external_status === 'unconfirmed' ? 'EXPIRED' : external_status?.toUpperCase() || 'Unknown';
};

/**
 * The keys are the texts that `statusOf` returns, not the server's codes, so a change of wording
 * there loses the colour here. Other statuses have no tone.
 */
const STATUS_TONES: Record<string, DetailLine['tone']> = { PROCESSED: 'success', EXPIRED: 'error' };

const money = (transfer: ShownTransfer): DetailLine[] => {
  const { net_amount, fees, transfer_type, destination_currency, gross_amount_currency } = transfer;
  const isReceived = transfer_type === 'received transfer';
  const inCurrency = (figure: string) => `${figure} ${dollars(gross_amount_currency)}`.trim();
  // The `!` is needed because `isReadable` rules out undefined without telling the compiler so.
  const net = isReadable(net_amount) ? plain(net_amount!) : '—';
  // The fee is added only for what is sent or converted into USDT: 40 and 0.796 give 40.80. In
  // other cases the total repeats the net amount with its digits as received.
  const isSummed = !isReceived && destination_currency === 'USDT' && isReadable(net_amount);
  const total = isSummed ? (numberOf(net_amount) + numberOf(fees)).toFixed(2) : net;
  return [
    { label: 'Subtotal', value: inCurrency(net) },
    { label: 'Fees', value: inCurrency(isReceived ? '0.00' : numberOf(fees).toFixed(3)) },
    { label: 'Total Amount', value: inCurrency(total) },
  ];
};

/** The facts about a transfer, line by line. */
export const transferLines = (transfer: ShownTransfer): DetailLine[] => {
  const id = transfer.id || transfer.transfer_id || '';
  const source = dollars(transfer.source_currency);
  const destination = dollars(transfer.destination_currency);
  const hash = transfer.blockchain_tx?.networkTxId;
  const status = statusOf(transfer);
  // The order here is the order of the lines. The exchange rate and the hash are left out entirely
  // when they do not apply, while other lines stay with an empty text or "N/A".
  return [
    {
      label: 'Transaction ID/ Reference',
      value: id,
      copies: id ? { what: 'transaction ID', text: id } : undefined,
    },
    { label: 'Source Currency', value: source },
    { label: 'Destination Currency', value: destination },
    ...(transfer.transfer_type === 'convert transfer'
      ? [
          {
            label: 'Exchange Rate',
            value: ` 1 ${source} =   ${transfer.exchange_rate ?? '—'} ${destination}`,
          },
        ]
      : []),
    { label: 'From', value: transfer.from_description ?? '' },
    { label: 'To', value: receiverOf(transfer) },
    ...(hash
      ? [
          {
            label: 'Transaction Hash',
            value: shortened(hash),
            copies: { what: 'transaction hash', text: hash },
          },
        ]
      : []),
    ...money(transfer),
    { label: 'Transaction Type', value: typeOf(transfer) },
    { label: 'Date', value: formatTime(transfer.created_at, 'DD MMM, YYYY, HH:mm A') || 'N/A' },
    { label: 'Status', value: status, tone: STATUS_TONES[status] },
  ];
};

/** Whether the e-mail that confirms a transfer can be sent again. */
export const canResend = ({ external_status }: ShownTransfer) =>
  !['completed', 'pending', 'unconfirmed'].includes(external_status ?? '');
