import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { shareToSnapchat } from '../data/shareToSnapchat';

/** A note of its own for each time something is told, also in the same words. */
export interface ShareNote {
  text: string;
}

/** Shares a circle, and notes what came of it. */
export const useSnapShare = () => {
  const runOnce = useOneAtATime();
  const [isSharing, setSharing] = useState(false);
  const [note, setNote] = useState<ShareNote>();
  const tell = (text: string) => setNote({ text });
  /** Beside a share that is under way. */
  const nudge = async (caption: string, path: string) => tell(await shareToSnapchat(caption, path));
  return {
    isSharing,
    note,
    tell,
    nudge,
    /** One at a time; answers whether this one was it. */
    share: (caption: string, path: string) =>
      runOnce(async () => {
        setSharing(true);
        await nudge(caption, path);
        setSharing(false);
        return true;
      }),
  };
};
