import { useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import type { DatePickerProps } from './DatePicker';

const pad = (part: number) => String(part).padStart(2, '0');
const toText = (date: Date) => `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;

/** A browser's own date field, in a dialog like the system's. */
export const DatePicker = ({ title, start, latest, onPick, onDismiss }: DatePickerProps) => {
  const [text, setText] = useState(toText(start));
  const isPossible = text !== '' && text <= toText(latest);
  const confirm = () => {
    const [year = 0, month = 0, day = 0] = text.split('-').map(Number);
    onPick(new Date(year, month - 1, day));
  };
  return (
    <Modal transparent visible animationType="fade" onRequestClose={onDismiss}>
      <View style={styles.backdrop}>
        <View role="dialog" aria-label={title} aria-modal style={styles.card}>
          <Text style={styles.title}>{title}</Text>
          <input
            type="date"
            aria-label={title}
            value={text}
            max={toText(latest)}
            style={{ fontSize: 18, padding: 12 }}
            onChange={(event) => setText(event.target.value)}
          />
          <View style={styles.buttons}>
            <Pressable role="button" style={styles.button} onPress={onDismiss}>
              <Text style={styles.label}>Cancel</Text>
            </Pressable>
            <Pressable role="button" disabled={!isPossible} style={styles.button} onPress={confirm}>
              <Text style={[styles.label, !isPossible && styles.disabled]}>OK</Text>
            </Pressable>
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
  card: { width: '100%', maxWidth: 340, gap: 16, borderRadius: 20, padding: 24, backgroundColor: '#FFFFFF' },
  title: { fontSize: 18, fontFamily: 'MontserratBold', color: '#1E293B' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { minHeight: 44, minWidth: 64, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 15, fontWeight: '600', color: '#4c3f84' },
  disabled: { opacity: 0.4 },
});
