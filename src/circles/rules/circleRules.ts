import { type Circle, type CircleMember, YOU } from '../data/circleRecords';
import { YOUR_SEAT } from '../data/demoCircles';

export const memberOf = ({ members }: Circle, name: string | undefined): CircleMember =>
  members.find((member) => member.name === name) ?? YOUR_SEAT;

/** Who gets the pot of this turn; nobody unless the circle runs. */
export const chairOf = (circle: Circle): CircleMember | undefined =>
  circle.status === 'running' ? memberOf(circle, circle.order[circle.day]) : undefined;

/** What the chair gets in one turn. */
export const potOf = ({ amount, members }: Circle) => amount * (members.length - 1);

export const youAreChair = (circle: Circle) => chairOf(circle)?.name === YOU;

export const youSent = ({ sent }: Circle) => sent.includes(YOU);

export const cadenceLabel = ({ cadence }: Circle) => (cadence === 'daily' ? 'daily' : 'weekly');

/** A circle that was closed meanwhile gives way to the newest one. */
export const circleWith = (circles: Circle[], id: string): Circle | undefined =>
  circles.find((circle) => circle.id === id) ?? circles[0];

export const handleOf = (name: string) => (name === YOU ? 'You' : `@${name}`);

/** What a share of a running circle says. */
export const chairCaption = (circle: Circle, chair: CircleMember) =>
  `Tonight's chair: @${chair.name}, $${potOf(circle)} ${circle.purposeLabel} pot`;

export const severalOf = (count: number, word: string) => `${count} ${word}${count > 1 ? 's' : ''}`;

export const missedDays = (misses: number) => severalOf(misses, 'missed day');
