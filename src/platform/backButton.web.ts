const listeners: (() => boolean)[] = [];

/** Modals stand beside the app's own element. */
const isUnderModal = () => document.querySelector('body > :not(#root) [aria-modal]') !== null;

// Escape is the back button of a browser. An open modal takes the key before it gets here, but not while it
// still fades in: what lies under it must not go back then.
globalThis.addEventListener?.('keyup', (event) => {
  if (event.key !== 'Escape' || event.defaultPrevented || isUnderModal()) return;
  for (const listener of [...listeners].reverse()) if (listener()) return;
});

/** The newest listener is asked first; true ends the press there. */
export const onBackPress = (listener: () => boolean) => {
  listeners.push(listener);
  return () => {
    const place = listeners.lastIndexOf(listener);
    if (place >= 0) listeners.splice(place, 1);
  };
};

/** A page cannot close itself: the app "leaves" to an empty one. */
export const leaveApp = () => globalThis.location.replace('about:blank');

/** The navigator's own part, which the phone's navigation library does by itself. */
export const listenForNavigator = (goBack: () => boolean) => onBackPress(goBack);
