/** The name under which the person who holds the phone stands in every circle. */
export const YOU = 'you';
export const MIN_MEMBERS = 3;
/** The most people in a circle, its organizer included. */
export const MAX_MEMBERS = 10;
/** The most that is sent at once, in whole dollars. */
export const AMOUNT_CAP = 20;

export type CircleStatus = 'forming' | 'sealed' | 'running' | 'complete';

export interface CircleMember {
  /** No two members of a circle have the same name: seats and sends name members by it. */
  name: string;
  color: string;
  /** 0 to 100 */
  reliability: number;
  misses: number;
}

export interface Circle {
  id: string;
  name: string;
  purposeEmoji: string;
  purposeLabel: string;
  /** What each member sends per turn, in whole dollars. */
  amount: number;
  cadence: 'daily' | 'weekly';
  /** The hour of the day that the organizer chose for the reveals. */
  revealHour: number;
  trustedOnly: boolean;
  organizer: boolean;
  /** In the order in which they joined, the person of this phone first. */
  members: CircleMember[];
  /** Who sits when, by name; empty while members are gathered. */
  order: string[];
  status: CircleStatus;
  /** The present turn, from 0. */
  day: number;
  /** Who has sent in this turn. */
  sent: string[];
  /** The end of this turn's time to send; 0 where there is none. */
  dueAt: number;
  /** The person is late, and still inside the grace time. */
  late: boolean;
  /** When a sealed circle opens its first chair; 0 where there is none. */
  revealAt: number;
  inviteCode: string;
}

export interface CircleStoreState {
  /** The demo that the circles come from. */
  scenario: string;
  /** The newest first. */
  circles: Circle[];
  streak: number;
}
