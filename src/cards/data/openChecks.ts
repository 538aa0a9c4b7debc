import { requiredText } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';
import type { Id } from './cardRecords';

const kept = storedList('cards.open-checks', ({ requestId }) => ({ requestId: requiredText(requestId) }));

const allBut = (requestId: Id, all: { requestId: string }[]) =>
  all.filter((check) => check.requestId !== String(requestId));

/**
 * The applications for a virtual card that have to pass the issuer's identity check before the terms. The
 * verdict may take longer than the app stays open. An application belongs to one person, so nobody else is led by it.
 */
export const openChecks = {
  note: (requestId: Id) =>
    kept.change((all) => [...allBut(requestId, all), { requestId: String(requestId) }]),
  /** Once the terms are accepted the issuer makes the card, and nothing is left for the person to do. */
  end: (requestId: Id) => kept.change((all) => allBut(requestId, all)),
  has: async (requestId: Id): Promise<boolean> =>
    (await kept.all()).some((check) => check.requestId === String(requestId)),
};
