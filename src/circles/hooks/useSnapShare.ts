import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { shareToSnapchat } from '../data/shareToSnapchat';

/** What a share has told. Each time it is a new object, so that the same words count as news again. */
export interface ShareNote {
  text: string;
}

/** Shares a circle, and notes what came of it. */
export const useSnapShare = () => {
  const runOnce = useOneAtATime();
  const [isSharing, setSharing] = useState(false);
  const [note, setNote] = useState<ShareNote>();
  const tell = (text: string) => setNote({ text });
  /** Shares also while another share is under way. */
  const nudge = async (caption: string, path: string) => tell(await shareToSnapchat(caption, path));
  return {
    isSharing,
    note,
    tell,
    nudge,
    /** Shares unless another share is under way; answers whether it did. */
    share: (caption: string, path: string) =>
      runOnce(async () => {
        setSharing(true);
        await nudge(caption, path);
        setSharing(false);
        return true;
      }),
  };
};
