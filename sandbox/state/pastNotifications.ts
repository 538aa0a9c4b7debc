import type { UserNotification } from '@/core/push/NotificationRepository';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { transfersOf } from './cryptoTransfers';
import { notify } from './notifications';
import type { Person } from './person';

const UNREAD = 4;

const aboutTransfer = (transfer: CryptoTransfer): Partial<UserNotification> => {
  const { id, transfer_type, external_status, from_description, to_description } = transfer;
  const currency = transfer.source_currency === 'USDT' ? 'USD' : transfer.source_currency;
  const sum = `${Number(transfer.gross_amount).toFixed(2)} ${currency}`;
  const tell = (event: string, title: string, message: string) => ({
    type: `CryptoTransfers::${event}`,
    params: { title, message, resource_id: id },
  });
  if (external_status === 'unconfirmed') {
    return tell('Expired', 'Transfer failed', `Your transfer of ${sum} was not confirmed in time.`);
  }
  if (transfer_type === 'received transfer') {
    return tell('Received', 'Money received', `${from_description} sent you a transaction for ${sum}`);
  }
  return transfer_type === 'convert transfer'
    ? tell('Converted', 'Conversion completed', `${sum} went into your other wallet.`)
    : tell('Sent', 'Transfer completed', `${sum} went to ${to_description}.`);
};

const OTHERS: Partial<UserNotification>[] = [
  {
    type: 'TradeStatusNotifier::Paid',
    params: { title: 'Trade paid', message: 'The buyer has marked the trade as paid.', resource_id: 8101 },
  },
  { type: 'Cards::Approved', params: { body: 'Your virtual card is ready to use.' } },
  { type: 'Verifications::Accepted' },
  { type: 'TradeChatUnreadNotifier', params: { title: 'New message in your trade', resource_id: 8101 } },
  {
    type: 'P2pTrades::Cancelled',
    params: {
      title: 'Trade cancelled',
      body: 'The time to pay has run out.',
      slug: 'trade_cancelled',
      resource_id: 8099,
    },
  },
];

/** Adds a person's notifications from before the start: one for each transfer, and other news in between. */
export const tellOfPast = (person: Person) => {
  const news = transfersOf(person).flatMap((transfer, place) => {
    const { created_at } = transfer;
    const other = place % 3 === 1 ? OTHERS[Math.floor(place / 3) % OTHERS.length] : undefined;
    return [aboutTransfer(transfer), ...(other ? [other] : [])].map((item) => ({ ...item, created_at }));
  });
  for (const [place, item] of [...news.entries()].reverse()) {
    notify(person, { ...item, read_at: place < UNREAD ? undefined : item.created_at });
  }
};
