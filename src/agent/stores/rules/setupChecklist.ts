import type { AgentStore } from '../data/records';

export interface SetupCounts {
  integrations: number;
  /** The number of members, the owner included. */
  members: number;
  invoices: number;
}

export interface ChecklistStep {
  key: 'setup' | 'int' | 'team' | 'inv';
  title: string;
  body: string;
  /** Whether the owner may skip the step. */
  optional: boolean;
  done: boolean;
  skipped: boolean;
  /** Whether this is the first step that is neither done nor skipped. */
  primary: boolean;
}

type SetupFields = Pick<AgentStore, 'logoUrl' | 'supportEmail' | 'defaultCurrency' | 'onboardingSkipped'>;

/** The steps to set up a new store, in the best order. */
export const checklistSteps = (store: SetupFields, counts: SetupCounts): ChecklistStep[] => {
  const steps = [
    {
      key: 'setup',
      title: 'Store setup',
      body: 'Logo, contact details, and currency',
      optional: false,
      done: Boolean(store.logoUrl && store.supportEmail && store.defaultCurrency),
    },
    {
      key: 'int',
      title: 'Add a Pay Button',
      body: 'Create a link you can share to start taking payments',
      optional: false,
      done: counts.integrations > 0,
    },
    {
      key: 'team',
      title: 'Add your team',
      body: 'Invite people to help run this store',
      optional: true,
      done: counts.members > 1,
    },
    {
      key: 'inv',
      title: 'Send an invoice',
      body: 'Bill a customer directly',
      optional: true,
      done: counts.invoices > 0,
    },
  ] as const;
  const isSkipped = (key: string) => store.onboardingSkipped.includes(key);
  const first = steps.find(({ key, done }) => !done && !isSkipped(key));
  return steps.map((step) => ({ ...step, skipped: isSkipped(step.key), primary: step === first }));
};

/** How many steps are done or skipped. */
export const checklistProgress = (steps: ChecklistStep[]) =>
  steps.filter(({ done, skipped }) => done || skipped).length;

/** Adds or removes a step; the list keeps the order in which steps were skipped. */
export const toggleSkip = (list: string[], key: string, skip: boolean): string[] => {
  if (!skip) return list.filter((entry) => entry !== key);
  return list.includes(key) ? list : [...list, key];
};
