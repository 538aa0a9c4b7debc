import { useState } from 'react';
import { useCopyMark } from '@/ui/useCopyMark';

const COPIED_FOR_MS = 1800;

const useOneOpen = () => {
  const [openId, setOpenId] = useState<string>();
  return {
    isOpen: (id: string) => openId === id,
    toggle: (id: string) => setOpenId(openId === id ? undefined : id),
  };
};

/**
 * Which QR code, which website panel and which copy mark are shown on a screen of cards: one of each at a time.
 */
export const usePayLinkViews = () => ({
  qr: useOneOpen(),
  website: useOneOpen(),
  marks: useCopyMark(COPIED_FOR_MS),
});

export type PayLinkViews = ReturnType<typeof usePayLinkViews>;
