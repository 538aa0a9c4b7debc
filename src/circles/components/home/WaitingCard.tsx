/*
 * Shows a circle without a chair as one large pressable card: icon, title, sentence and an extra
 * piece below. The pieces are picked by status in wordsFor, and WaitingCard only lays them out, so
 * a change to what a status shows belongs in wordsFor alone. The card keeps no state of its own
 * and passes a press to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { type Circle, MIN_MEMBERS } from '../../data/circleRecords';
import { potOf } from '../../rules/circleRules';
import { shared } from '../circleStyles';
import { AvatarStack } from '../kit/AvatarStack';
import { ChairIcon } from '../kit/ChairIcon';
import { Countdown } from '../kit/Countdown';
import { round, tovik } from '../kit/tovik';

interface Words {
  icon: ReactNode;
  title: string;
  body: string;
  /**
   * Left out for a complete circle; React renders undefined as nothing, so the card needs no test
   * for it.
   */
  extra?: ReactNode;
}

/**
 * Look shared by the icons of all states, spread into Ionicons and ChairIcon alike, since both
 * take a size and a color.
 */
const ICON = { size: hp(4), color: tovik.gold };

const wordsFor = (circle: Circle): Words => {
  const { status, name, members, revealAt } = circle;
  if (status === 'complete')
    return {
      icon: <Ionicons name="trophy" {...ICON} />,
      title: 'Round complete',
      body: `Everyone in ${name} sat once and got $${potOf(circle)}.`,
    };
  if (status === 'sealed')
    return {
      icon: <Ionicons name="lock-closed" {...ICON} />,
      title: 'The order is sealed',
      body: `${members.length} seats are locked. The first chair opens tonight.`,
      extra: <Countdown to={revealAt} label="to the first reveal" />,
    };
  // Any status other than complete or sealed ends here, with the members so far where a sealed
  // circle has its countdown.
  return {
    icon: <ChairIcon {...ICON} />,
    title: 'Waiting for friends',
    body: `${members.length} of ${MIN_MEMBERS} minimum. Invite friends to seal the circle.`,
    extra: <AvatarStack people={members} size={hp(4.4)} />,
  };
};

interface WaitingCardProps {
  circle: Circle;
  onPress: () => void;
}

/** The newest circle while it has no chair. */
export const WaitingCard = ({ circle, onPress }: WaitingCardProps) => {
  const { icon, title, body, extra } = wordsFor(circle);
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [shared.card, styles.card, pressed && shared.pressed]}
      onPress={onPress}
    >
      <View style={styles.disc}>{icon}</View>
      <Text style={shared.title}>{title}</Text>
      <Text style={[shared.body, shared.centered]}>{body}</Text>
      {extra}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: hp(1.2), paddingVertical: hp(2.8) },
  disc: { ...round(hp(8.4)), backgroundColor: tovik.panel },
});
