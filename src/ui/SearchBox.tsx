/*
 * Draws a search field with a leading icon and a button that empties it. The text belongs to the
 * caller: typing and clearing both go out through `onSearch`, and the field changes once the new
 * `search` comes back in. No filtering or delay happens here.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TextField } from '@/platform/TextField';

interface SearchBoxProps {
  search: string;
  /**
   * Gets the whole text at each change, and an empty string from the clear button.
   */
  onSearch: (text: string) => void;
  autoFocus?: boolean;
  /** The field's name for screen readers. */
  label?: string;
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
}

/** The box in which one searches the list below. */
export const SearchBox = ({
  search,
  onSearch,
  autoFocus,
  label = 'Search',
  placeholder = 'Search...',
  style,
}: SearchBoxProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The clear button is there only while `search` has text. Its `hitSlop` of 13 on each side
  // widens the 18 wide icon to a target of 18 + 2 × 13 = 44.
  return (
    <View style={[styles.box, style]}>
      <Ionicons name="search" size={20} color={colors.secondary} />
      <TextField
        aria-label={label}
        autoFocus={autoFocus}
        placeholder={placeholder}
        placeholderTextColor={colors.lightGray}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        value={search}
        onChangeText={onSearch}
        style={styles.text}
      />
      {search ? (
        <Pressable role="button" aria-label="Clear search" hitSlop={13} onPress={() => onSearch('')}>
          <Ionicons name="close-circle-sharp" size={18} color={colors.secondary} />
        </Pressable>
      ) : null}
    </View>
  );
};

/**
 * The box has no vertical padding, so the text's height of 46 sets its height, and the clear
 * button can come and go without moving the list below.
 */
const createStyles = themed(({ colors, typography, borderRadius }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: wp(3),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  text: {
    flex: 1,
    height: 46,
    marginHorizontal: wp(2),
    color: colors.text,
    fontSize: typography.sizes.md,
  },
}));
