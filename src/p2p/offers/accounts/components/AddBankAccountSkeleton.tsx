import { View } from 'react-native';
import { pageBody } from '@/ui/pageFrame';
import { SkeletonBone } from '@/ui/SkeletonBone';

const FIELDS = [0, 1, 2, 3, 4];

/** Stands in for the form of a bank account until its choices have been read. */
export const AddBankAccountSkeleton = () => {
  return (
    <View accessible role="progressbar" aria-label="Loading" style={[pageBody, { gap: 20 }]}>
      {FIELDS.map((field) => (
        <View key={field} style={{ gap: 8 }}>
          <SkeletonBone width={100} height={14} />
          <SkeletonBone width="100%" height={56} borderRadius={12} />
        </View>
      ))}
      <SkeletonBone width="100%" height={56} borderRadius={12} />
    </View>
  );
};
