import type { ReactElement, ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { opensWithFocus } from '@/platform/panelFocus';
import { Pressable } from '@/platform/Pressable';
import { ChoiceList } from './ChoiceList';
import { SearchBox } from './SearchBox';
import { SlideUpPanel } from './SlideUpPanel';
import { labelOf, searchOptions, type DropdownOption } from './searchOptions';

const MANY = 10;

interface SearchableListModalProps<Option extends DropdownOption> {
  isOpen: boolean;
  title: string;
  options: Option[];
  search: string;
  /** Called with the text that is searched for; without this prop there is no search box. */
  onSearch?: (text: string) => void;
  isChosen: (option: Option) => boolean;
  onSelect: (option: Option) => void;
  onClose: () => void;
  /** Called for the system's back button, where that does not just close the list. */
  onBack?: () => void;
  /** Called for a tap beside the list, where that does not just close it. */
  onTapBeside?: () => void;
  /** Drawn before an option's text: a flag, a logo. */
  renderMark?: (option: Option) => ReactNode;
  emptyText?: string;
  /** Stands in the place of an empty list, instead of `emptyText`. */
  emptyState?: ReactElement;
  /** Stands over the options. */
  notice?: ReactElement;
  /** The most that the list takes of the screen's height, in percent. */
  height?: number;
}

/** The one list to choose from: it slides up over the screen, and can be searched. */
export const SearchableListModal = <Option extends DropdownOption>({
  isOpen,
  title,
  options,
  search,
  onSearch,
  isChosen,
  onSelect,
  onClose,
  onBack = onClose,
  onTapBeside = onClose,
  renderMark,
  emptyText = 'No results found',
  emptyState,
  notice,
  height = 85,
}: SearchableListModalProps<Option>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  const found = onSearch ? searchOptions(options, search) : options;
  const maxHeight = panelHeight(height);
  // A long list keeps its height while a search makes it short.
  const isTall = onSearch && options.length > MANY;
  return (
    <SlideUpPanel
      isOpen={isOpen}
      title={title}
      onClose={onTapBeside}
      onBack={onBack}
      hasCloseButton
      style={[styles.panel, { maxHeight }, isTall && { height: maxHeight }]}
    >
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Pressable role="button" aria-label="Close" hitSlop={12} onPress={onClose}>
          <Ionicons name="close" size={24} color={colors.text} />
        </Pressable>
      </View>
      {onSearch ? (
        <SearchBox search={search} onSearch={onSearch} autoFocus={opensWithFocus} style={styles.search} />
      ) : null}
      <ChoiceList
        data={found}
        chosen={found.findIndex(isChosen)}
        search={search}
        keyExtractor={(option, index) => `${labelOf(option)}-${index}`}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: insets.bottom + hp(3) }}
        ItemSeparatorComponent={() => <View style={styles.line} />}
        ListHeaderComponent={notice}
        ListEmptyComponent={emptyState ?? <Text style={styles.empty}>{emptyText}</Text>}
        renderItem={({ item }) => {
          const chosen = isChosen(item);
          return (
            <Pressable role="option" aria-selected={chosen} style={styles.row} onPress={() => onSelect(item)}>
              {renderMark?.(item)}
              <Text style={[styles.option, chosen && styles.chosen]}>{labelOf(item)}</Text>
              {chosen ? <Ionicons name="checkmark-circle" size={24} color={colors.primary} /> : null}
            </Pressable>
          );
        }}
      />
    </SlideUpPanel>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  panel: { borderTopLeftRadius: 28, borderTopRightRadius: 28 },
  header: { flexDirection: 'row', alignItems: 'center', padding: wp(5) },
  title: { flex: 1, color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  search: { marginHorizontal: wp(5), marginBottom: hp(1) },
  line: { height: 1, marginHorizontal: wp(5), backgroundColor: colors.surfaceAlt },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: wp(5),
    paddingVertical: hp(1),
  },
  option: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  chosen: { color: colors.primary },
  empty: {
    padding: hp(4),
    textAlign: 'center',
    color: colors.textMuted,
    fontSize: typography.sizes.md,
  },
}));
