/*
 * Draws a tinted box with an icon, a text and optional children below the text, plus the links
 * that go into it. The tone picks all four colours at once and also decides whether the box is
 * announced as an alert. Callers put a single link straight into the notice, or wrap several so
 * that they share a line.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { CK } from '../kit/colors';

const { typography } = theme;

/**
 * Exported because the card for a failed payment uses the same colours without being a notice.
 */
export const ERROR = { text: '#B42318', ground: '#FEF3F2', border: '#FECDCA' } as const;

/**
 * Each tone needs icon, text, ground and border. For errors, the spread brings the last three, and
 * the icon takes the text colour.
 */
const TONES = {
  accent: { icon: CK.accentText, text: CK.accentBody, ground: CK.accentTint, border: CK.accentBorder },
  error: { icon: ERROR.text, ...ERROR },
};

interface NoticeProps {
  icon: IconName;
  tone: keyof typeof TONES;
  text: ReactNode;
  isBold?: boolean;
}

/** A notice for the buyer; its children, below the text, are the links and rows that help. */
export const Notice = ({ icon, tone, text, isBold, children }: PropsWithChildren<NoticeProps>) => {
  // Only the error tone interrupts a screen reader. Children that are null, as when a failure has
  // no link to offer, count as none and leave the normal padding below.
  const colors = TONES[tone];
  return (
    <View
      {...(tone === 'error' ? ALERT : {})}
      style={[
        styles.notice,
        { borderColor: colors.border, backgroundColor: colors.ground },
        children ? styles.withRows : null,
      ]}
    >
      <Ionicons name={icon} size={20} color={colors.icon} />
      <View style={styles.body}>
        <Text style={[styles.text, { color: colors.text }, isBold && styles.bold]}>{text}</Text>
        {children}
      </View>
    </View>
  );
};

/** A line of links below the text of a notice. */
export const NoticeLinks = ({ children }: PropsWithChildren) => <View style={styles.links}>{children}</View>;

interface NoticeLinkProps {
  title: string;
  color: string;
  onPress: () => void;
}

/**
 * Starts at the left and is only as wide as its title, so the empty space beside it does not react
 * to a tap.
 */
export const NoticeLink = ({ title, color, onPress }: NoticeLinkProps) => (
  <Pressable role="button" style={styles.link} onPress={onPress}>
    <Text style={[styles.linkText, { color }]}>{title}</Text>
  </Pressable>
);

/**
 * The smaller paddingBottom wins over paddingVertical because it is the more specific property.
 * Links are at least 44 high, to be easy to hit.
 */
const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    gap: wp(2.5),
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.4),
    borderWidth: 1,
    borderRadius: 14,
  },
  // Links and rows bring room of their own, so the notice needs less below them.
  withRows: { paddingBottom: hp(0.4) },
  body: { flex: 1 },
  text: { fontSize: typography.sizes.base, lineHeight: hp(2.3) },
  bold: { fontWeight: '700' },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: wp(6) },
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44 },
  linkText: { fontSize: typography.sizes.md, fontWeight: '700' },
});
