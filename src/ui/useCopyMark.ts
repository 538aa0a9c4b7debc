import { useEffect, useRef, useState } from 'react';
import { logger } from '@/core/logging/logger';
import { clipboard } from '@/platform/clipboard';
import { haptics } from '@/platform/haptics';

/**
 * Copies a text, and marks it as copied: for a moment, or until the next copy. Where several texts can be
 * copied, `field` tells them apart. A secret text leaves the clipboard with the session. `copy` answers whether
 * it worked.
 */
export const useCopyMark = (shownForMs?: number, { isSilent = false, isSecret = false } = {}) => {
  const [copiedField, setCopiedField] = useState<string>();
  const mark = useRef<{ field: string; timer: ReturnType<typeof setTimeout> }>(undefined);
  useEffect(() => () => clearTimeout(mark.current?.timer), []);
  const copy = async (text: string, field = ''): Promise<boolean> => {
    const write = isSecret ? clipboard.writeSecret : clipboard.write;
    try {
      await write(text);
    } catch (failure) {
      logger.error('Failed to copy:', failure);
      return false;
    }
    if (!isSilent) haptics.success();
    setCopiedField(field);
    // When this field is marked already, its mark ends at the time that was set before.
    if (shownForMs === undefined || mark.current?.field === field) return true;
    clearTimeout(mark.current?.timer);
    const unmark = () => {
      mark.current = undefined;
      setCopiedField(undefined);
    };
    mark.current = { field, timer: setTimeout(unmark, shownForMs) };
    return true;
  };
  return { isCopied: copiedField !== undefined, copiedField, copy };
};
