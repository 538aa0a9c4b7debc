/*
 * Draws a search field with a filter button beside it and keeps no state of its own. Edits go out
 * through onSearch and presses through onOpenFilters; the parent does the searching and filtering
 * and passes the results back as search and isFiltered.
 */
import { View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { pageHead } from '@/ui/pageFrame';

interface SearchBarProps {
  /**
   * The field is controlled: the parent must hand the text from onSearch back here, or what was
   * typed does not stay in the field.
   */
  search: string;
  /**
   * Affects the looks of the button alone. Background and icon colour switch together, because a
   * primary icon would vanish on the primary background.
   */
  isFiltered: boolean;
  onSearch: (text: string) => void;
  onOpenFilters: () => void;
}

/** Searches the history; the button beside it opens the filters, and is filled while one is chosen. */
export const SearchBar = ({ search, isFiltered, onSearch, onOpenFilters }: SearchBarProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.bar}>
      <View style={styles.box}>
        <Ionicons name="search" size={20} color={colors.textMuted} />
        <TextField
          aria-label="Search transactions"
          placeholder="Search transactions..."
          placeholderTextColor={colors.textMuted}
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="search"
          value={search}
          onChangeText={onSearch}
          style={styles.text}
        />
      </View>
      <TouchableOpacity
        role="button"
        aria-label="Filters"
        style={[styles.filters, isFiltered && styles.active]}
        onPress={onOpenFilters}
      >
        <Ionicons name="options-outline" size={22} color={isFiltered ? colors.white : colors.primary} />
      </TouchableOpacity>
    </View>
  );
};

/**
 * Shared by the button's two sides and the text field's height, so that both line up in the bar.
 * For the field it is a minimum, which lets larger text make it higher.
 */
const SIDE = 48;

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  bar: {
    ...pageHead,
    flexDirection: 'row',
    gap: spacing.px.sm,
  },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.px.md,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  text: {
    flex: 1,
    minWidth: 0,
    minHeight: SIDE,
    marginLeft: spacing.px.xs,
    color: colors.text,
    fontSize: typography.sizes.md,
  },
  filters: {
    width: SIDE,
    height: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.lg,
    backgroundColor: colors.primaryLight,
  },
  active: { backgroundColor: colors.primary },
}));
