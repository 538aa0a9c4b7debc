/*
 * Asks for a trader's status at once and then every 30 seconds, starting over when the username
 * changes and stopping on unmount.
 */
import { useEffect } from 'react';
import { useOnlineStatuses } from '../../offers/hooks/useOnlineStatuses';

const ASKED_EVERY_MS = 30_000;

export interface TraderStatus {
  isOnline: boolean;
  lastSeen?: string | null;
}

/** Whether a trader is online, asked again at intervals while the screen is open. */
export const useTraderStatus = (username: string | undefined): TraderStatus => {
  const { statuses, lastSeen, fetchStatus } = useOnlineStatuses();
  useEffect(() => {
    if (!username) return undefined;
    void fetchStatus(username);
    const timer = setInterval(() => void fetchStatus(username), ASKED_EVERY_MS);
    return () => clearInterval(timer);
  }, [username, fetchStatus]);
  // A missing username, or one without an answer so far, counts as offline.
  return { isOnline: statuses[username ?? ''] ?? false, lastSeen: lastSeen[username ?? ''] };
};
