/*
 * Draws one row that is a link to a help page: pressing it hands `path` to `openCardGuide`.
 */
import { Text } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { openCardGuide } from './openCardGuide';

/** Leads to a page of help, by its path on the web site. */
export const GuideLink = ({ path }: { path: string }) => {
  // The first icon is a sibling of the text, so the row's gap parts them. The second sits inside
  // the text and flows after its last word, also when the line wraps.
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="link" style={styles.row} onPress={() => void openCardGuide(path)}>
      <Ionicons name="information-circle-outline" size={20} color={colors.primary} />
      <Text style={styles.text}>
        {'View User Guide for more information '}
        <Ionicons name="open-outline" size={16} color={colors.primary} />
      </Text>
    </TouchableOpacity>
  );
};

/**
 * `flexShrink` lets the sentence wrap on a narrow screen instead of pushing the icon out of the
 * row.
 */
const createStyles = themed(({ colors, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    paddingVertical: 8,
  },
  text: {
    flexShrink: 1,
    color: colors.primary,
    fontSize: typography.sizes.base,
    textDecorationLine: 'underline',
  },
}));
