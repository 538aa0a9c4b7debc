import { View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { SkeletonBone } from '@/ui/SkeletonBone';

/** Rows in the shape of holdings and movements, until they are there. */
export const RowSkeletons = ({ count }: { count: number }) => (
  <View role="progressbar" aria-label="Loading">
    {Array.from({ length: count }, (_, place) => (
      <View key={place} style={{ flexDirection: 'row', alignItems: 'center', paddingVertical: hp(1.5) }}>
        <SkeletonBone width={wp(10)} height={wp(10)} borderRadius={wp(5)} />
        <View style={{ flex: 1, marginHorizontal: wp(3), gap: hp(0.8) }}>
          <SkeletonBone width="55%" height={hp(1.6)} />
          <SkeletonBone width="35%" height={hp(1.3)} />
        </View>
        <SkeletonBone width={wp(18)} height={hp(1.8)} />
      </View>
    ))}
  </View>
);
