import type { AgentWaveStatus, SpinDraw } from '@/agent/core/data/records/agents';
import { toAmount } from '@/agent/core/rules/numbers';
import { failureBody, getErrorPipeline, messageText, refusalWords } from '@/core/errors/errorPipeline';

export const SPIN_SEGMENTS = 24;
export const SEGMENT_ANGLE = 360 / SPIN_SEGMENTS;

export const FALLBACK_WHEEL_NAMES = [
  ...['Agent-Nova', 'Agent-Orbit', 'Agent-Lyra', 'Agent-Vega'],
  ...['Agent-Echo', 'Agent-Zen', 'Agent-Iris', 'Agent-Sol'],
];

type Random = () => number;

export const shortLabel = (name: string | undefined): string => (name ?? '').replace(/^agent-/i, '');

const shuffled = (names: readonly string[], random: Random): string[] => {
  const order = [...names];
  for (let last = order.length - 1; last > 0; last -= 1) {
    const other = Math.floor(random() * (last + 1));
    [order[last], order[other]] = [order[other]!, order[last]!];
  }
  return order;
};

const labelsFrom = (names: readonly string[], count: number) =>
  Array.from({ length: count }, (_, place) => names[place % names.length]!);

/** The names around the wheel, from the top clockwise. */
export const seedWheel = (names: readonly string[], random: Random = Math.random): string[] =>
  labelsFrom(names.length > 0 ? shuffled(names, random) : FALLBACK_WHEEL_NAMES, SPIN_SEGMENTS);

/** A wheel with the drawn name on a given segment, and on no other. */
export const placeWinner = (
  names: readonly string[],
  winner: string,
  index: number,
  random: Random = Math.random,
): string[] => {
  const pool = names.length > 0 ? names : FALLBACK_WHEEL_NAMES;
  const others = shuffled(
    pool.filter((name) => name !== winner),
    random,
  );
  const labels = labelsFrom(others.length > 0 ? others : FALLBACK_WHEEL_NAMES, SPIN_SEGMENTS - 1);
  return [...labels.slice(0, index), winner, ...labels.slice(index)];
};

/** The angle at which the wheel stops, turned on from its present one, with a segment under the pointer. */
export const landingRotation = (current: number, index: number, turns = 4): number =>
  (Math.ceil(current / 360) + turns) * 360 + ((360 - index * SEGMENT_ANGLE) % 360);

/** The money in a drawn wallet, in dollars. */
export const spinBounty = (draw: SpinDraw | undefined): number => toAmount(draw?.bountyAmountUsdc);

export type SpinFailure = { kind: 'no-spins' } | { kind: 'no-respins' } | { kind: 'error'; message: string };

export const spinFailure = (failure: unknown, fallback: string): SpinFailure => {
  const { status } = getErrorPipeline().normalize(failure);
  if (status === 403) return { kind: 'no-spins' };
  if (status === 409) return { kind: 'no-respins' };
  return {
    kind: 'error',
    message: messageText(failureBody(failure)?.message) ?? refusalWords(failure) ?? fallback,
  };
};

/** How many of the free wallets have been given out; nothing if that is unknown. */
export const freeWalletProgress = (wave: AgentWaveStatus | null | undefined) => {
  const { raffleClaimed: claimed, raffleTotal: total } = wave ?? {};
  if (claimed === undefined || total === undefined || total <= 0) return undefined;
  return { claimed, total, pct: Math.min(100, Math.round((claimed / total) * 100)) };
};
