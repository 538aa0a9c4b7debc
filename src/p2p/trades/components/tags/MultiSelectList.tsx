/*
 * Shows a searchable list whose rows can be marked, under a header that stays in place while the
 * rows scroll. The search text lives in the list and filters the rows on each render, whereas the
 * marks belong to the parent: a press only reports the row, and the mark changes once the parent
 * passes new selected items. The header is exported as well, for screens that keep their own
 * search text.
 */
import { useState, type ReactElement } from 'react';
import { FlatList, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { EmptyState } from '@/ui/EmptyState';
import { HeaderButton } from '@/ui/HeaderButton';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SearchBox } from '@/ui/SearchBox';
import { useStatusBarSpace } from '@/ui/statusBarSpace';

interface ListHeaderProps {
  title: string;
  /** Whether the arrow leads back over two screens. */
  double?: boolean;
  /**
   * The header doesn't keep this text; the owner must store what handleSearch reports, or typing
   * has no effect.
   */
  search: string;
  handleSearch: (text: string) => void;
  /**
   * Without it no button is drawn, and handleSelect and btnText go unused.
   */
  showSelectAction?: boolean;
  handleSelect?: () => void;
  btnText?: string;
}

/** The head of a list of choices: the way back, the button that takes the choice, and a search. */
export const ListHeader = ({
  title,
  double = false,
  search,
  handleSearch,
  showSelectAction = false,
  handleSelect,
  btnText = 'Select',
}: ListHeaderProps) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  // The back button pops one screen, or two when double is set.
  return (
    <View style={[styles.header, { paddingTop: useStatusBarSpace() }]}>
      <View style={styles.bar}>
        <HeaderButton
          icon="arrow-left"
          label="Go back"
          isLocked={false}
          onPress={() => navigation.pop(double ? 2 : 1)}
        />
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {showSelectAction ? (
          <PrimaryButton title={btnText} buttonStyle={styles.select} onPress={handleSelect} />
        ) : null}
      </View>
      <SearchBox placeholder="Search" search={search} onSearch={handleSearch} />
    </View>
  );
};

interface MultiSelectListProps<Item> {
  title: string;
  listItems: Item[];
  /**
   * The names of three members: the one that is different in each row, the one that is shown, and the one by
   * which `selectedItems` names a row.
   */
  uniqueKey: keyof Item;
  /**
   * Names the member that is both shown and searched; its value is turned into a string first, so
   * numbers work too.
   */
  labelKey: keyof Item;
  selectedKey: keyof Item;
  /**
   * Holds values of the selectedKey member, not whole rows.
   */
  selectedItems: unknown[];
  /**
   * Has to add or remove the row in the parent's selection; nothing is toggled here.
   */
  onClickItem: (item: Item) => void;
  handleSelect: () => void;
  /**
   * When left out, undefined is passed on and the header's own default, Select, applies.
   */
  btnText?: string;
  /** Stands in the place of rows that have not come. */
  placeholder?: ReactElement;
}

/** A searchable list in which several rows can be marked. */
export const MultiSelectList = <Item,>({
  title,
  listItems,
  uniqueKey,
  labelKey,
  selectedKey,
  selectedItems,
  onClickItem,
  handleSelect,
  btnText,
  placeholder = <EmptyState isPart icon="search" title="No results found" subtitle="" />,
}: MultiSelectListProps<Item>) => {
  const [search, setSearch] = useState('');
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Both sides are lower-cased, so BANK finds Bank Transfer. An empty search is contained in every
  // label and keeps all rows. Spaces aren't trimmed. Rows that the search hides stay in the
  // parent's selection.
  const wanted = search.toLowerCase();
  // The header is the first child, hence sticky index 0. It is passed as an element, so the search
  // box keeps its focus while typing; an inline component would be mounted anew on each render.
  // The filter makes a new array every time, so the list redraws its marks; with memoised data and
  // renderItem it would need extraData. The placeholder shows for an empty list and for a search
  // without matches.
  return (
    <FlatList
      style={styles.list}
      contentContainerStyle={styles.content}
      data={listItems.filter((item) => String(item[labelKey]).toLowerCase().includes(wanted))}
      keyExtractor={(item) => String(item[uniqueKey])}
      keyboardShouldPersistTaps="handled"
      stickyHeaderIndices={[0]}
      ListHeaderComponent={
        <ListHeader
          title={title}
          search={search}
          handleSearch={setSearch}
          showSelectAction
          handleSelect={handleSelect}
          btnText={btnText}
        />
      }
      ListEmptyComponent={placeholder}
      renderItem={({ item }) => {
        // Compared without conversion: an id 3 isn't found among the strings, and objects match
        // only by reference.
        const isMarked = selectedItems.includes(item[selectedKey]);
        return (
          <Pressable
            role="checkbox"
            aria-checked={isMarked}
            style={[styles.row, isMarked && styles.marked]}
            onPress={() => onClickItem(item)}
          >
            <Text style={[styles.label, isMarked && styles.markedLabel]}>{String(item[labelKey])}</Text>
            <Ionicons
              name={isMarked ? 'checkmark-circle' : 'ellipse-outline'}
              size={24}
              color={isMarked ? colors.text : colors.lightGray}
            />
          </Pressable>
        );
      }}
    />
  );
};

/**
 * The header has a background of its own so that rows don't show through as they scroll beneath
 * it. The marked styles follow the plain ones in their arrays and override only the background and
 * the weight.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  list: { backgroundColor: colors.background },
  content: { flexGrow: 1, paddingBottom: 24 },
  // As high as the header of the other pages.
  header: {
    paddingHorizontal: PAGE_MARGIN,
    paddingBottom: spacing.md,
    backgroundColor: colors.background,
  },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: wp(14), marginBottom: 16 },
  title: { flex: 1, color: colors.text, fontFamily: 'MontserratMedium', fontSize: typography.sizes.lg },
  select: { width: wp(33), marginVertical: 0, paddingHorizontal: 8, paddingVertical: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: PAGE_MARGIN,
    paddingVertical: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
    backgroundColor: colors.white,
  },
  marked: { backgroundColor: Colors.orangeMedium },
  label: { flex: 1, color: colors.text, fontSize: typography.sizes.md },
  markedLabel: { fontWeight: typography.weights.semibold },
}));
