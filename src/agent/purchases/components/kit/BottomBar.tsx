/*
 * Lays its children out in a row that wraps when the buttons do not fit side by side, and keeps
 * them clear of the system's area at the bottom edge.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { CK } from './colors';

const ROOM_BELOW = 18;

/** Holds the buttons of a step at the foot of the screen. */
export const BottomBar = ({ children }: PropsWithChildren) => {
  // The inset is added to the fixed room: 34 gives a padding of 52, and a screen without an inset
  // still gets 18.
  const { bottom } = useSafeAreaInsets();
  return <View style={[styles.bar, { paddingBottom: bottom + ROOM_BELOW }]}>{children}</View>;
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
