/*
 * Spins an avatar for a moment and then shows whose turn it is and what the pot is. The name is
 * told once a timer as long as the spin has run out, or at once when the system asks for reduced
 * motion, which also leaves out the spin. Until then the lines are laid out but invisible and
 * hidden from screen readers. The same content goes into a Pressable or a plain group, depending
 * on whether onPress is given.
 */
import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { cubicBezier, useReducedMotion, type CSSAnimationKeyframes } from 'react-native-reanimated';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Pressable } from '@/platform/Pressable';
import { STATUS } from '@/platform/toldAtOnce';
import type { CircleMember } from '../../data/circleRecords';
import { handleOf } from '../../rules/circleRules';
import { Avatar } from './Avatar';
import { PurposeEmoji } from './PurposeEmoji';
import { tovik } from './tovik';

const { typography } = theme;

const AVATAR = hp(10.5);
/**
 * Length of both the spin and the timer that tells the name, so that the two end at about the same
 * time.
 */
const SPIN_MS = 900;

/**
 * The perspective has to come before the rotation in the list, or the turn would look flat.
 */
const turnedBy = (rotateY: string) => ({ transform: [{ perspective: 800 }, { rotateY }] });

/** Keyframes run beside the script, which may be busy with the rest of the screen. */
const SPIN = {
  animationName: { from: turnedBy('0deg'), to: turnedBy('1080deg') } satisfies CSSAnimationKeyframes,
  animationDuration: SPIN_MS,
  animationTimingFunction: cubicBezier(0.2, 0.8, 0.2, 1),
};

interface ChairRevealProps {
  chair: CircleMember;
  pot: number;
  purposeEmoji: string;
  purposeLabel: string;
  streakCount: number;
  /** The person is the chair. */
  you: boolean;
  onPress?: () => void;
}

/**
 * Tonight's chair, told after the card has turned three times. Only a newly mounted card turns: give it the
 * circle's turn as its key.
 */
export const ChairReveal = ({
  chair,
  pot,
  purposeEmoji,
  purposeLabel,
  streakCount,
  you,
  onPress,
  children,
}: PropsWithChildren<ChairRevealProps>) => {
  const isStill = useReducedMotion();
  const [hasTurned, setTurned] = useState(false);
  // Runs once per mount, so a new chair in a card that stays mounted shows at once, without a spin
  // or a wait. The cleanup stops the timer if the card goes away before the 900 ms are over.
  useEffect(() => {
    const timer = setTimeout(() => setTurned(true), SPIN_MS);
    return () => clearTimeout(timer);
  }, []);
  // With reduced motion this is true from the first render, and the timer then changes nothing on
  // view.
  const isTold = isStill || hasTurned;

  // One sentence for screen readers, which read the label of the outer element in place of the
  // texts inside it.
  const told = you
    ? `Tonight's chair is you. $${pot} is yours.`
    : `Tonight's chair: @${chair.name}, $${pot}, ${purposeLabel}`;
  const content = (
    <>
      <Text style={styles.lead}>
        {you ? 'The music stopped on you.' : "The music stopped. Tonight's chair:"}
      </Text>
      <Animated.View style={[styles.turning, !isStill && SPIN]}>
        <View style={styles.ring}>
          <Avatar name={chair.name} color={chair.color} size={AVATAR} />
        </View>
        <Text allowFontScaling={false} style={styles.tag}>
          chair
        </Text>
      </Animated.View>
      <View {...STATUS}>
        <View aria-hidden={!isTold} style={[styles.lines, !isTold && styles.untold]}>
          <Text style={styles.name}>{handleOf(chair.name)}</Text>
          <Text style={styles.pot}>{`$${pot} ${you ? 'is yours' : 'is theirs'}`}</Text>
        </View>
      </View>
      <View style={styles.purpose}>
        <PurposeEmoji emoji={purposeEmoji} size={hp(3)} />
        <Text style={styles.purposeText}>{`${purposeLabel} · streak ${streakCount}`}</Text>
      </View>
      {children}
    </>
  );

  // The label names the chair, so it is left out while the card turns; otherwise a screen reader
  // would give the name away early.
  const label = isTold ? told : undefined;
  return onPress ? (
    <Pressable role="button" aria-label={label} style={styles.card} onPress={onPress}>
      {content}
    </Pressable>
  ) : (
    <View accessible role="group" aria-label={label} style={styles.card}>
      {content}
    </View>
  );
};

/**
 * The untold style works by opacity, so the lines keep their room and the card doesn't grow when
 * they appear. The shadow adds 99 to the orange as its alpha, 60 %, which needs a colour of six
 * hex digits.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: hp(1.4),
    paddingHorizontal: 16,
    paddingVertical: hp(2.4),
    borderRadius: 24,
    backgroundColor: tovik.ink2,
  },
  lead: { color: tovik.mute, fontSize: typography.sizes.md, textAlign: 'center' },
  turning: { alignItems: 'center', paddingBottom: 10 },
  ring: {
    padding: 4,
    borderWidth: 4,
    borderColor: tovik.gold,
    borderRadius: 999,
    boxShadow: `0 0 28px ${tovik.orange}99`,
  },
  tag: {
    position: 'absolute',
    bottom: 0,
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 999,
    backgroundColor: tovik.gold,
    color: tovik.ink,
    fontSize: typography.sizes.sm,
    fontWeight: '800',
  },
  lines: { alignItems: 'center', gap: 2 },
  untold: { opacity: 0 },
  name: {
    color: tovik.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
    textAlign: 'center',
  },
  pot: {
    color: tovik.gold,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  purpose: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  purposeText: { flexShrink: 1, color: tovik.mute, fontSize: typography.sizes.base },
});
