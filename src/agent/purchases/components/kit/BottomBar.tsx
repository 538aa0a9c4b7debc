import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { CK } from './colors';

const LEAST_ROOM = 14;

/** Holds the buttons of a step at the foot of the screen. */
export const BottomBar = ({ children }: PropsWithChildren) => {
  const { bottom } = useSafeAreaInsets();
  return <View style={[styles.bar, { paddingBottom: Math.max(bottom, LEAST_ROOM) + 4 }]}>{children}</View>;
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: wp(3),
    paddingHorizontal: wp(5),
    paddingTop: hp(1.4),
    borderTopWidth: 1,
    borderTopColor: CK.border,
    backgroundColor: '#FFFFFF',
  },
});
