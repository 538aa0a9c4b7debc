/*
 * Draws eight grey lines in place of a list, with a bar for the search field on top if the page
 * has one.
 */
import { View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { pageBody } from '@/ui/pageFrame';
import { SkeletonBone } from '@/ui/SkeletonBone';

const ROWS = [0, 1, 2, 3, 4, 5, 6, 7];

/** Stands in for a list of choices until it has been read. */
export const ListLoadingSkeleton = ({ hasSearch = false }: { hasSearch?: boolean }) => {
  const styles = useStyles(createStyles);
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.page}>
      {hasSearch ? <SkeletonBone width="100%" height={46} borderRadius={12} /> : null}
      {ROWS.map((row) => (
        <View key={row} style={styles.row}>
          <SkeletonBone width="70%" height={18} />
        </View>
      ))}
    </View>
  );
};

/**
 * A row is 53 high: 17 above and below a bone of 18, and 1 for the line beneath.
 */
const createStyles = themed(({ colors }) => ({
  page: pageBody,
  row: { paddingVertical: 17, borderBottomWidth: 1, borderBottomColor: colors.divider },
}));
