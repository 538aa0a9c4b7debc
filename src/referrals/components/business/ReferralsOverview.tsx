/*
 * Shows two figures of the business programme side by side, under a head that explains them. While
 * they load, a grey bone stands in place of each value but the labels stay, so the card keeps its
 * form. The values arrive as finished text, and nothing is reckoned here.
 */
import { Text, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { FigureHead, FiguresRetry } from '../FigureHead';
import { useReferralStyles } from '../useReferralStyles';
import { useBusinessReferralStyles } from './useBusinessReferralStyles';

interface ReferralsOverviewProps {
  /**
   * Not drawn while `isLoading` is true, so what it holds then does not matter.
   */
  recent: string;
  due: string;
  isLoading: boolean;
  /** Given only where a figure could not be read. */
  onRetry?: () => void;
}

/** How many stores came of late, and what is still to be paid for them. */
export const ReferralsOverview = ({ recent, due, isLoading, onRetry }: ReferralsOverviewProps) => {
  const shared = useReferralStyles();
  const styles = useBusinessReferralStyles();
  // Label, value and the width of the bone that stands for the value. The label is also the key of
  // the list, so no two may be alike.
  const figures = [
    ['RECENT', recent, 60],
    ['DUE', due, 80],
  ] as const;
  return (
    <View style={shared.card}>
      <FigureHead
        title="Referrals Overview"
        infoTitle="Referrals Info"
        info="Track your recent referrals and pending rewards."
      />
      <View style={styles.figures}>
        {figures.map(([label, value, width]) => (
          <View key={label} style={styles.figure}>
            <Capitals style={shared.caption}>{label}</Capitals>
            {isLoading ? (
              <SkeletonBone width={width} height={22} />
            ) : (
              <Text style={styles.figureText}>{value}</Text>
            )}
          </View>
        ))}
      </View>
      {onRetry ? <FiguresRetry onPress={onRetry} /> : null}
    </View>
  );
};
