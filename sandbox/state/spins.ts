import type { SpinCredits } from '@/agent/core/data/records/agents';
import { shareOfPerson, type Person } from './person';

type Spin = NonNullable<SpinCredits['nextSpin']>;

/** The free spins that came with bought agents, the next one first. `spins` may set their start. */
export const spinsOf = shareOfPerson<Spin[]>((_person, given) => [
  ...((given.spins as Spin[] | undefined) ?? []),
]);

export const addSpin = (person: Person, spin: Spin) => spinsOf(person).push(spin);

export const spinCreditsOf = (person: Person): SpinCredits => {
  const spins = spinsOf(person);
  const premium = spins.filter(({ tier }) => tier === 'premium').length;
  return {
    credits: spins.length,
    premiumSpinCredits: premium,
    standardSpinCredits: spins.length - premium,
    nextSpin: spins[0],
  };
};
