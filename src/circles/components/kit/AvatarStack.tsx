/*
 * Draws the first five people as overlapping avatars in a row. Anyone after them is left out
 * without a sign of it, and names serve as React keys, so they have to differ.
 */
import { StyleSheet, View } from 'react-native';
import type { CircleMember } from '../../data/circleRecords';
import { Avatar } from './Avatar';
import { tovik } from './tovik';

const SHOWN = 5;

interface AvatarStackProps {
  people: CircleMember[];
  size: number;
}

/**
 * Each avatar but the first moves left by 0.3 of the size, which is 12 at size 40.
 */
export const AvatarStack = ({ people, size }: AvatarStackProps) => (
  <View style={styles.stack}>
    {people.slice(0, SHOWN).map(({ name, color }, index) => (
      <View key={name} style={[styles.ring, index > 0 && { marginLeft: -0.3 * size }]}>
        <Avatar name={name} color={color} size={size} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  stack: { flexDirection: 'row' },
  ring: { borderWidth: 2, borderColor: tovik.ink2, borderRadius: 999 },
});
