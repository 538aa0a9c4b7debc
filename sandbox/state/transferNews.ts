/*
 * Turns a crypto transfer into a notification's type and params, choosing the wording first by
 * confirmation status, then by transfer type, with one formatted sum shared by all the messages.
 */
import type { UserNotification } from '@/core/push/NotificationRepository';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';

/** What moved, as the home shows it. */
const sumOf = ({ net_amount, gross_amount_currency = '' }: CryptoTransfer) => {
  // Pads to two decimals, rounds past eight and leaves out thousands separators, so "1234.5"
  // becomes "1234.50".
  const amount = Number(net_amount).toLocaleString('en-US', {
    minimumFractionDigits: 2,
    maximumFractionDigits: 8,
    useGrouping: false,
  });
  return `${amount} ${gross_amount_currency.replace('USDT', 'USD')}`;
};

/** What the owner of a wallet is told about one of its transfers. */
export const newsOfTransfer = (transfer: CryptoTransfer): Partial<UserNotification> => {
  const { id, transfer_type, external_status, from_description, to_description } = transfer;
  const sum = sumOf(transfer);
  const tell = (event: string, title: string, message: string) => ({
    type: `CryptoTransfers::${event}`,
    params: { title, message, resource_id: id },
  });
  // Must come before the type checks, or an unconfirmed incoming transfer would be announced as
  // money received.
  if (external_status === 'unconfirmed') {
    return tell('Expired', 'Transfer failed', `Your transfer of ${sum} was not confirmed in time.`);
  }
  if (transfer_type === 'received transfer') {
    return tell('Received', 'Money received', `${from_description} sent you a transaction for ${sum}`);
  }
  if (transfer_type === 'convert transfer') {
    return tell('Converted', 'Conversion completed', `${sum} came into your wallet.`);
  }
  // Every remaining type counts as sent; any status but "pending", even a missing one, reads as
  // completed.
  return external_status === 'pending'
    ? tell('Sent', 'Transfer confirmed', `${sum} is on its way to ${to_description}.`)
    : tell('Sent', 'Transfer completed', `${sum} went to ${to_description}.`);
};
