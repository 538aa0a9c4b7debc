interface Focusable {
  addListener: (event: 'focus', callback: () => void) => () => void;
  isFocused?: () => boolean;
}

/** Runs whenever a screen comes to the front. A browser may fetch its code only after that: then it runs at once. */
export const onFocus = (navigation: Focusable, run: () => void) => {
  let hasRun = false;
  const note = () => {
    hasRun = true;
    run();
  };
  const stopListening = navigation.addListener('focus', note);
  const timer = setTimeout(() => {
    if (!hasRun && navigation.isFocused?.()) note();
  });
  return () => {
    clearTimeout(timer);
    stopListening();
  };
};
