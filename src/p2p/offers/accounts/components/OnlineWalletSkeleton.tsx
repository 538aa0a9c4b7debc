/*
 * Draws five placeholder cards in the frame, icon, texts and remove styles of the wallet card, and
 * reads no data of its own.
 */
import { View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useOnlineWalletStyles } from './onlineWalletStyles';

/**
 * The length of this array is the number of cards; the numbers themselves are only React keys,
 * which can be fixed because the cards never change places.
 */
const CARDS = [0, 1, 2, 3, 4];

/** Stands in for the online wallets until they have been read. */
export const OnlineWalletSkeleton = () => {
  const styles = useOnlineWalletStyles();
  // With accessible, a screen reader takes all the bones as one element and says "Loading" once.
  return (
    <View accessible role="progressbar" aria-label="Loading" style={styles.skeletons}>
      {CARDS.map((card) => (
        <View key={card} style={styles.card}>
          <View style={styles.icon}>
            <SkeletonBone width={20} height={20} borderRadius={10} />
          </View>
          <View style={styles.texts}>
            <SkeletonBone width={80} height={10} />
            <SkeletonBone width={140} height={18} />
            <SkeletonBone width={100} height={14} />
          </View>
          <View style={styles.remove}>
            <SkeletonBone width={16} height={16} borderRadius={8} />
          </View>
        </View>
      ))}
    </View>
  );
};
