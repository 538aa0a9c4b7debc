import { toAsciiSigns } from './asciiSigns';

/** Listens to the keyboard, wherever the focus is: "7", "Backspace". An open dialog keeps its keys to itself. */
export const onKeyPress = (listener: (key: string) => void) => {
  const hear = (event: KeyboardEvent) => {
    const isElsewhere = event.target instanceof Element && event.target.closest('[aria-modal=true]');
    if (!isElsewhere && !event.ctrlKey && !event.metaKey && !event.altKey) listener(toAsciiSigns(event.key));
  };
  globalThis.addEventListener('keydown', hear);
  return () => globalThis.removeEventListener('keydown', hear);
};
