import type { Amount } from '@/core/data/read';
import type { CardRequest } from '../data/cardRecords';

type Requests = readonly CardRequest[] | undefined;

/** The first request whose card can be used, whatever became of the request itself. */
export const activeCardOf = (requests: Requests) =>
  requests?.find(({ card_detail }) => card_detail?.status === 'active');

/** The first request whose card has been delivered and waits for its activation. */
export const cardToActivate = (requests: Requests) =>
  requests?.find(({ can_activate_card }) => can_activate_card === true);

/** Stands in the place of a balance that could not be read. */
export const UNKNOWN = '—';

/**
 * The balance on the Cards tab, where that of a virtual card is the issuer's. Undefined are requests, and a balance
 * of the issuer, that could not be read.
 */
export const tabBalance = (requests: Requests, issuerBalance: Amount | null | undefined) => {
  const card = activeCardOf(requests);
  const isIssuers = card?.card_type === 'virtual';
  if (!requests || (isIssuers && issuerBalance === undefined)) return UNKNOWN;
  return `$${Number((isIssuers ? issuerBalance : card?.card_detail?.balance) ?? 0).toFixed(2)}`;
};
