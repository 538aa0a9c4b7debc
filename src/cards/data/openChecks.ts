import { requiredText, type Id } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';

/** How far an applicant has come, as far as this phone knows: to the check, past it, and past the terms. */
const STAGES = ['check', 'terms', 'card'] as const;

type Stage = (typeof STAGES)[number];

const kept = storedList('cards.open-checks', ({ requestId, stage }) => ({
  requestId: requiredText(requestId),
  stage: STAGES.find((known) => known === stage) ?? 'check',
}));

/**
 * The applications for a virtual card that have to pass the issuer's identity check before the terms. The
 * verdict may take longer than the app stays open. An application belongs to one person, so nobody else is led by
 * it.
 */
export const openChecks = {
  /** Notes a stage; nobody falls back to an earlier one. */
  note: (requestId: Id, stage: Stage) =>
    kept.change((all) => {
      const isMeant = (check: { requestId: string }) => check.requestId === String(requestId);
      const reached = all.find(isMeant)?.stage ?? stage;
      const latest = STAGES.indexOf(reached) > STAGES.indexOf(stage) ? reached : stage;
      return [...all.filter((check) => !isMeant(check)), { requestId: String(requestId), stage: latest }];
    }),
  stageOf: async (requestId: Id): Promise<Stage | undefined> =>
    (await kept.all()).find((check) => check.requestId === String(requestId))?.stage,
};
