/*
 * Draws placeholder rows with the card, row and text styles that real ledger rows use, so that
 * little shifts when those take their place. The list is one accessible element, which is read out
 * as "Loading" once instead of bone by bone.
 */
import { View } from 'react-native';
import { wp } from '@/core/theme/size';
import { SkeletonBone, TextBone } from '@/ui/SkeletonBone';
import { placeOnCard, useCardStyle, type PlaceOnCard } from './cardStyle';
import { useLedgerRowStyles } from './LedgerRow';
import { useTexts } from './texts';

/**
 * The circle stands for the icon, with a radius of half its width; the two text bones stand for
 * title and subtitle, and the last bone for the amount.
 */
const RowSkeleton = (place: PlaceOnCard) => {
  const styles = useLedgerRowStyles();
  const texts = useTexts();
  return (
    <View style={[useCardStyle(place), styles.row]}>
      <SkeletonBone width={wp(10)} height={wp(10)} borderRadius={wp(5)} />
      <View style={styles.names}>
        <TextBone textStyle={texts.strong} width="50%" />
        <TextBone textStyle={[texts.small, styles.below]} width="65%" />
      </View>
      <SkeletonBone width={wp(18)} height={14} />
    </View>
  );
};

/** Grey rows that stand in for holdings or movements until these have been read. */
export const RowSkeletons = ({ count }: { count: number }) => (
  <View accessible role="progressbar" aria-label="Loading">
    {Array.from({ length: count }, (_, index) => (
      <RowSkeleton key={index} {...placeOnCard(index, count)} />
    ))}
  </View>
);
