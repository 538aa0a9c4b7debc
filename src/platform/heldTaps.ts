import { createContext, use } from 'react';

/** True around buttons, links and cards that take no tap for now, although they look as ever. */
export const HeldTaps = createContext(false);

export const useHeldTaps = () => use(HeldTaps);
