import { useCallback, useState } from 'react';
import { p2pApi } from '@/p2p/data/p2pApi';
import { formatLastSeen } from '../rules/lastSeen';

export type OnlineStatuses = Record<string, boolean | undefined>;
export type LastSeen = Record<string, string | null | undefined>;

const OK = 200;

const profileOf = async (username: string) => {
  const { status, data } = await p2pApi.getProfileByUsername(username);
  if (status !== OK) throw new Error(`No profile, but ${status}`);
  return data;
};

/** Which traders on a screen are online, and when the others last were. */
export const useOnlineStatuses = () => {
  const [statuses, setStatuses] = useState<OnlineStatuses>({});
  const [lastSeen, setLastSeen] = useState<LastSeen>({});

  // The same function for the life of the screen, since timers keep calling it.
  const fetchStatus = useCallback(async (username: string | undefined): Promise<void> => {
    if (!username) return;
    const note = (online: boolean | undefined, seenAt: string | null | undefined) => {
      setStatuses((known) => ({ ...known, [username]: online }));
      setLastSeen((known) => ({ ...known, [username]: seenAt }));
    };
    try {
      const { online, last_seen_at } = await profileOf(username);
      note(online, last_seen_at);
    } catch {
      note(false, null);
    }
  }, []);

  return { statuses, lastSeen, fetchStatus, formatLastSeen };
};
