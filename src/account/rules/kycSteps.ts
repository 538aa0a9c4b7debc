export type StepState = 'completed' | 'current' | 'upcoming' | 'locked';

const STAGES = ['none', 'started', 'pending', 'denied', 'accepted'];

/** Where a step of the identity check stands; `status` is that of the verification record in lower case. */
export const getStepStatus = (place: number, isDetailsDone: boolean, status: string): StepState => {
  if (!isDetailsDone) return place === 0 ? 'current' : 'locked';
  if (place === 0) return 'completed';
  const stage = Math.max(0, STAGES.indexOf(status));
  if (place < stage) return 'completed';
  return place === stage ? 'current' : 'upcoming';
};
