/*
 * Draws three grey cards in the shape of a bank account card: icon, name and badge, then the
 * number box, then the holder and the remove button. Screen readers meet the whole as a single
 * progress bar and not as a row of empty boxes.
 */
import { View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useBankAccountStyles } from './bankAccountStyles';

const CARDS = [0, 1, 2];

/** Stands in for the bank accounts until they have been read. */
export const BankAccountSkeleton = () => {
  // The same styles as the real card uses, so a change to its padding or rows carries over here.
  // The sizes of the bones are written out below and must be adjusted by hand.
  const styles = useBankAccountStyles();
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.skeletons}>
      {CARDS.map((card) => (
        <View key={card} style={styles.card}>
          <View style={styles.row}>
            <SkeletonBone width={40} height={40} borderRadius={10} />
            <View style={[styles.grows, { gap: 6 }]}>
              <SkeletonBone width={120} height={18} />
              <SkeletonBone width={80} height={14} />
            </View>
            <SkeletonBone width={45} height={24} borderRadius={8} />
          </View>
          <View style={[styles.row, styles.numberBox]}>
            <View style={[styles.grows, { gap: 6 }]}>
              <SkeletonBone width={90} height={10} />
              <SkeletonBone width={160} height={22} />
            </View>
            <SkeletonBone width={20} height={20} />
          </View>
          <View style={styles.row}>
            <View style={[styles.grows, { gap: 6 }]}>
              <SkeletonBone width={100} height={10} />
              <SkeletonBone width={140} height={18} />
            </View>
            <SkeletonBone width={80} height={32} borderRadius={8} />
          </View>
        </View>
      ))}
    </View>
  );
};
