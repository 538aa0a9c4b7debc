import { useState } from 'react';
import { FlatList, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { Button } from '@/ui/Button';

interface ListHeaderProps {
  title: string;
  /** Whether the arrow leads back over two screens. */
  double?: boolean;
  search: string;
  handleSearch: (text: string) => void;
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
  const { top } = useSafeAreaInsets();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <View style={styles.bar}>
        <Pressable
          role="button"
          aria-label="Go back"
          style={styles.back}
          onPress={() => navigation.pop(double ? 2 : 1)}
        >
          <Ionicons name="arrow-back" size={24} color={colors.text} />
        </Pressable>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {showSelectAction ? <Button placeholder={btnText} width={33} onPress={handleSelect} /> : null}
      </View>
      <View style={styles.searchBox}>
        <Ionicons name="search" size={20} color={colors.secondary} />
        <TextInput
          aria-label="Search"
          placeholder="Search"
          placeholderTextColor={colors.lightGray}
          autoCapitalize="none"
          autoCorrect={false}
          style={styles.search}
          value={search}
          onChangeText={handleSearch}
        />
      </View>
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
  labelKey: keyof Item;
  selectedKey: keyof Item;
  selectedItems: unknown[];
  onClickItem: (item: Item) => void;
  handleSelect: () => void;
  btnText?: string;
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
}: MultiSelectListProps<Item>) => {
  const [search, setSearch] = useState('');
  const styles = useStyles(createStyles);
  const wanted = search.toLowerCase();
  return (
    <FlatList
      style={styles.list}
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
      renderItem={({ item }) => {
        const isMarked = selectedItems.includes(item[selectedKey]);
        return (
          <Pressable
            role="checkbox"
            aria-checked={isMarked}
            style={[styles.row, isMarked && styles.marked]}
            onPress={() => onClickItem(item)}
          >
            <Text style={styles.label}>{String(item[labelKey])}</Text>
          </Pressable>
        );
      }}
    />
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  list: { backgroundColor: colors.background },
  header: { paddingHorizontal: spacing.px.lg, paddingBottom: spacing.md, backgroundColor: colors.background },
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 60 },
  back: { width: 44, height: 44, justifyContent: 'center' },
  title: { flex: 1, color: colors.text, fontFamily: 'MontserratMedium', fontSize: typography.sizes.lg },
  searchBox: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.sm,
    paddingHorizontal: spacing.px.lg,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surfaceAlt,
  },
  search: { flex: 1, minWidth: 0, height: 46, color: colors.text, fontSize: typography.sizes.md },
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.xl,
    paddingVertical: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
    backgroundColor: colors.white,
  },
  marked: { backgroundColor: Colors.orangeMedium },
  label: { color: colors.text, fontSize: typography.sizes.md },
}));
