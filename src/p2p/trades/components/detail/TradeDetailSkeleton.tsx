/*
 * Draws grey bones in the layout of the trade page while there is nothing to show yet. The outer
 * boxes take their styles from the same hook as the real detail components, so a change there
 * moves the placeholder too. The whole is one accessible element, which a screen reader announces
 * by its label instead of bone by bone.
 */
import { View } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useTradeDetailStyles } from './tradeDetailStyles';

const CARDS = 4;
/**
 * Handed to `wp` for the right-hand bone of each row, so a card has three rows of uneven length.
 * The numbers also serve as React keys and must therefore differ from each other.
 */
const VALUE_WIDTHS = [40, 35, 45];

/** Stands in for a trade until it has been read. */
export const TradeDetailSkeleton = () => {
  const page = useTradeDetailStyles();
  const styles = useStyles(createStyles);
  return (
    <View accessible role="progressbar" aria-label="Loading the trade">
      <View style={page.header}>
        <SkeletonBone width={wp(80)} height={24} style={styles.title} />
        <View style={styles.between}>
          <SkeletonBone width={wp(30)} height={18} />
          <SkeletonBone width={wp(25)} height={35} borderRadius={20} />
        </View>
      </View>
      <View style={[page.chatLink, styles.chat]}>
        <SkeletonBone width={40} height={40} borderRadius={20} />
        <SkeletonBone width={wp(30)} height={20} />
      </View>
      <SkeletonBone width="100%" height={60} borderRadius={8} style={styles.block} />
      {Array.from({ length: CARDS }, (_card, place) => (
        <View key={place} style={[page.section, page.card, styles.card]}>
          <SkeletonBone width={wp(40)} height={20} style={styles.cardTitle} />
          {VALUE_WIDTHS.map((width) => (
            <View key={width} style={styles.between}>
              <SkeletonBone width={wp(25)} height={15} />
              <SkeletonBone width={wp(width)} height={15} />
            </View>
          ))}
        </View>
      ))}
      <SkeletonBone width="100%" height={55} borderRadius={12} />
    </View>
  );
};

/**
 * Used after the page styles in the style arrays, so where both set a property, such as the border
 * of `chat`, the value here wins.
 */
const createStyles = themed(({ colors }) => ({
  title: { marginBottom: 12 },
  between: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  chat: { borderWidth: 1, borderStyle: 'dashed', borderColor: colors.border, backgroundColor: 'transparent' },
  block: { marginBottom: 20 },
  card: { gap: 12, paddingVertical: 16 },
  cardTitle: { marginBottom: 3 },
}));
