import { requiredText } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';
import type { Id } from './cardRecords';

interface OpenCheck {
  requestId: string;
  /** Whether the terms were accepted: then the issuer makes the card, and nothing is left for the person to do. */
  hasEnded: boolean;
}

const kept = storedList('cards.open-checks', ({ requestId, hasEnded }): OpenCheck => ({
  requestId: requiredText(requestId),
  hasEnded: hasEnded === true,
}));

const keep = (requestId: Id, hasEnded: boolean) =>
  kept.change((all) => {
    const id = String(requestId);
    const known = all.find((check) => check.requestId === id);
    const others = all.filter((check) => check !== known);
    return [...others, { requestId: id, hasEnded: hasEnded || Boolean(known?.hasEnded) }];
  });

/**
 * The applications for a virtual card that have to pass the issuer's identity check before the terms. The
 * verdict may take longer than the app stays open. An application belongs to one person, so nobody else is led by
 * it.
 */
export const openChecks = {
  note: (requestId: Id) => keep(requestId, false),
  end: (requestId: Id) => keep(requestId, true),
  has: async (requestId: Id): Promise<boolean> =>
    (await kept.all()).some((check) => check.requestId === String(requestId) && !check.hasEnded),
};
