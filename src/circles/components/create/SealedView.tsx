/*
 * Confirms that a new circle's order is fixed: it shows the number of seats, the hour of the first
 * reveal and the seal code, with one button that opens the circle. The circle arrives as plain
 * values, and the view itself neither loads nor changes it. The button navigates with replace, so
 * this screen leaves the history and going back doesn't return to it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { hourLabel } from '../../rules/newCircle';
import { CirclePage } from '../CirclePage';
import { shared } from '../circleStyles';
import { ChairIcon } from '../kit/ChairIcon';
import { PrimaryButton } from '../kit/PrimaryButton';
import { round, tovik } from '../kit/tovik';

const { typography } = theme;

/**
 * Diameter of one seat; the chair in it takes half of that.
 */
const SEAT = hp(5.2);

export interface SealedCircle {
  circleId: string;
  /**
   * Shown as selectable text, so members can copy it and compare.
   */
  code: string;
  /**
   * Sets both the number in the sentence and how many chairs are drawn: 5 gives "5 seats" and five
   * identical chairs, which tell nothing about who sits where.
   */
  seats: number;
  revealHour: number;
}

/** A new circle whose order is fixed. */
export const SealedView = ({ circleId, code, seats, revealHour }: SealedCircle) => {
  const navigation = useAppNavigation();
  return (
    <CirclePage
      isCentered
      actions={
        <PrimaryButton
          title="Open the circle"
          onPress={() => navigation.replace('TovikCircleDemo', { circleId })}
        />
      }
    >
      <View style={styles.disc}>
        <Ionicons name="lock-closed" size={hp(5)} color={tovik.ink} />
      </View>
      <Text role="heading" style={shared.title}>
        The order is sealed
      </Text>
      <Text style={[shared.body, shared.centered]}>
        {`${seats} seats, shuffled and locked. The first chair opens tonight at ${hourLabel(revealHour)}.`}
      </Text>
      <View style={styles.seats}>
        {Array.from({ length: seats }, (_, index) => (
          <View key={index} style={styles.seat}>
            <ChairIcon size={SEAT * 0.5} color={tovik.dim} />
          </View>
        ))}
      </View>
      <Text selectable style={styles.code}>{`Seal code ${code}`}</Text>
      <Text style={[shared.small, shared.centered]}>
        Everyone sees the same code, so you can all check the order was never changed.
      </Text>
    </CirclePage>
  );
};

const styles = StyleSheet.create({
  disc: { ...round(hp(11)), backgroundColor: tovik.gold },
  seats: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10 },
  seat: { ...round(SEAT), backgroundColor: tovik.panel },
  code: { color: tovik.text, fontFamily: 'monospace', fontSize: typography.sizes.md, textAlign: 'center' },
});
