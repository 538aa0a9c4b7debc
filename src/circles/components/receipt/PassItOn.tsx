/*
 * Shows an offer with a button and, after a press, swaps both texts for thanks and drops the
 * button. One local flag drives all of it, and the press calls nothing outside the component.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Pressable } from '@/platform/Pressable';
import { STATUS } from '@/platform/toldAtOnce';
import { shared } from '../circleStyles';
import { tovik } from '../kit/tovik';

const { typography } = theme;

/**
 * Offer, button and thanks all take the name from here, so they can't disagree.
 */
const CHARITY = 'Lantern Street Meals';

/** Offers to give a dollar of the pot away. Like the rest of the game it moves no money. */
export const PassItOn = () => {
  // Turns true once and stays so while the card is mounted, because the only button that sets it
  // is gone by then. Nothing else stores it: a card that is mounted anew makes its offer again.
  const [isGiven, setGiven] = useState(false);
  // Spreading false adds no props, so STATUS applies only from the render that brings the thanks.
  return (
    <View {...(isGiven && STATUS)} style={[shared.card, styles.card]}>
      <Text style={[shared.name, shared.centered]}>
        {isGiven ? `Thanks. $1 went to ${CHARITY}.` : 'Pass $1 on?'}
      </Text>
      <Text style={[shared.body, shared.centered]}>
        {isGiven
          ? 'It was free to send, so all of it got there.'
          : `Give $1 of your pot to ${CHARITY}. Donations are free to send.`}
      </Text>
      {isGiven ? null : (
        <Pressable
          role="button"
          style={({ pressed }) => [styles.give, pressed && shared.pressed]}
          onPress={() => setGiven(true)}
        >
          <Text style={styles.giveText}>{`Give $1 to ${CHARITY}`}</Text>
        </Pressable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { alignItems: 'center', alignSelf: 'stretch', gap: hp(1.2) },
  give: {
    justifyContent: 'center',
    minHeight: tovik.tapMin,
    paddingHorizontal: 18,
    paddingVertical: 8,
    borderWidth: 1.5,
    borderColor: tovik.gold,
    borderRadius: tovik.tapMin / 2,
  },
  giveText: { color: tovik.gold, fontSize: typography.sizes.md, fontWeight: '700', textAlign: 'center' },
});
