import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { sessionManager } from '@/core/auth/sessionManager';
import { noteKey, noteTap, WaitingTaps } from '@/platform/taps';

const registerActivity = () => sessionManager.registerActivity();

/** A phone tells these of every view, although the type of its props leaves them out. */
const heardOnPhone = {
  onChange: () => {
    registerActivity();
    noteKey();
  },
  onSubmitEditing: noteTap,
  /** A press by a screen reader, which is no touch. Buttons keep it from what they stand in. */
  onClickCapture: () => {
    registerActivity();
    noteTap();
  },
};

/** Every touch, key and press counts as session activity, and goes on to its target. */
export const ActivityProvider = ({ children }: PropsWithChildren) => (
  <View
    style={styles.fill}
    onTouchStart={registerActivity}
    onTouchEnd={noteTap}
    onPointerDown={registerActivity}
    {...heardOnPhone}
  >
    {children}
    <WaitingTaps />
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
