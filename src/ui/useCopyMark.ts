import { useEffect, useRef, useState } from 'react';
import { logger } from '@/core/logging/logger';
import { clipboard } from '@/platform/clipboard';
import { haptics } from '@/platform/haptics';

/**
 * Copies a text, and tells that it did: for a moment, or until the next copy. Where several can be copied,
 * `field` tells them apart.
 */
export const useCopyMark = (shownForMs?: number, { isSilent = false } = {}) => {
  const [copiedField, setCopiedField] = useState<string>();
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => timers.current.forEach(clearTimeout), []);
  const copy = async (text: string, field = '') => {
    try {
      await clipboard.write(text);
    } catch (failure) {
      logger.error('Failed to copy:', { message: String(failure) });
      return;
    }
    if (!isSilent) haptics.success();
    setCopiedField(field);
    if (shownForMs === undefined) return;
    const unmark = () => setCopiedField((current) => (current === field ? undefined : current));
    timers.current.push(setTimeout(unmark, shownForMs));
  };
  return { isCopied: copiedField !== undefined, copiedField, copy };
};
