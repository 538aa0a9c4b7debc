import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { sessionManager } from '@/core/auth/sessionManager';

const registerActivity = () => sessionManager.registerActivity();

/** Every touch counts as session activity, and goes on to its target. */
export const ActivityProvider = ({ children }: PropsWithChildren) => (
  <View style={styles.fill} onTouchStart={registerActivity} onPointerDown={registerActivity}>
    {children}
  </View>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
