import type { SpinCredits, SpinDraw } from '@/agent/core/data/records/agents';
import type { SpinFailure } from './spinWheelRules';

export type SpinPhase = 'idle' | 'spinning' | 'drawn' | 'keeping' | 'kept';

/** The segment on which the wheel has to stop. */
export interface Landing {
  idx: number;
}

export interface SpinState {
  phase: SpinPhase;
  /** The drawn wallet that is shown. During a re-spin this is the earlier one, until the wheel has landed. */
  draw?: SpinDraw;
  /** The wallet that the server has drawn, held back until the wheel has landed. */
  held?: SpinDraw;
  respinsLeft: number;
  /** Whether the server has refused a spin because none is left. */
  hasNoSpins: boolean;
  /** Whether nobody knows which wallet is drawn: a spin shows it, and only then can it be kept. */
  isUnseen: boolean;
  error?: string;
  landing?: Landing;
  keptName: string;
  /**
   * The bought name that this spin came with. It is kept here, since the server names the next one while the
   * wheel turns.
   */
  boughtName: SpinCredits['nextSpin'];
  /** The names on the wheel, the drawn one among them. They stay for the next spin. */
  labels?: string[];
}

export const NO_SPIN_YET: SpinState = {
  phase: 'idle',
  respinsLeft: 0,
  hasNoSpins: false,
  isUnseen: false,
  keptName: '',
  boughtName: undefined,
};

export type SpinEvent =
  | { type: 'spin'; boughtName: SpinCredits['nextSpin'] }
  | { type: 'answered'; draw: SpinDraw; landing: Landing; labels: string[] }
  | { type: 'refused'; failure: SpinFailure }
  /** For a re-spin that got no answer, and may have replaced the wallet that is shown. */
  | { type: 'unanswered' }
  | { type: 'landed' }
  | { type: 'keep' }
  | { type: 'kept'; name: string }
  | { type: 'notKept'; error: string }
  | { type: 'next' };

const UNSEEN = 'Your re-spin got no answer. Spin to see which wallet you have.';

const afterRefusal = (state: SpinState, failure: SpinFailure): SpinState => {
  const back: SpinState = { ...state, phase: state.draw ? 'drawn' : 'idle' };
  if (failure.kind === 'no-spins') return { ...back, hasNoSpins: true, isUnseen: false };
  if (failure.kind === 'no-respins') return { ...back, respinsLeft: 0 };
  return { ...back, error: failure.message };
};

export const spinReducer = (state: SpinState, event: SpinEvent): SpinState => {
  switch (event.type) {
    case 'spin':
      return {
        ...state,
        phase: 'spinning',
        error: undefined,
        landing: undefined,
        boughtName: event.boughtName,
      };
    case 'answered':
      return { ...state, held: event.draw, landing: event.landing, labels: event.labels, isUnseen: false };
    case 'refused':
      return afterRefusal(state, event.failure);
    case 'unanswered':
      return { ...state, phase: 'idle', draw: undefined, isUnseen: true, error: UNSEEN };
    case 'landed': {
      const { held } = state;
      if (!held) return state;
      const respinsLeft = held.rerollsRemaining ?? 0;
      return { ...state, phase: 'drawn', draw: held, held: undefined, respinsLeft };
    }
    case 'keep':
      return { ...state, phase: 'keeping', error: undefined };
    case 'kept':
      return { ...state, phase: 'kept', keptName: event.name };
    case 'notKept':
      return { ...state, phase: 'drawn', error: event.error };
    case 'next':
      return { ...NO_SPIN_YET, hasNoSpins: state.hasNoSpins, labels: state.labels };
  }
};
