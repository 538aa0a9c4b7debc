/*
 * Shows the chair of the present turn with its pot, and below it one line on where the person
 * stands. That line is picked in a fixed order: the chair sees how many friends have sent, a
 * person who has sent sees a confirmation, and the others see a countdown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import type { Circle, CircleMember } from '../data/circleRecords';
import { potOf, youAreChair, youSent } from '../rules/circleRules';
import { ChairReveal } from './kit/ChairReveal';
import { Countdown } from './kit/Countdown';
import { tovik } from './kit/tovik';

const { typography } = theme;

/** How this turn stands for the person. */
const Turn = ({ circle }: { circle: Circle }) => {
  // The chair does not send to itself, so it is left out of the total: five members with two sent
  // read "2 of 4 friends sent so far".
  const { sent, members, late, dueAt } = circle;
  if (youAreChair(circle))
    return <Text style={styles.green}>{`${sent.length} of ${members.length - 1} friends sent so far`}</Text>;
  if (youSent(circle))
    return (
      <View style={styles.sent}>
        <Ionicons name="checkmark-circle" size={hp(2.2)} color={tovik.green} />
        <Text style={styles.sentText}>Sent. Next chair opens tomorrow at 7pm.</Text>
      </View>
    );
  // Both countdowns run to the same dueAt. Being late changes only the label and the colour, so
  // dueAt must already hold the end of the grace time by then.
  return late ? (
    <Countdown to={dueAt} label="grace left" tone={tovik.red} />
  ) : (
    <Countdown to={dueAt} label="left to send" />
  );
};

interface ChairCardProps {
  circle: Circle;
  chair: CircleMember;
  streak: number;
  /**
   * Handed to ChairReveal as it is, so a card without it passes on undefined.
   */
  onPress?: () => void;
}

/** The chair of this turn, and what the person has to do with it. */
export const ChairCard = ({ circle, chair, streak, onPress }: ChairCardProps) => (
  <ChairReveal
    chair={chair}
    pot={potOf(circle)}
    purposeEmoji={circle.purposeEmoji}
    purposeLabel={circle.purposeLabel}
    streakCount={streak}
    you={youAreChair(circle)}
    onPress={onPress}
  >
    <Turn circle={circle} />
  </ChairReveal>
);

const styles = StyleSheet.create({
  green: { color: tovik.green, fontSize: typography.sizes.md, fontWeight: '700', textAlign: 'center' },
  sent: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 20,
    backgroundColor: tovik.ink,
  },
  sentText: { flexShrink: 1, color: tovik.text, fontSize: typography.sizes.base },
});
