/*
 * Gives success feedback once a clipboard write has finished, with a flag that a timer lowers
 * again.
 */
import { useEffect, useRef, useState } from 'react';
import { clipboard } from '@/platform/clipboard';
import { haptics } from '@/platform/haptics';

/** Copies a text, and tells for a moment that it did. */
export const useCopyMark = (shownForMs: number) => {
  const [isCopied, setCopied] = useState(false);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  // Stops timers still running at unmount.
  useEffect(() => () => timers.current.forEach(clearTimeout), []);
  const copy = async (text: string) => {
    try {
      await clipboard.write(text);
    } catch {
      // A failed write ends quietly: no haptic, no mark, no error for the caller.
      return;
    }
    haptics.success();
    setCopied(true);
    timers.current.push(setTimeout(() => setCopied(false), shownForMs));
  };
  return { isCopied, copy };
};
