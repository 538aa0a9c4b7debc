import { create } from 'zustand';

interface Leaving {
  /**
   * The end of a session that the person gives up. From then on until the next sign-in, a refusal of the old
   * session is no news, and whoever meets one waits for this.
   */
  wantedEnd?: Promise<void>;
  /** A cover over the whole app shows that somebody is being signed out. */
  isCovered: boolean;
}

export const useLeaving = create<Leaving>(() => ({ isCovered: false }));
