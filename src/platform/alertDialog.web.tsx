import { useSyncExternalStore } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import type { AlertButton, AlertRequest } from './alerts';

interface Shown {
  alert: AlertRequest;
  onEnd: (button?: AlertButton) => void;
}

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

export const presentAlert = (alert: AlertRequest, onEnd: Shown['onEnd']) => show({ alert, onEnd });

const close = ({ onEnd }: Shown, button?: AlertButton) => {
  show(null);
  onEnd(button);
};

/** Draws the alerts of a browser as Android draws its own. */
export const AlertHost = () => {
  const current = useSyncExternalStore(subscribe, () => shown);
  if (!current) return null;
  const { title, message, buttons, cancelable } = current.alert;
  const dismiss = () => cancelable && close(current);
  return (
    <Modal transparent visible animationType="fade" onRequestClose={dismiss}>
      <View style={styles.backdrop}>
        <Pressable style={StyleSheet.absoluteFill} onPress={dismiss} aria-hidden tabIndex={-1} />
        <View role="alertdialog" aria-label={title} aria-modal style={styles.card}>
          <Text style={styles.title}>{title}</Text>
          {message ? <Text style={styles.message}>{message}</Text> : null}
          <View style={styles.buttons}>
            {buttons.map((button) => (
              <Pressable
                key={button.text}
                role="button"
                style={styles.button}
                onPress={() => close(current, button)}
              >
                <Text style={[styles.label, button.style === 'destructive' && styles.destructive]}>
                  {button.text}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(15, 23, 42, 0.6)',
  },
  card: { width: '100%', maxWidth: 340, borderRadius: 20, padding: 24, backgroundColor: '#FFFFFF' },
  title: { fontSize: 18, fontFamily: 'MontserratBold', color: '#1E293B' },
  message: { marginTop: 10, fontSize: 15, lineHeight: 22, color: '#475569' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginTop: 16 },
  button: {
    minHeight: 44,
    minWidth: 64,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: 12,
  },
  label: { fontSize: 15, fontWeight: '600', color: '#4c3f84' },
  destructive: { color: '#DC2626' },
});
