/*
 * Shows one circle as a pressable row: purpose, name and status at the top, members and progress
 * below, and the chair if there is one. CircleRow asks the circle rules for the status words,
 * their tone and the chair, and leaves the progress to a component of its own, which picks a
 * sentence or RoundProgress by status. Neither keeps state, and a press goes to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Pressable } from '@/platform/Pressable';
import { type Circle, MIN_MEMBERS } from '../../data/circleRecords';
import { chairOf, severalOf, youAreChair } from '../../rules/circleRules';
import { statusChip } from '../../rules/statusChip';
import { shared } from '../circleStyles';
import { AvatarStack } from '../kit/AvatarStack';
import { PurposeEmoji } from '../kit/PurposeEmoji';
import { RoundProgress } from '../kit/RoundProgress';
import { tovik } from '../kit/tovik';
import { PurposeLine } from '../PurposeLine';

const { typography } = theme;

const Progress = ({ circle }: { circle: Circle }) => {
  const { status, members, day, cadence } = circle;
  if (status === 'sealed') return <Text style={shared.small}>First chair opens at 7pm</Text>;
  // Counts what is missing to the minimum: with 2 members and a minimum of 3, severalOf gets 1.
  if (status === 'forming')
    return (
      <Text style={shared.small}>{`${severalOf(MIN_MEMBERS - members.length, 'more friend')} needed`}</Text>
    );
  // The stored day counts from 0 and the shown one from 1, so a day of 2 in a circle of 5 reads as
  // 3 of 5. A complete round passes the member count instead, 5 of 5, since the round has one turn
  // for each member.
  return (
    <RoundProgress
      day={status === 'complete' ? members.length : day + 1}
      total={members.length}
      unit={cadence === 'weekly' ? 'Week' : 'Day'}
    />
  );
};

interface CircleRowProps {
  circle: Circle;
  onPress: () => void;
}

/** One of the person's circles. */
export const CircleRow = ({ circle, onPress }: CircleRowProps) => {
  const [status, tone] = statusChip(circle);
  // The tone is a key of tovik, not a colour itself; the colour found there serves both the border
  // and the text of the chip.
  const color = tovik[tone];
  const chair = chairOf(circle);
  const turn = circle.cadence === 'daily' ? "Tonight's" : "This week's";
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [shared.card, styles.card, pressed && shared.pressed]}
      onPress={onPress}
    >
      <View style={styles.line}>
        <PurposeEmoji emoji={circle.purposeEmoji} size={40} />
        <View style={styles.fill}>
          <Text numberOfLines={1} style={shared.name}>
            {circle.name}
          </Text>
          <PurposeLine circle={circle} style={shared.small} />
        </View>
        <Text maxFontSizeMultiplier={1.3} style={[styles.chip, { borderColor: color, color }]}>
          {status}
        </Text>
      </View>
      <View style={styles.line}>
        <AvatarStack people={circle.members} size={hp(3.6)} />
        <View style={styles.fill}>
          <Progress circle={circle} />
        </View>
      </View>
      {chair ? (
        <Text style={shared.small}>{`${turn} chair: ${youAreChair(circle) ? 'you' : `@${chair.name}`}`}</Text>
      ) : null}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  card: { gap: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1, gap: 2 },
  chip: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 999,
    fontSize: typography.sizes.sm,
    fontWeight: '700',
  },
});
