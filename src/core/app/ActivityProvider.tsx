import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { sessionManager } from '@/core/auth/sessionManager';
import { noteInput, WaitingTaps } from '@/platform/taps';

const registerActivity = () => sessionManager.registerActivity();

const noteKey = () => {
  registerActivity();
  noteInput();
};

/** A phone tells these of every view, although the type of its props leaves them out: keys, and a screen reader's press. */
const heardOnPhone = { onChange: noteKey, onSubmitEditing: noteKey, onClickCapture: registerActivity };

/** Every touch, key and press counts as session activity, and goes on to its target. */
export const ActivityProvider = ({ children }: PropsWithChildren) => (
  <View
    style={styles.fill}
    onTouchStart={registerActivity}
    onTouchEnd={noteInput}
    onPointerDown={registerActivity}
    {...heardOnPhone}
  >
    {children}
    <WaitingTaps />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
