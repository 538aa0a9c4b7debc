/*
 * Draws grey bones in the arrangement of an offer form, borrowing the card and row styles of the
 * create form so that both keep the same layout. It takes no props and reads no data, so the
 * parent decides when it shows. The outer view is one accessible element, announced as a single
 * "Loading".
 */
import { View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useCreateOfferStyles } from '../create/components/createOfferStyles';

/**
 * Holds no width: full-width fields add their own, and the pair side by side relies on
 * `styles.half`.
 */
const FIELD = { height: 56, borderRadius: 12 } as const;

/** Stands in for the form of an offer until the offer has been read. */
export const EditOfferSkeleton = () => {
  const styles = useCreateOfferStyles();
  return (
    <View accessible role="progressbar" aria-label="Loading" style={{ gap: 16 }}>
      <SkeletonBone width={120} height={22} />
      <SkeletonBone width="80%" height={14} />
      <SkeletonBone width="100%" height={120} borderRadius={16} />
      <View style={[styles.card, { marginBottom: 0 }]}>
        <SkeletonBone width="100%" height={16} />
        <SkeletonBone width="100%" height={16} />
      </View>
      <SkeletonBone width={140} height={22} />
      <View style={styles.beside}>
        <SkeletonBone {...FIELD} style={styles.half} />
        <SkeletonBone {...FIELD} style={styles.half} />
      </View>
      <SkeletonBone {...FIELD} width="100%" />
      <SkeletonBone {...FIELD} width="100%" />
      <SkeletonBone {...FIELD} width="100%" />
      <SkeletonBone width="100%" height={80} borderRadius={16} />
      <SkeletonBone {...FIELD} width="100%" />
    </View>
  );
};
