/*
 * Draws the seats in their order and the progress of the round. Both rest on one count of opened
 * seats, so the row and the progress agree.
 */
import { StyleSheet, View } from 'react-native';
import type { Circle } from '../../data/circleRecords';
import { memberOf } from '../../rules/circleRules';
import { shared } from '../circleStyles';
import { RoundProgress } from '../kit/RoundProgress';
import { SeatRow } from '../kit/SeatRow';

/** How many seats have opened. */
const openedSeats = ({ status, day, members }: Circle) => {
  if (status === 'complete') return members.length;
  // The day counts from zero: on day 2 three seats are open, those at index 0, 1 and 2, and the
  // current one is index 2. Before the round runs, none are.
  return status === 'running' ? day + 1 : 0;
};

/** The seats of a round, and how far it has come. */
export const Seats = ({ circle }: { circle: Circle }) => {
  const { order, members, status, day, cadence } = circle;
  const opened = openedSeats(circle);
  // Outside a running round the current seat is -1, which matches no index.
  return (
    <View style={[shared.card, styles.card]}>
      <SeatRow
        seats={order.map((name, index) => ({
          name,
          color: memberOf(circle, name).color,
          revealed: index < opened,
        }))}
        current={status === 'running' ? day : -1}
      />
      <RoundProgress
        day={opened}
        total={members.length}
        unit={cadence === 'weekly' ? 'Week' : 'Day'}
        label={status === 'sealed' ? `0 of ${members.length} chairs opened` : undefined}
      />
    </View>
  );
};

const styles = StyleSheet.create({ card: { gap: 18 } });
