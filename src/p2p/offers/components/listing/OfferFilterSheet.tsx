/*
 * Shows a searchable list of choices in a bottom sheet and reports the one that is tapped. The
 * parent holds the sheet's handle through the ref, and the other props go on to the list. The list
 * draws a skeleton first, and the search field and rows a frame later. The typed search is the
 * list's own state, whereas the chosen value belongs to the parent.
 */
import { useEffect, useState, type Ref } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ChoiceList } from '@/ui/ChoiceList';
import { EmptyState } from '@/ui/EmptyState';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryInput } from '@/ui/PrimaryInput';
import { searchChoices, type FilterChoice } from '../../rules/offerFilter';
import { ListSkeleton } from './ListSkeleton';

/**
 * Passed whatever the number of choices, so a search that leaves few rows does not ask for a lower
 * sheet.
 */
const HEIGHT = 600;

interface OfferFilterListProps {
  choices: FilterChoice[];
  /** The `value` of the chosen row. */
  chosen: string;
  placeholder: string;
  /** The text when a search finds nothing; without it the list is just empty. */
  notFound?: string;
  /** While the keyboard is open, a tap on a row only closes it, unless this is set. */
  takesTapsWhileTyping?: boolean;
  /**
   * Gets the whole choice, not just its value. Nothing here closes the sheet or moves the check
   * mark: the mark follows `chosen`, so the caller has to pass the new value.
   */
  onChoose: (choice: FilterChoice) => void;
}

const OfferFilterList = ({
  choices,
  chosen,
  placeholder,
  notFound,
  takesTapsWhileTyping = false,
  onChoose,
}: OfferFilterListProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  // Starts as false on each mount and is not reset after that, so choices that change later are
  // drawn without the skeleton.
  const [isReady, setReady] = useState(false);
  // The rows are drawn one frame later: a long list would hold up the opening of the sheet.
  useEffect(() => {
    const frame = requestAnimationFrame(() => setReady(true));
    // A list that unmounts before the frame comes must not set its state any more.
    return () => cancelAnimationFrame(frame);
  }, []);

  // This return has to stay below the hooks, as React needs the same hooks to run on each render.
  if (!isReady) return <ListSkeleton />;
  // Searched again on each render, so a typed letter or new `choices` show at once. The index
  // handed to the list counts within these results, not within `choices`: a chosen row that is
  // third of all but the only hit has index 0, and one hidden by the search gives -1.
  const found = searchChoices(choices, search);
  return (
    <View style={styles.panel}>
      <PrimaryInput
        placeholder={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        value={search}
        onChangeText={setSearch}
        containerStyle={styles.search}
      />
      <ChoiceList
        search={search}
        data={found}
        chosen={found.findIndex(({ value }) => value === chosen)}
        keyExtractor={({ value }) => value}
        keyboardShouldPersistTaps={takesTapsWhileTyping ? 'handled' : 'never'}
        contentContainerStyle={styles.rows}
        ListEmptyComponent={
          notFound ? (
            <EmptyState icon="search" title="Not found" subtitle={notFound} containerStyle={styles.empty} />
          ) : null
        }
        renderItem={({ item }) => (
          <Pressable
            role="option"
            aria-selected={item.value === chosen}
            style={styles.row}
            onPress={() => onChoose(item)}
          >
            <Text style={[styles.text, item.value === chosen && styles.chosen]}>{item.text}</Text>
            {item.value === chosen ? (
              <Ionicons name="checkmark-circle" size={22} color={colors.primary} />
            ) : null}
          </Pressable>
        )}
      />
    </View>
  );
};

/**
 * The ref is an ordinary prop here and is taken out before the rest is spread, so it does not
 * reach the list.
 */
interface OfferFilterSheetProps extends OfferFilterListProps {
  ref: Ref<FixedSheetHandle>;
}

/** The sheet with the choices of one filter for offers. */
export const OfferFilterSheet = ({ ref, ...list }: OfferFilterSheetProps) => (
  <FixedBottomSheet ref={ref} height={HEIGHT}>
    <OfferFilterList {...list} />
  </FixedBottomSheet>
);

/**
 * The search field and the rows share one side margin, so their edges line up. The large padding
 * below the rows lets the last one scroll clear of the sheet's lower edge.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  panel: { flex: 1 },
  search: { marginHorizontal: spacing.px.lg, marginBottom: spacing.sm },
  rows: { flexGrow: 1, paddingBottom: spacing.xxxl },
  empty: { minHeight: 0 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    marginHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  text: { flex: 1, color: colors.text, fontSize: typography.sizes.md },
  chosen: { color: colors.primary, fontWeight: '700' },
}));
