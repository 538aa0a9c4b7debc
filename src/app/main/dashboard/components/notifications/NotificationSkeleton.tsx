/*
 * Imitates the filter line, a date and the rows of the notification list. It borrows the list's
 * own styles, so spacing stays alike when the real rows replace it.
 */
import { View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useNotificationListStyles } from './useNotificationListStyles';

/**
 * The numbers 0 to 7 serve as keys and vary the widths: even rows get a title of 70%, odd ones
 * 55%; rows 0, 3 and 6 get a first message line of 90%, the others 80%.
 */
const ROWS = Array.from({ length: 8 }, (_, row) => row);

/** Stands in for the notifications until they have been read. */
export const NotificationSkeleton = () => {
  const styles = useNotificationListStyles();
  return (
    <View aria-hidden>
      <View style={[styles.pills, styles.header, { justifyContent: 'flex-start' }]}>
        <SkeletonBone width={56} height={44} borderRadius={22} />
        <SkeletonBone width={96} height={44} borderRadius={22} />
      </View>
      <SkeletonBone width={130} height={10} style={{ marginTop: 20, marginBottom: 12 }} />
      {ROWS.map((row) => (
        <View key={row} style={styles.row}>
          <SkeletonBone width={42} height={42} borderRadius={12} />
          <View style={[styles.words, { gap: 8 }]}>
            <View style={[styles.heading, { justifyContent: 'space-between' }]}>
              <SkeletonBone width={row % 2 === 0 ? '70%' : '55%'} height={14} />
              <SkeletonBone width={40} height={10} />
            </View>
            <SkeletonBone width={row % 3 === 0 ? '90%' : '80%'} height={12} />
            <SkeletonBone width="45%" height={12} />
          </View>
        </View>
      ))}
    </View>
  );
};
