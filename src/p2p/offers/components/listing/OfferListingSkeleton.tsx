/*
 * Draws grey cards in the shape of real offers. The frame of each card comes from the same styles
 * as the real one, so a change there moves both, while the sizes of the bones are written here and
 * have to be kept close to the real content by hand.
 */
import { View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useOfferListingStyles } from './useOfferListingStyles';

/**
 * Five cards, with the numbers serving only as keys; the list clips what runs past its bounds.
 */
const CARDS = [0, 1, 2, 3, 4];

/** Stands in for a list of offers until it has been read. */
export const OfferListingSkeleton = () => {
  const styles = useOfferListingStyles();
  // Rounds only the bone of the button. The avatar's bone uses 40 and 20, the real avatar's size
  // and radius.
  const { borderRadius } = useTheme();
  return (
    <View role="progressbar" aria-label="Loading offers" style={[styles.list, { overflow: 'hidden' }]}>
      {CARDS.map((card) => (
        <View key={card} style={styles.card}>
          <View style={styles.head}>
            <View style={styles.trader}>
              <SkeletonBone width={40} height={40} borderRadius={20} />
              <View style={{ gap: 6 }}>
                <SkeletonBone width={120} height={16} />
                <SkeletonBone width={80} height={10} />
              </View>
            </View>
            <SkeletonBone width={60} height={10} />
          </View>
          <View style={styles.priceBlock}>
            <View style={[styles.prices, { gap: 8 }]}>
              <SkeletonBone width={40} height={10} />
              <SkeletonBone width={160} height={32} />
            </View>
            <SkeletonBone width={85} height={42} borderRadius={borderRadius.lg} />
          </View>
          <View style={styles.foot}>
            <SkeletonBone width={200} height={12} />
            <SkeletonBone width={100} height={24} />
          </View>
        </View>
      ))}
    </View>
  );
};
