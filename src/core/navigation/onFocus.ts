/** What is needed of the navigation of a screen to know when it comes to the front. */
export interface FocusSource {
  isFocused: () => boolean;
  addListener: (event: 'focus' | 'blur', callback: () => void) => () => void;
}

/**
 * Runs each time that a screen comes to the front, its first showing included: the event of that one is over when
 * a browser has fetched the code of the screen.
 */
export const onFocus = (navigation: FocusSource, run: () => void): (() => void) => {
  let isInFront = false;
  const enter = () => {
    if (isInFront) return;
    isInFront = true;
    run();
  };
  const stopListening = [
    navigation.addListener('focus', enter),
    navigation.addListener('blur', () => (isInFront = false)),
  ];
  if (navigation.isFocused()) enter();
  return () => stopListening.forEach((stop) => stop());
};
