import { cardRequestsOf, tellOfDelivery } from './cards';
import { transfersOf } from './cryptoTransfers';
import { notificationsOf, notify } from './notifications';
import type { Person } from './person';
import { newsOfTransfer } from './transferNews';

const UNREAD = 4;

/**
 * Adds what a person was told before the start, each from the record that it is about. News of trades came with
 * the trades. Only the newest are unread.
 */
export const tellOfPast = (person: Person) => {
  for (const transfer of transfersOf(person)) {
    notify(person, { ...newsOfTransfer(transfer), created_at: transfer.created_at });
  }
  for (const request of cardRequestsOf(person)) {
    if (request.can_activate_card) tellOfDelivery(person);
  }
  for (const item of notificationsOf(person).list.slice(UNREAD)) item.read_at = item.created_at;
};
