import { create } from 'zustand';
import { offerScenarios } from '@/platform/demoScenarios';
import { shuffled } from '../rules/shuffled';
import { type Circle, type CircleStoreState, YOU } from './circleRecords';
import { demoCircles, FIRST_REVEAL_MS } from './demoCircles';

const stateOf = (scenario: string): CircleStoreState => ({
  scenario,
  circles: demoCircles(scenario),
  streak: 12,
});

/** All circles, and the person's streak. They live as long as the app runs, and move no money. */
export const useCircleStore = create<CircleStoreState>(() => stateOf('running'));

const { getState, setState } = useCircleStore;

const change = (id: string, changesOf: (circle: Circle) => Partial<Circle>) =>
  setState(({ circles }) => ({
    circles: circles.map((circle) => (circle.id === id ? { ...circle, ...changesOf(circle) } : circle)),
  }));

export const circleStore = {
  setScenario: (scenario: string) => setState(stateOf(scenario)),
  /** Puts a new circle first, and answers the id that it got. */
  add: (circle: Omit<Circle, 'id' | 'inviteCode'>): string => {
    const id = `c${Date.now()}`;
    const inviteCode = `NEW-${id.slice(-4).toUpperCase()}`;
    setState(({ circles }) => ({ circles: [{ ...circle, id, inviteCode }, ...circles] }));
    return id;
  },
  /** The person has sent to the present chair. */
  send: (id: string) => {
    change(id, ({ sent }) => ({ sent: [...sent, YOU], late: false }));
    setState({ streak: getState().streak + 1 });
  },
  /** Starts the next round. */
  reshuffle: (id: string) =>
    change(id, ({ order }) => ({
      status: 'sealed',
      day: 0,
      sent: [],
      order: shuffled(order),
      revealAt: Date.now() + FIRST_REVEAL_MS,
    })),
  close: (id: string) => setState(({ circles }) => ({ circles: circles.filter((each) => each.id !== id) })),
};

offerScenarios(circleStore.setScenario);
