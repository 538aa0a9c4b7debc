/*
 * Draws a coloured box with an icon, an optional title and one or more paragraphs.
 */
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';

interface WarningProps {
  icon: 'warning-outline' | 'information-circle-outline';
  /**
   * Without a title, or with an empty one, the paragraphs start at the top of the box.
   */
  title?: string;
  /**
   * Each text is its own paragraph and also its React key, so no two in a list may be alike. An
   * empty list leaves just the icon and the title.
   */
  texts: string[];
}

/** What has to be read before money is sent somewhere for good. */
export const Warning = ({ icon, title, texts }: WarningProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.banner}>
      <Ionicons name={icon} size={20} color={colors.warnignTextDark} />
      <View style={styles.texts}>
        {title ? <Text style={[styles.text, styles.title]}>{title}</Text> : null}
        {texts.map((text) => (
          <Text key={text} style={styles.text}>
            {text}
          </Text>
        ))}
      </View>
    </View>
  );
};

/**
 * The flex on texts keeps long paragraphs within the width left by the icon, so they wrap there.
 * The title uses the text style first and adds only the bold weight.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  banner: {
    flexDirection: 'row',
    gap: spacing.px.md,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.warningLight,
  },
  texts: { flex: 1, gap: spacing.xs },
  text: {
    color: colors.warnignTextDark,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  title: { fontWeight: typography.weights.bold },
}));
