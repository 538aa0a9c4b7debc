import { View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { SkeletonBone } from '@/ui/SkeletonBone';

const BUBBLES = [
  { width: '60%' },
  { width: '40%', isOwn: true },
  { width: '75%' },
  { width: '50%' },
  { width: '30%', isOwn: true },
] as const;

export const ChatSkeleton = () => {
  const styles = useStyles(createStyles);
  return (
    <View role="progressbar" aria-label="Loading the chat" style={styles.page}>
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
};

const createStyles = themed(({ colors }) => ({
  page: { flex: 1, gap: 20, padding: 16, backgroundColor: colors.white },
  own: { alignSelf: 'flex-end' },
}));
