/*
 * Draws one member of a circle with their record of misses and, while a chair is open, whether
 * they have sent. The row decides if the sending column is there at all, and the inner component
 * fills it with a tick, a clock or a nudge button.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { type CircleMember, YOU } from '../../data/circleRecords';
import { handleOf, missedDays } from '../../rules/circleRules';
import { shared } from '../circleStyles';
import { Avatar } from '../kit/Avatar';
import { LARGEST_IN_ROW, ReliabilityBadge } from '../kit/ReliabilityBadge';
import { tovik } from '../kit/tovik';

const { typography } = theme;

interface MemberRowProps {
  member: CircleMember;
  /**
   * The dividing line is drawn on top of a row, so the first one goes without.
   */
  isFirst: boolean;
  /** Whether the member has sent in this turn; nothing while no chair is open. */
  hasSent?: boolean;
  /**
   * Reached only from the nudge button, which another member's row shows while they have not sent.
   */
  onNudge: () => void;
}

/**
 * Called with hasSent true or false in practice, since the row leaves this out when it is
 * undefined.
 */
const Sending = ({ member, hasSent, onNudge }: Omit<MemberRowProps, 'isFirst'>) => {
  if (hasSent)
    return (
      <View accessible role="img" aria-label="Sent">
        <Ionicons name="checkmark-circle" size={hp(2.8)} color={tovik.green} />
      </View>
    );
  // Nobody nudges themselves, so the person's own row shows a clock in place of the button.
  if (member.name === YOU)
    return (
      <View accessible role="img" aria-label="Not sent yet">
        <Ionicons name="time-outline" size={hp(2.8)} color={tovik.dim} />
      </View>
    );
  return (
    <Pressable
      role="button"
      aria-label={`Nudge @${member.name}`}
      style={({ pressed }) => [styles.nudge, pressed && shared.pressed]}
      onPress={onNudge}
    >
      <Ionicons name="alarm" size={hp(1.9)} color={tovik.ink} />
      <Text maxFontSizeMultiplier={1.3} style={styles.nudgeText}>
        Nudge
      </Text>
    </Pressable>
  );
};

/**
 * hasSent has three states, and undefined must not be treated as false: false shows a clock or a
 * nudge button, while undefined removes the whole column.
 */
export const MemberRow = ({ member, isFirst, hasSent, onNudge }: MemberRowProps) => {
  const { name, color, reliability, misses } = member;
  return (
    <View style={[styles.row, !isFirst && styles.divided]}>
      <Avatar name={name} color={color} size={hp(4.8)} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={shared.name}>
          {handleOf(name)}
        </Text>
        <Text maxFontSizeMultiplier={LARGEST_IN_ROW} style={shared.small}>
          {misses > 0 ? missedDays(misses) : 'No misses'}
        </Text>
      </View>
      <ReliabilityBadge score={reliability} misses={misses} />
      {hasSent === undefined ? null : (
        <View style={styles.sending}>
          <Sending member={member} hasSent={hasSent} onNudge={onNudge} />
        </View>
      )}
    </View>
  );
};

/**
 * The nudge button's radius is half its minimum height, which makes its ends fully round at that
 * height.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 64, paddingVertical: 10 },
  divided: { borderTopWidth: 1, borderTopColor: tovik.line },
  texts: { flex: 1, gap: 2 },
  // As wide as the longest text in this place, so that the badges before it line up.
  sending: { alignItems: 'center', minWidth: 100 },
  nudge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: tovik.tapMin,
    paddingHorizontal: 12,
    borderRadius: tovik.tapMin / 2,
    backgroundColor: tovik.gold,
  },
  nudgeText: { color: tovik.ink, fontSize: typography.sizes.base, fontWeight: '800' },
});
