import { create } from 'zustand';

interface Leaving {
  /**
   * The sign-out that the person has asked for. From then on until the next sign-in, a request that is
   * refused for its old session reports nothing, and waits for this sign-out.
   */
  wantedEnd?: Promise<void>;
  /** A cover over the whole app shows that somebody is being signed out. */
  isCovered: boolean;
}

export const useLeaving = create<Leaving>(() => ({ isCovered: false }));
