import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

/** A focus taken earlier would stop the page on its way to the top of the new step. */
const FOCUS_AFTER_MS = 450;

/** The ref of a field that takes the focus once its step has come to rest, if it should. */
export const useLateFocus = (takesFocus: boolean) => {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    if (!takesFocus) return undefined;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [takesFocus]);
  return field;
};
