import { useIsMutating } from '@tanstack/react-query';
import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { queryClient } from '@/core/data/queryClient';
import { devConsole } from '@/core/logging/devConsole';
import { onFocus, type FocusSource } from '@/core/navigation/onFocus';
import { countUnread, READING } from '@/core/push/readHere';
import { AppContext } from '@/core/state/AppContext';

const LOCK_MS = 1000;

/**
 * The shared life of a shell's header buttons: one lock for all of them, lifted after a second or when the
 * screen comes to the front, and the unread count, read again at the same moment.
 */
export const useShellHeader = (navigation: FocusSource | undefined) => {
  const { tokens } = useAuth();
  const { setNotificationCount } = useContext(AppContext);
  const [isLocked, setLocked] = useState(false);
  const isHeld = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const accessToken = tokens?.accessToken;
  const isTelling = useIsMutating({ mutationKey: READING }, queryClient) > 0;

  const unlock = useCallback(() => {
    clearTimeout(timer.current);
    isHeld.current = false;
    setLocked(false);
  }, []);

  useEffect(() => navigation && onFocus(navigation, unlock), [navigation, unlock]);

  useEffect(() => {
    // While the server is being told what was read here, only the phone's own count agrees with the list.
    if (!navigation || !accessToken || isTelling) return undefined;
    let isWanted = true;
    const refreshCount = async () => {
      try {
        const count = await countUnread();
        if (isWanted) setNotificationCount(count);
      } catch (failure) {
        devConsole.log('Notification error:', failure);
      }
    };
    const stop = onFocus(navigation, () => void refreshCount());
    return () => {
      isWanted = false;
      stop();
    };
  }, [navigation, accessToken, isTelling, setNotificationCount]);

  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    isLocked,
    unlock,
    /** Takes the lock; answers false while another button holds it. */
    lock: () => {
      if (isHeld.current) return false;
      isHeld.current = true;
      setLocked(true);
      timer.current = setTimeout(unlock, LOCK_MS);
      return true;
    },
  };
};
