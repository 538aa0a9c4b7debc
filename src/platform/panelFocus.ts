/** A phone would raise its keyboard over a list that has just opened. */
export const opensWithFocus = false;

/** Marks what lies behind every panel. */
export const BEHIND_PANELS = 'screens';

/** A phone's screen reader stays in a panel by itself, since the panel is marked as modal. */
export const keepFocusIn = (_panel: unknown) => () => undefined;
