import { useEffect, type RefObject } from 'react';
import type { TextInput } from 'react-native';

/** When the field takes the focus: earlier, this would stop the page on its way to the top of the new step. */
const FOCUS_AFTER_MS = 450;

/** Puts the focus in a field once its step has come to rest, if `takesFocus` says so. */
export const useLateFocus = (field: RefObject<TextInput | null>, takesFocus: boolean) =>
  useEffect(() => {
    if (!takesFocus) return undefined;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [field, takesFocus]);
