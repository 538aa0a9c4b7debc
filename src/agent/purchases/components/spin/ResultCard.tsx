/*
 * Shows the wallet from a spin in two stages: DrawnCard while it can still be kept or swapped, and
 * KeptCard once it is locked in. Both fill the same private Card, which brings the frame, the
 * entrance, the small heading and a name sized to fit; they add colours, a badge and the text
 * below. KeptCard explains both names when there is a bought one, and otherwise says just where
 * the wallet is.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { LargeSum } from '@/ui/LargeSum';
import { useEntrance } from '@/ui/useEntrance';
import { CK } from '../kit/colors';

const { typography } = theme;

/**
 * Used by the card's style and by the width below, so the two cannot drift apart. That width also
 * takes the card to be wp(90) wide and has to follow if the margins around it change.
 */
const PADDING = wp(4.5);
/** The width that a name has inside the card. */
const NAME_WIDTH = wp(90) - 2 * PADDING;

interface CardProps {
  kicker: string;
  name: string;
  colors?: { borderColor: string; backgroundColor?: string };
  badge?: ReactNode;
  children: ReactNode;
}

/**
 * `colors` comes after the base style and so overrides it; undefined leaves the base as it is. The
 * entrance hook may stand in the markup because this return has no condition before it.
 */
const Card = ({ kicker, name, colors, badge, children }: CardProps) => (
  <Animated.View style={[styles.card, colors, useEntrance(14, 320)]}>
    {badge}
    <Text style={styles.kicker}>{kicker.toUpperCase()}</Text>
    <LargeSum text={name} size={hp(3)} width={NAME_WIDTH} style={styles.name} />
    {children}
  </Animated.View>
);

/**
 * What the person needs to choose between keeping and spinning again.
 */
interface DrawnCardProps {
  name: string;
  bounty: number;
  /** Whether the wallet was drawn before this screen was opened. */
  isEarlier: boolean;
}

/** The wallet on which the wheel has stopped. */
export const DrawnCard = ({ name, bounty, isEarlier }: DrawnCardProps) => {
  // A bounty of 0 counts as none: the card keeps its plain frame and suggests a re-spin. With 5 it
  // takes the accent colours and names the sum.
  const hasBounty = bounty > 0;
  return (
    <Card
      kicker={isEarlier ? 'You drew this earlier' : 'You landed on'}
      name={name}
      colors={hasBounty ? { borderColor: CK.accentBorder, backgroundColor: CK.accentTint } : undefined}
    >
      {hasBounty ? (
        <View style={styles.bounty}>
          <Ionicons name="cash-outline" size={20} color={CK.accentText} />
          <Text style={[styles.text, { color: CK.accentBody }]}>
            {'Holds a '}
            <Text style={styles.sum}>{formatUsdAmount(bounty)}</Text>
            {' bounty'}
          </Text>
        </View>
      ) : (
        <Text style={styles.text}>No bounty on this one. Keep it or re-spin.</Text>
      )}
    </Card>
  );
};

/** The wallet that the person has kept. */
export const KeptCard = ({ name, boughtName }: { name: string; boughtName: string }) => (
  <Card
    kicker="Locked in"
    name={name}
    colors={{ borderColor: CK.successBorder }}
    badge={
      <View style={styles.badge}>
        <Ionicons name="checkmark" size={24} color={CK.success} />
      </View>
    }
  >
    <Text style={styles.text}>
      {boughtName
        ? `${boughtName} is your payable name. ${name} is your free bonus wallet. Both are in My agents.`
        : "It's in My agents now."}
    </Text>
  </Card>
);

/**
 * The border and background here are defaults. KeptCard passes a border colour alone and so stays
 * white. flexShrink on the text lets the bounty line wrap beside its icon instead of running out
 * of the row.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: hp(0.8),
    padding: PADDING,
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 18,
    backgroundColor: '#FFFFFF',
  },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: CK.successBg,
  },
  kicker: { color: CK.textSubtle, fontSize: typography.sizes.sm, fontWeight: '700', letterSpacing: 0.8 },
  name: { color: CK.text },
  bounty: { flexDirection: 'row', alignItems: 'center', gap: wp(2) },
  text: {
    flexShrink: 1,
    color: CK.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: hp(2.4),
    textAlign: 'center',
  },
  sum: { color: CK.accentText, fontWeight: '700' },
});
