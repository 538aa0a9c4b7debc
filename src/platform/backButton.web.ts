const listeners: (() => boolean)[] = [];

// Escape is the back button of a browser. An open modal takes the key before it gets here.
globalThis.addEventListener?.('keyup', (event) => {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  for (const listener of [...listeners].reverse()) if (listener()) return;
});

/** Listens to Escape. The newest listener is asked first; true ends the press there. */
export const onBackPress = (listener: () => boolean) => {
  listeners.push(listener);
  return () => {
    const place = listeners.lastIndexOf(listener);
    if (place >= 0) listeners.splice(place, 1);
  };
};

/** A page cannot close itself: the app "leaves" to an empty one. */
export const leaveApp = () => globalThis.location.replace('about:blank');

/** Lets the navigator listen to Escape; on the phone its library listens to the back button by itself. */
export const listenForNavigator = (goBack: () => boolean) => onBackPress(goBack);
