import { create } from 'zustand';
import { createJSONStorage, persist } from 'zustand/middleware';
import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

interface RememberMe {
  lastUsedEmail: string | null;
  rememberEmailEnabled: boolean;
}

interface CoreState {
  /** "dashboard" is legacy mode; anything else, nothing included, is agent mode. */
  currentApp: string | null;
  rememberMe: RememberMe;
  setCurrentApp: (app: string) => void;
  setRememberedEmail: (email: string) => void;
  clearRememberedEmail: () => void;
}

const NOTHING_REMEMBERED: RememberMe = { lastUsedEmail: null, rememberEmailEnabled: false };

const isReadable = (text: string) => {
  try {
    return typeof JSON.parse(text)?.state === 'object';
  } catch {
    return false;
  }
};

const storage = createJSONStorage<Pick<CoreState, 'currentApp' | 'rememberMe'>>(() => ({
  // The start waits for the end of the restore, so a record that cannot be read counts as none.
  getItem: async (name) => {
    try {
      const stored = await plainStore.get(name);
      return stored !== null && isReadable(stored) ? stored : null;
    } catch (failure) {
      logger.warn('The chosen mode could not be read', failure);
      return null;
    }
  },
  setItem: plainStore.set,
  removeItem: plainStore.remove,
}));

/** What the app remembers across restarts and sign-outs: its mode and a ticked e-mail address. */
export const useCoreStore = create<CoreState>()(
  persist(
    (set) => ({
      currentApp: null,
      rememberMe: NOTHING_REMEMBERED,
      setCurrentApp: (currentApp) => set({ currentApp }),
      setRememberedEmail: (lastUsedEmail) =>
        set({ rememberMe: { lastUsedEmail, rememberEmailEnabled: true } }),
      clearRememberedEmail: () => set({ rememberMe: NOTHING_REMEMBERED }),
    }),
    {
      name: 'core-store',
      storage,
      partialize: ({ currentApp, rememberMe }) => ({ currentApp, rememberMe }),
    },
  ),
);
