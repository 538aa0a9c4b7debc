import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { LargeSum } from '@/ui/LargeSum';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { UNKNOWN, type rewardFigures } from '../../rules/rewards';
import { FigureHead, FiguresRetry } from '../FigureHead';
import { useReferralStyles } from '../useReferralStyles';
import { useCardReferralsStyles } from './useCardReferralsStyles';

interface RewardsCardProps {
  figures: ReturnType<typeof rewardFigures>;
  /** More people are still on their way, so that the total would only jump. */
  isLoadingMore: boolean;
  /** Missing where the retry stands elsewhere. */
  onRetry?: () => void;
}

/** What the user's referrals have earned and may still bring. */
export const RewardsCard = ({ figures, isLoadingMore, onRetry }: RewardsCardProps) => {
  const shared = useReferralStyles();
  const styles = useCardReferralsStyles();
  const isIncomplete = [figures.total, figures.earned, figures.due].includes(UNKNOWN);
  return (
    <View style={shared.card}>
      <FigureHead
        title="Total Possible Rewards"
        infoTitle="Rewards Info"
        info="Includes earned, due, and estimated pending rewards."
      />
      <View style={styles.total}>
        {isLoadingMore ? (
          <SkeletonBone width={120} height={36} borderRadius={8} />
        ) : (
          <LargeSum text={figures.total} size={hp(3.6)} width={wp(80)} />
        )}
      </View>
      <View style={styles.figures}>
        <View style={styles.figure}>
          <Text style={shared.caption}>EARNED</Text>
          <Text style={styles.figureText}>{figures.earned}</Text>
        </View>
        <View style={styles.figure}>
          <Text style={shared.caption}>DUE</Text>
          <Text style={styles.figureText}>{figures.due}</Text>
        </View>
      </View>
      {isIncomplete && !isLoadingMore && onRetry ? <FiguresRetry onPress={onRetry} /> : null}
    </View>
  );
};
