import type { SpinCredits, SpinDraw } from '@/agent/core/data/records/agents';
import { ledgerOf, openWallet } from './ledger';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { tokenBySymbol } from './tokens';

type Spin = NonNullable<SpinCredits['nextSpin']>;

/** A free agent, and the dollars in its wallet. */
interface FreeAgent {
  name: string;
  bounty: number;
}

interface SpinsOfPerson {
  /** The unused spins, the next one first. Each came with an agent that was bought. */
  waiting: Spin[];
  /** The agents that the wheel will draw next, if a test has set them. */
  planned: FreeAgent[];
  draw?: FreeAgent & { respinsLeft: number; keepsItself: NodeJS.Timeout };
}

const RESPINS = 2;
const KEEPS_ITSELF_AFTER_MS = 3 * 60_000;
const BOUNTIES = [0, 5, 0, 0, 12.5, 0, 0, 25];

const FIRST = ['Amber', 'Birch', 'Cedar', 'Clover', 'Coral', 'Fern', 'Hazel', 'Indigo', 'Maple', 'Opal'];
const SECOND = ['Bay', 'Brook', 'Dale', 'Field', 'Glen', 'Grove', 'Hill', 'Moor', 'Ridge', 'Vale'];
const FREE_AGENTS: FreeAgent[] = SECOND.flatMap((end, row) =>
  FIRST.map((start, place) => ({
    name: `Agent-${start}${end}`,
    bounty: BOUNTIES[(row + place) % BOUNTIES.length]!,
  })),
);

/**
 * The free spins of a person. `spins` (the names of the bought agents) and `draws` (the agents that the wheel
 * will draw) may set the start.
 */
const spinsOf = shareOfPerson<SpinsOfPerson>((_person, given) => ({
  waiting: [...((given.spins as Spin[] | undefined) ?? [])],
  planned: [...((given.draws as FreeAgent[] | undefined) ?? [])],
}));

export const addSpin = (person: Person, spin: Spin) => spinsOf(person).waiting.push(spin);

export const spinCreditsOf = (person: Person): SpinCredits => {
  const { waiting } = spinsOf(person);
  const premium = waiting.filter(({ tier }) => tier === 'premium').length;
  return {
    credits: waiting.length,
    premiumSpinCredits: premium,
    standardSpinCredits: waiting.length - premium,
    nextSpin: waiting[0],
  };
};

const isGone = ({ name }: FreeAgent) =>
  allPeople().some(
    (person) =>
      spinsOf(person).draw?.name === name ||
      ledgerOf(person).wallets.some(({ agentName }) => agentName === name),
  );

export const freeAgents = () => FREE_AGENTS.filter((agent) => !isGone(agent));

export const freeAgentCounts = () => ({
  total: FREE_AGENTS.length,
  raffleTotal: FREE_AGENTS.length,
  raffleClaimed: FREE_AGENTS.length - freeAgents().length,
});

/** Gives the drawn agent to the person, with the money in its wallet. */
export const keepDraw = (person: Person): string | undefined => {
  const spins = spinsOf(person);
  const { draw } = spins;
  if (!draw) return undefined;
  clearTimeout(draw.keepsItself);
  spins.draw = undefined;
  spins.waiting.shift();
  const wallet = openWallet(person, {
    agentName: draw.name,
    agent: {
      status: 'claimed',
      type: 'raffle',
      bountyAmountUsdc: draw.bounty,
      claimedAt: new Date().toISOString(),
    },
    balances: new Map([[tokenBySymbol('USDq')!.tokenId, draw.bounty]]),
  });
  ledgerOf(person).wallets.push(wallet);
  return draw.name;
};

const answerOf = ({ draw }: SpinsOfPerson, alreadyPending: boolean): SpinDraw => ({
  vanityName: draw!.name,
  rerollsRemaining: draw!.respinsLeft,
  bountyAmountUsdc: String(draw!.bounty),
  alreadyPending,
});

const drawAnew = (person: Person, respinsLeft: number): SpinDraw => {
  const spins = spinsOf(person);
  const free = freeAgents();
  const agent = spins.planned.shift() ?? free[Math.floor(Math.random() * free.length)]!;
  clearTimeout(spins.draw?.keepsItself);
  const keepsItself = setTimeout(() => keepDraw(person), KEEPS_ITSELF_AFTER_MS).unref();
  spins.draw = { ...agent, respinsLeft, keepsItself };
  return answerOf(spins, false);
};

/** The draw that the person has not kept yet, or a new one; nothing without a spin. */
export const spinWheel = (person: Person): SpinDraw | undefined => {
  const spins = spinsOf(person);
  if (spins.draw) return answerOf(spins, true);
  return spins.waiting.length > 0 ? drawAnew(person, RESPINS) : undefined;
};

export const spinAgain = (person: Person): SpinDraw | undefined => {
  const { draw } = spinsOf(person);
  return draw && draw.respinsLeft > 0 ? drawAnew(person, draw.respinsLeft - 1) : undefined;
};
