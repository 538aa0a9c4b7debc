/*
 * Shows a centred spinner with a title and, if given, a line of text. It runs no timer and checks
 * nothing, so the caller decides when to replace it.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';

/** Shown while the partner works: what happens, and how long that takes. */
export const Waiting = ({ title, text }: { title: string; text?: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // "polite" lets a screen reader announce a changed title or text once it has finished speaking.
  return (
    <View aria-live="polite" style={styles.block}>
      <ActivityIndicator size="large" color={colors.primary} />
      <Text style={styles.title}>{title}</Text>
      {text ? <Text style={texts.lead}>{text}</Text> : null}
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: hp(1) },
  title: {
    marginTop: hp(1.5),
    color: colors.text,
    fontSize: typography.sizes.lg,
    fontWeight: '600',
    textAlign: 'center',
  },
}));
