/*
 * Draws a titled card with any content and a row of buttons over a dimmed page. It keeps no state
 * and is visible for as long as it is mounted, so whoever renders it has to take it away in
 * `onDismiss` or in a button's `onPress`. An unseen `Pressable` behind the card catches the taps
 * beside it, and Escape comes through the `Modal`; both end in `onDismiss`.
 */
import type { PropsWithChildren } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';

interface DialogButton {
  /**
   * Also the React key of the button, so two buttons of one dialog must not have the same text.
   */
  text: string;
  onPress: () => void;
  disabled?: boolean;
  isDestructive?: boolean;
}

interface DialogFrameProps {
  title: string;
  /**
   * Told to screen readers: `alertdialog` is for a message that interrupts, `dialog` for any other
   * window.
   */
  role: 'dialog' | 'alertdialog';
  buttons: DialogButton[];
  /** Called for a tap beside the dialog, or Escape. */
  onDismiss: () => void;
}

/** The frame of a dialog that the phone's system would draw itself, for a browser. */
export const DialogFrame = ({
  title,
  role,
  buttons,
  onDismiss,
  children,
}: PropsWithChildren<DialogFrameProps>) => (
  <Modal transparent visible animationType="fade" onRequestClose={onDismiss}>
    <View style={styles.backdrop}>
      <View role={role} aria-label={title} aria-modal tabIndex={-1} style={styles.card}>
        <Text style={styles.title}>{title}</Text>
        {children}
        <View style={styles.buttons}>
          {buttons.map(({ text, onPress, disabled, isDestructive }) => (
            <Pressable key={text} role="button" disabled={disabled} style={styles.button} onPress={onPress}>
              <Text style={[styles.label, isDestructive && styles.destructive, disabled && styles.disabled]}>
                {text}
              </Text>
            </Pressable>
          ))}
        </View>
      </View>
      {/* The first element that can have the focus gets it. */}
      <Pressable
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.ground]}
        onPress={onDismiss}
      />
    </View>
  </Modal>
);

/**
 * `ground` fills the backdrop and comes after the card in the tree, so without its negative
 * `zIndex` it would lie over the card and take the taps meant for the buttons.
 */
const styles = StyleSheet.create({
  ground: { zIndex: -1 },
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(15, 23, 42, 0.6)',
  },
  card: { width: '100%', maxWidth: 340, borderRadius: 20, padding: 24, backgroundColor: '#FFFFFF' },
  title: { fontSize: 18, fontFamily: 'MontserratBold', color: '#1E293B' },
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
  disabled: { opacity: 0.4 },
});
