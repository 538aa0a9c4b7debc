import { useEffect, useState } from 'react';

const FRESH_MS = 400;

/**
 * Whether a step has only just come. Its buttons lie where those of the last one were, and the second half
 * of a double tap was not made for them.
 */
export const useFreshStep = (step: string): boolean => {
  const [shown, setShown] = useState({ step, isFresh: true });
  if (shown.step !== step) setShown({ step, isFresh: true });
  useEffect(() => {
    const timer = setTimeout(() => setShown({ step, isFresh: false }), FRESH_MS);
    return () => clearTimeout(timer);
  }, [step]);
  return shown.isFresh || shown.step !== step;
};
