import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { userApi } from '@/core/data/userApi';
import { devConsole } from '@/core/logging/devConsole';
import { onFocus, type FocusSource } from '@/core/navigation/onFocus';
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

  const unlock = useCallback(() => {
    clearTimeout(timer.current);
    isHeld.current = false;
    setLocked(false);
  }, []);

  useEffect(() => {
    const refreshCount = async () => {
      try {
        setNotificationCount((await userApi.getNotificationCount()).unread_count);
      } catch (failure) {
        devConsole.log('Notification error:', failure);
      }
    };
    if (!navigation) return undefined;
    return onFocus(navigation, () => {
      unlock();
      if (accessToken) void refreshCount();
    });
  }, [navigation, accessToken, setNotificationCount, unlock]);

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
