import { AMOUNT_CAP, type Circle, MIN_MEMBERS } from '../data/circleRecords';
import { FIRST_REVEAL_MS, SAMPLE_FRIENDS, YOUR_SEAT } from '../data/demoCircles';
import { shuffled } from './shuffled';

export const AMOUNT_OPTIONS = [1, 2, 5, 10, 20].filter((amount) => amount <= AMOUNT_CAP);
export const REVEAL_HOURS = [17, 18, 19, 20, 21];
/** The most characters of a circle's name, and of what its pot is for. */
export const LONGEST_TEXT = 40;

/** What the person decides about a new circle. */
export interface CircleDraft {
  name: string;
  purposeEmoji?: string;
  purposeLabel: string;
  amount: number;
  cadence: Circle['cadence'];
  revealHour: number;
  trustedOnly: boolean;
  /** How many of the sample friends have joined. */
  invited: number;
}

export const EMPTY_DRAFT: CircleDraft = {
  name: '',
  purposeLabel: '',
  amount: 5,
  cadence: 'daily',
  revealHour: 19,
  trustedOnly: false,
  invited: 0,
};

export const membersOf = ({ invited }: CircleDraft) => [YOUR_SEAT, ...SAMPLE_FRIENDS.slice(0, invited)];

/** What is still missing before the circle can be sealed. */
export const blockerOf = (draft: CircleDraft): string | undefined => {
  const count = membersOf(draft).length;
  if (!draft.name.trim()) return 'Name your circle';
  if (!draft.purposeEmoji || !draft.purposeLabel.trim()) return 'Add what the pot is for';
  if (count < MIN_MEMBERS) return `Waiting for friends (${count} of ${MIN_MEMBERS} minimum)`;
  return undefined;
};

/** The circle that comes of a draft, its seats in an order that nobody knows. */
export const sealedCircle = (draft: CircleDraft): Omit<Circle, 'id' | 'inviteCode'> => {
  const { name, purposeEmoji = '', purposeLabel, amount, cadence, revealHour, trustedOnly } = draft;
  const members = membersOf(draft);
  return {
    name: name.trim(),
    purposeEmoji,
    purposeLabel: purposeLabel.trim(),
    amount,
    cadence,
    revealHour,
    trustedOnly,
    organizer: true,
    members,
    order: shuffled(members.map((member) => member.name)),
    status: 'sealed',
    day: 0,
    sent: [],
    dueAt: 0,
    late: false,
    revealAt: Date.now() + FIRST_REVEAL_MS,
  };
};

export const hourLabel = (hour: number) => `${hour > 12 ? hour - 12 : hour}${hour >= 12 ? 'pm' : 'am'}`;

const hexGroup = () =>
  Math.floor(Math.random() * 65535)
    .toString(16)
    .padStart(4, '0');

export const sealCode = () => [hexGroup(), hexGroup(), hexGroup()].join(' ');
