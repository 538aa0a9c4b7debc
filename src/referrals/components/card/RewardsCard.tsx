/*
 * Shows the total of possible rewards with the earned and due parts below it. A figure has three
 * conditions, decided one by one: undefined draws a placeholder bone, UNKNOWN is shown as it
 * stands and calls for a retry, and other text is the amount itself.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Capitals } from '@/platform/Capitals';
import { LargeSum } from '@/ui/LargeSum';
import { SkeletonBone, TextBone } from '@/ui/SkeletonBone';
import { UNKNOWN } from '../../rules/rewards';
import { FigureHead, FiguresRetry } from '../FigureHead';
import { useReferralStyles } from '../useReferralStyles';
import { useCardReferralsStyles } from './useCardReferralsStyles';

/**
 * The figures arrive as finished text, so nothing is added up or formatted here. The three keys
 * must be present, though their values may be undefined.
 */
interface RewardsCardProps {
  /** A missing figure is still being read. */
  figures: Record<'earned' | 'due' | 'total', string | undefined>;
  /** Missing where the retry stands elsewhere on the screen. */
  onRetry?: () => void;
}

/** What the user's referrals have earned and may still bring. */
export const RewardsCard = ({ figures, onRetry }: RewardsCardProps) => {
  const shared = useReferralStyles();
  const styles = useCardReferralsStyles();
  const { total, earned, due } = figures;
  // One UNKNOWN among the three is enough. With total undefined, earned UNKNOWN and due "$10.00",
  // the card shows a bone for the total and, if onRetry is given, the retry as well. Figures that
  // are merely undefined bring no retry.
  const isIncomplete = [total, earned, due].includes(UNKNOWN);
  const parts = [
    ['EARNED', earned],
    ['DUE', due],
  ] as const;
  return (
    <View style={shared.card}>
      <FigureHead
        title="Total Possible Rewards"
        infoTitle="Rewards Info"
        info="Includes earned, due, and estimated pending rewards."
      />
      <View style={styles.total}>
        {total === undefined ? (
          <SkeletonBone width={120} height={36} borderRadius={8} />
        ) : (
          <LargeSum text={total} size={hp(3.6)} width={wp(80)} />
        )}
      </View>
      <View style={styles.figures}>
        {parts.map(([label, figure]) => (
          <View key={label} style={styles.figure}>
            <Capitals style={shared.caption}>{label}</Capitals>
            {figure === undefined ? (
              <TextBone textStyle={styles.figureText} width={80} />
            ) : (
              <Text style={styles.figureText}>{figure}</Text>
            )}
          </View>
        ))}
      </View>
      {isIncomplete && onRetry ? <FiguresRetry onPress={onRetry} /> : null}
    </View>
  );
};
