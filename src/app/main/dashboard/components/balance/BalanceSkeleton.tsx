/*
 * Fills BalanceFrame with shimmering bars in place of the amounts, a plain dot in place of the eye
 * and an empty, disabled picker, so the card keeps its frame while loading.
 */
import { Easing, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Shimmer, ShimmerBone } from '@/ui/Shimmer';
import type { DashboardStyles } from '../home/useDashboardStyles';
import { BalanceFrame } from './BalanceFrame';
import { BalancePicker } from './BalancePicker';

/**
 * The same curve as the CSS keyword "ease". Built once for the module, it remains the same
 * function across renders.
 */
const EASE = Easing.bezier(0.25, 0.1, 0.25, 1);

/** The balance card while its amounts are still on their way. */
export const BalanceSkeleton = ({ styles }: { styles: DashboardStyles }) => (
  <BalanceFrame
    disabled
    isFaded
    styles={styles}
    picker={<BalancePicker disabled styles={styles} currencies={[]} />}
    eye={<View style={styles.dot} />}
  >
    <Shimmer
      base="rgba(255, 255, 255, 0.03)"
      highlight="rgba(255, 255, 255, 0.25)"
      band={wp(100)}
      sweepMs={1500}
      easing={EASE}
    >
      <ShimmerBone style={[styles.bone, { width: wp(48), height: hp(4), marginVertical: hp(0.7) }]} />
      <ShimmerBone style={[styles.bone, { width: wp(32), height: hp(1.8), marginVertical: hp(0.4) }]} />
    </Shimmer>
  </BalanceFrame>
);
