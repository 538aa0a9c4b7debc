/*
 * Turns a view in the browser with the Web Animations API. `from` holds the angle at rest or at
 * the start of the present motion, `to` its end; every new motion first calls `halt`, which brings
 * `from` up to date. The view arrives through the ref `hold`.
 */
import { useState } from 'react';

const LINEAR = 'linear';
/** 1 - (1 - t)³ */
const SLOWING = 'cubic-bezier(0.3333, 1, 0.6667, 1)';

const rotate = (angle: number) => `rotate(${angle}deg)`;

/** The browser itself moves the view: a script would have to lay out the page anew for each frame. */
const createTurning = () => {
  let view: HTMLElement | null = null;
  let running: Animation | undefined;
  let [from, to] = [0, 0];

  // Stopped a quarter into a turn from 0 to 360, `from` becomes 90. The progress counts within the
  // present round and already includes the easing.
  const halt = () => {
    if (!running) return;
    const progress = running.effect?.getComputedTiming().progress ?? 1;
    from += (to - from) * progress;
    // Written before the cancelling, which takes the animation's own angle away; the view would
    // jump back otherwise.
    if (view) view.style.transform = rotate(from);
    running.cancel();
    running = undefined;
  };

  const start = (end: number, timing: KeyframeAnimationOptions) => {
    to = end;
    running = view?.animate([{ transform: rotate(from) }, { transform: rotate(to) }], {
      fill: 'forwards',
      ...timing,
    });
    return running;
  };

  return {
    hold: (node: unknown) => {
      view = node as HTMLElement | null;
    },
    halt,
    turn: (turnMs: number) => {
      halt();
      start(from + 360, { duration: turnMs, iterations: Infinity, easing: LINEAR });
    },
    turnTo: (endOf: (angle: number) => number, durationMs: number, onEnd: () => void) => {
      halt();
      const stopping = start(endOf(from), { duration: durationMs, easing: SLOWING });
      // Cancelling sends no `finish`, so a slowing that another motion replaces does not call
      // `onEnd`.
      stopping?.addEventListener('finish', () => {
        halt();
        onEnd();
      });
    },
  };
};

export const useTurning = () => {
  // Made once, so `hold` stays the same function and React does not detach and attach the ref at
  // each drawing.
  const [turning] = useState(createTurning);
  return { turned: { ref: turning.hold }, turning };
};
