/*
 * Picks the chip by the first check that fits, so the order of the checks is their precedence.
 */
import { type Circle, MIN_MEMBERS } from '../data/circleRecords';
import { youAreChair, youSent } from './circleRules';

type Chip = [text: string, tone: 'mute' | 'gold' | 'green' | 'red' | 'orange'];

/** How a circle stands for the person, in a word or two. */
export const statusChip = (circle: Circle): Chip => {
  if (circle.status === 'forming') return [`${circle.members.length} of ${MIN_MEMBERS}`, 'mute'];
  if (circle.status === 'sealed') return ['Sealed', 'gold'];
  if (circle.status === 'complete') return ['Complete', 'green'];
  if (circle.late && !youSent(circle)) return ['Late', 'red'];
  // Stands before the last line, so the chair sees neither "Sent" nor "Send today".
  if (youAreChair(circle)) return ['Your chair', 'gold'];
  return youSent(circle) ? ['Sent', 'green'] : ['Send today', 'orange'];
};
