/*
 * Draws the card for a circle without a chair: a title, a sentence and, while the circle is
 * sealed, a countdown. StateCard gets both texts from wordsFor, which picks them by status, and
 * adds the countdown itself by testing the status again. The card keeps no state of its own, so
 * its words change only with the circle it is given.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { type Circle, MIN_MEMBERS } from '../../data/circleRecords';
import { potOf } from '../../rules/circleRules';
import { shared } from '../circleStyles';
import { Countdown } from '../kit/Countdown';

const wordsFor = (circle: Circle): [title: string, text: string] => {
  const { status, members, organizer } = circle;
  if (status === 'complete') {
    const next = organizer
      ? 'Go again with a new order, or close the circle.'
      : "The organizer decides what's next.";
    return ['Round complete', `Everyone sat once and got $${potOf(circle)}. ${next}`];
  }
  if (status === 'sealed')
    return ['Sealed and ready', 'The order is locked. One chair opens every night at 7pm.'];
  // Whatever status is neither complete nor sealed ends here, so a new status would read as still
  // gathering friends.
  return [
    'Waiting for friends',
    `${members.length} of ${MIN_MEMBERS} minimum. The organizer seals the circle once enough friends join.`,
  ];
};

/** How a circle stands that has no chair. */
export const StateCard = ({ circle }: { circle: Circle }) => {
  const [title, text] = wordsFor(circle);
  return (
    <View style={[shared.card, styles.card]}>
      <Text style={shared.title}>{title}</Text>
      <Text style={[shared.body, shared.centered]}>{text}</Text>
      {circle.status === 'sealed' ? <Countdown to={circle.revealAt} label="to the first reveal" /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: hp(1.2), paddingVertical: hp(2.8) },
});
