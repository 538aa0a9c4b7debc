import { useEffect, type RefObject } from 'react';
import type { TextInput } from 'react-native';

/** A focus taken earlier would stop the page on its way to the top of the new step. */
const FOCUS_AFTER_MS = 450;

/** Puts the focus in a field once its step has come to rest, if the field should have it. */
export const useLateFocus = (field: RefObject<TextInput | null>, takesFocus: boolean) =>
  useEffect(() => {
    if (!takesFocus) return undefined;
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [field, takesFocus]);
