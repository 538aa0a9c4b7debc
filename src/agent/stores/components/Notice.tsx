/*
 * Draws a shaded box with an icon beside an optional title and a text. The reason in `why` chooses
 * just the icon; the wording is up to the caller.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';

/**
 * The keys double as the type of `why`, so a new entry here is at once a new reason. `as const`
 * keeps the icon names literal instead of widening them to string.
 */
const ICONS = { inactive: 'pause-circle-outline', locked: 'lock-closed-outline' } as const;

interface NoticeProps {
  /** Whether the store is switched off, or the person lacks the right. */
  why: keyof typeof ICONS;
  title?: string;
  children: string;
}

/** Tells why something cannot be done in a store. */
export const Notice = ({ why, title, children }: NoticeProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={styles.box}>
      <Ionicons name={ICONS[why]} size={hp(2.6)} color={colors.textMuted} />
      <View style={styles.texts}>
        {title ? <Text style={texts.strong}>{title}</Text> : null}
        <Text style={texts.note}>{children}</Text>
      </View>
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    padding: wp(3.5),
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  texts: { flex: 1, gap: 2 },
}));
