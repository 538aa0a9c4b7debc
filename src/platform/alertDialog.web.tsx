/*
 * Holds the one alert on show outside React, so that `presentAlert` works from any code, while
 * `AlertHost` subscribes to it and draws it. An alert is seen only where an `AlertHost` is
 * mounted.
 */
import { useSyncExternalStore } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { AlertButton, AlertRequest } from './alerts';
import { DialogFrame } from './DialogFrame';

interface Shown {
  alert: AlertRequest;
  onEnd: (button?: AlertButton) => void;
}

/**
 * Each call of `presentAlert` makes a new object, so the same alert shown again still counts as a
 * change for `useSyncExternalStore`.
 */
let shown: Shown | null = null;
const listeners = new Set<() => void>();

const show = (next: Shown | null) => {
  shown = next;
  listeners.forEach((listener) => listener());
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/**
 * Takes the place of an open alert without calling the `onEnd` of that one.
 */
export const presentAlert = (alert: AlertRequest, onEnd: Shown['onEnd']) => show({ alert, onEnd });

const close = ({ onEnd }: Shown, button?: AlertButton) => {
  // Cleared before `onEnd`, which may present the next alert at once; in the other order this line
  // would wipe that one away.
  show(null);
  onEnd(button);
};

/** Draws the alerts of a browser as Android draws its own. */
export const AlertHost = () => {
  const current = useSyncExternalStore(subscribe, () => shown);
  if (!current) return null;
  const { title, message, buttons, cancelable } = current.alert;
  return (
    <DialogFrame
      title={title}
      role="alertdialog"
      onDismiss={() => cancelable && close(current)}
      buttons={buttons.map((button) => ({
        text: button.text,
        isDestructive: button.style === 'destructive',
        // Hands back the button of the request, not the reduced copy that the frame draws.
        onPress: () => close(current, button),
      }))}
    >
      {message ? <Text style={styles.message}>{message}</Text> : null}
    </DialogFrame>
  );
};

const styles = StyleSheet.create({
  message: { marginTop: 10, fontSize: 15, lineHeight: 22, color: '#475569' },
});
