/*
 * Narrows a list to the items whose text contains what is typed, and hands a tapped item to the
 * caller. The search text is the only state kept here: each change of it renders again and filters
 * the full list anew. The choice itself belongs to the caller, and comes back as selectedItem to
 * mark its row.
 */
import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { LIST_OF_OPTIONS } from '@/platform/chosen';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { PAGE_MARGIN, pageHead } from '@/ui/pageFrame';
import { SearchBox } from '@/ui/SearchBox';

interface SelectListProps<Item> {
  /**
   * Shown in the order given. While the search is empty nothing is left out, since every text
   * includes the empty string.
   */
  listItems: Item[];
  /** The name of the member whose text is shown and searched. */
  labelKey: keyof Item;
  /** The name of the member that is different in each row. */
  uniqueKey: keyof Item;
  /**
   * Gets the whole item, not its key, and is also called for a tap on the row that is already
   * chosen.
   */
  onClickItem: (item: Item) => void;
  selectedItem: Item | undefined;
}

/** A page with a searchable list, of which one item is chosen. */
export const SelectList = <Item,>({
  listItems,
  labelKey,
  uniqueKey,
  onClickItem,
  selectedItem,
}: SelectListProps<Item>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  // Both sides are put in lower case, so "nai" finds "Naira". Spaces count: "usd " with a space at
  // the end does not find "USD".
  const wanted = search.toLowerCase();
  // The search box stands outside the FlatList, so it stays in place while the rows scroll. With
  // "handled", a tap on a row while the keyboard is open chooses that row at once instead of only
  // closing the keyboard.
  return (
    <>
      <View style={styles.header}>
        <SearchBox search={search} onSearch={setSearch} />
      </View>
      <FlatList
        {...LIST_OF_OPTIONS}
        data={listItems.filter((item) => String(item[labelKey]).toLowerCase().includes(wanted))}
        keyExtractor={(item) => String(item[uniqueKey])}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListEmptyComponent={<EmptyState isPart icon="search" title="No results found" subtitle="" />}
        renderItem={({ item }) => {
          // Compares objects by identity, so selectedItem has to be one of the objects in
          // listItems. A copy with the same members marks no row.
          const isSelected = item === selectedItem;
          return (
            <TouchableOpacity
              role="option"
              aria-selected={isSelected}
              style={[styles.row, isSelected && styles.selected]}
              onPress={() => onClickItem(item)}
            >
              <Text style={[styles.label, isSelected && styles.selectedLabel]}>{String(item[labelKey])}</Text>
              {isSelected ? <Ionicons name="checkmark" size={22} color={colors.primary} /> : null}
            </TouchableOpacity>
          );
        }}
      />
    </>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  list: { paddingBottom: 24 },
  header: {
    ...pageHead,
    paddingBottom: spacing.md,
    backgroundColor: colors.background,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 54,
    marginHorizontal: PAGE_MARGIN,
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  selected: { backgroundColor: colors.focusBg },
  label: { flex: 1, color: colors.text, fontSize: typography.sizes.md },
  selectedLabel: { color: colors.primary, fontWeight: typography.weights.semibold },
}));
