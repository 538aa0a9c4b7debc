/*
 * Shows the time left until a given moment and renews it every second. The visible text uses the
 * shown form from timeLeft, while an invisible layer over the pill carries the spoken form for
 * screen readers. The interval runs from mount to unmount, even past the end of the countdown.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { timeLeft } from '../../rules/timeLeft';
import { tovik } from './tovik';

const { typography } = theme;

const TICK_MS = 1000;

interface CountdownProps {
  /** The moment at which the countdown ends. */
  to: number;
  label: string;
  tone?: string;
}

export const Countdown = ({ to, label, tone = tovik.gold }: CountdownProps) => {
  // Read from the clock at each tick, not counted down, so late or skipped ticks don't add up to
  // an error. A changed end needs no new interval, as the time left is worked out at each render.
  const [now, setNow] = useState(() => Date.now());
  useEffect(() => {
    const ticker = setInterval(() => setNow(Date.now()), TICK_MS);
    return () => clearInterval(ticker);
  }, []);
  const { shown, spoken } = timeLeft(to, now);
  return (
    <View style={styles.pill}>
      {/* The seconds are no part of what is told whenever it changes. */}
      <View
        accessible
        role="timer"
        aria-live="polite"
        aria-label={`${spoken} ${label}`}
        style={StyleSheet.absoluteFill}
      />
      <Ionicons name="time-outline" size={hp(1.9)} color={tone} />
      <Text aria-hidden style={[styles.text, { color: tone }]}>{`${shown} ${label}`}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 999,
    backgroundColor: tovik.ink,
  },
  text: { flexShrink: 1, fontSize: typography.sizes.md, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
