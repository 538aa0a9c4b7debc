/*
 * Draws grey bubbles on both sides while the chat loads.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';

/**
 * The width doubles as the React key, so no two may be equal. The side depends on whether isOwn is
 * present, not on its value: even false would move a bubble to the right.
 */
const BUBBLES = [
  { width: '60%' },
  { width: '40%', isOwn: true },
  { width: '75%' },
  { width: '50%' },
  { width: '30%', isOwn: true },
] as const;

export const ChatSkeleton = () => (
  <View accessible role="progressbar" aria-label="Loading the chat" style={styles.page}>
    {BUBBLES.map(({ width, ...bubble }) => (
      <SkeletonBone
        key={width}
        width={width}
        height={45}
        borderRadius={12}
        style={'isOwn' in bubble && styles.own}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { gap: 20 },
  own: { alignSelf: 'flex-end' },
});
