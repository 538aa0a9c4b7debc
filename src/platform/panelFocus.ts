import { create } from 'zustand';

/** A phone would raise its keyboard over a list that has just opened. */
export const opensWithFocus = false;

/** Marks what lies behind every panel. */
export const BEHIND_PANELS = 'screens';

const useOpenPanels = create(() => ({ count: 0 }));

/** Whether a screen reader has to pass over what lies behind the panels: it would read and press what is covered. */
export const useIsCovered = () => useOpenPanels(({ count }) => count > 0);

/** Keeps a screen reader in a panel. The returned function lets it out again. */
export const keepFocusIn = (_panel: unknown) => {
  useOpenPanels.setState(({ count }) => ({ count: count + 1 }));
  return () => useOpenPanels.setState(({ count }) => ({ count: count - 1 }));
};
