/*
 * Checks what the three steps of the identity check show for each status of the verification.
 */
import { getStepStatus } from './kycSteps';

// "pending" is stage 2, so step 1 is completed and step 2 current. An unknown word such as
// "constructor" counts as stage 0.
test.each([
  [false, 'accepted', ['current', 'locked', 'locked']],
  [true, '', ['completed', 'upcoming', 'upcoming']],
  [true, 'constructor', ['completed', 'upcoming', 'upcoming']],
  [true, 'started', ['completed', 'current', 'upcoming']],
  [true, 'pending', ['completed', 'completed', 'current']],
  [true, 'denied', ['completed', 'completed', 'completed']],
  [true, 'accepted', ['completed', 'completed', 'completed']],
])('details done: %s, status "%s"', (isDetailsDone, status, states) => {
  expect([0, 1, 2].map((place) => getStepStatus(place, isDetailsDone, status))).toEqual(states);
});
