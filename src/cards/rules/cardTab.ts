import type { Amount } from '@/core/data/read';
import type { CardRequest } from '../data/cardRecords';

type Requests = readonly CardRequest[] | undefined;

/** The first request whose card can be used, whatever became of the request itself. */
export const activeCardOf = (requests: Requests) =>
  requests?.find(({ card_detail }) => card_detail?.status === 'active');

/** The first request whose card has been delivered and waits for its activation. */
export const cardToActivate = (requests: Requests) =>
  requests?.find(({ can_activate_card }) => can_activate_card === true);

/** The balance on the Cards tab, where that of a virtual card is the issuer's. */
export const tabBalance = (card: CardRequest | undefined, issuerBalance: Amount | null | undefined) => {
  const balance = card?.card_type === 'virtual' ? issuerBalance : card?.card_detail?.balance;
  return `$${Number(balance ?? 0).toFixed(2)}`;
};
