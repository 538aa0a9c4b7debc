import { HOLD_MS } from './heldTaps';

/** The search field of a list takes the focus as soon as the list opens. */
export const opensWithFocus = true;

/** Marks what lies behind every panel. */
export const BEHIND_PANELS = 'screens';

/** A browser is told by `inert`. */
export const useIsCovered = () => false;

let openPanels = 0;

const noteOpenPanels = (change: number) => {
  openPanels += change;
  document.getElementById(BEHIND_PANELS)?.toggleAttribute('inert', openPanels > 0);
};

/** Keeps the Tab key off what lies behind a panel. The returned function gives the focus back. */
export const keepFocusIn = (panel: unknown) => {
  const before = document.activeElement;
  noteOpenPanels(1);
  const takeFocus = () => {
    // The panel is still below the window's edge; the page must not scroll to it.
    if (panel instanceof HTMLElement) panel.focus({ preventScroll: true });
  };
  // A closing dialog gives the focus back to a control behind the panel, where it is lost: the panel takes it
  // then.
  const takeLostFocus = () =>
    setTimeout(() => {
      if (openPanels > 0 && document.activeElement === document.body) takeFocus();
    });
  takeFocus();
  document.addEventListener('focusout', takeLostFocus);
  return () => {
    document.removeEventListener('focusout', takeLostFocus);
    noteOpenPanels(-1);
    // The screen that has just been uncovered takes neither taps nor the focus for a moment.
    setTimeout(() => {
      const isFree = document.activeElement === document.body;
      if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true });
    }, HOLD_MS);
  };
};
