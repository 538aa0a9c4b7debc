/*
 * Lists the loads made onto one card, taken from the route's cardId, and shows the details of a
 * chosen load in a bottom sheet. Two reads run side by side: one for the whole list, and one for
 * the single load whose id is held in state. Pressing View in a row stores that id and opens the
 * sheet, which then shows whatever the second read returns. The list and the sheet load, fail and
 * retry independently of each other.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { formatCurrency } from '@/ui/format';
import { pageBody, whiteCard } from '@/ui/pageFrame';
import { LoadDetailsBottomSheet } from '../components/loads/LoadDetailsBottomSheet';
import { useCardDetailsWithId, useCardLoads } from '../data/cardHooks';
import { followLoads } from '../data/cardRefresh';
import type { CardLoad } from '../data/cardRecords';
import { writtenTime } from '../rules/cardDisplay';
import { loadStatus } from '../rules/loadStatus';

/**
 * The formatted date is used twice, as the visible text and in the button's label, so that a
 * screen reader can tell one View button from the next.
 */
const LoadRow = ({ load, onView }: { load: CardLoad; onView: () => void }) => {
  const styles = useStyles(createStyles);
  const status = loadStatus(load.status);
  const date = writtenTime(load.created_at);
  return (
    <View style={styles.row}>
      <View style={styles.left}>
        <Text style={styles.date}>{date}</Text>
        <Text style={styles.amount}>{`$${formatCurrency(load.amount)}`}</Text>
      </View>
      <View style={styles.right}>
        <Text style={[styles.status, { color: status.color }]}>{status.text}</Text>
        <TouchableOpacity
          role="button"
          aria-label={`View load of ${date}`}
          style={styles.view}
          onPress={onView}
        >
          <Text style={styles.viewText}>View</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
};

/** What was moved from the wallet onto one card. */
export const CardLoadHistory = () => {
  const navigation = useAppNavigation();
  const { cardId } = useRouteParams<'CardLoadHistory'>();
  const styles = useStyles(createStyles);
  const sheet = useRef<FixedSheetHandle>(null);
  const [chosenId, setChosenId] = useState<Id>();
  const { data, isLoading, refetch } = useCardLoads(cardId);
  // Until a row is pressed chosenId is undefined, so this hook has to accept a missing id. Its
  // result feeds only the sheet.
  const chosen = useCardDetailsWithId(cardId, chosenId);
  // The callback comes from module scope and so keeps one identity. An inline function would be
  // new on every render and make the focus effect run again each time.
  useFocusEffect(followLoads);

  const handleViewDetails = (id: Id) => {
    // Setting the id it already has changes no state, so pressing the same row again would start
    // nothing by itself; the refetch asks for fresh details. A different id reaches the hook with
    // the next render instead.
    if (id === chosenId) void chosen.refetch();
    setChosenId(id);
    sheet.current?.open();
  };

  const content = () => {
    if (isLoading) {
      return (
        <ActivityIndicator size="large" color={Colors.purple} aria-label="Loading" style={styles.middle} />
      );
    }
    // An empty array is truthy, so a card without loads passes this check and gets the list's
    // empty state. Only a read that left no data ends here.
    if (!data) return <ErrorState onRetry={() => void refetch()} />;
    // A load whose id is missing, empty or 0 is keyed by its position, such as "row 3", so that
    // several of them do not share one key.
    return (
      <FlatList
        data={data}
        keyExtractor={({ id }, place) => String(id || `row ${place}`)}
        contentContainerStyle={pageBody}
        ListEmptyComponent={
          <EmptyState icon="wallet" title="No Load History" subtitle="You haven't made any loads yet." />
        }
        renderItem={({ item }) => <LoadRow load={item} onView={() => handleViewDetails(item.id)} />}
      />
    );
  };

  return (
    <Container title="Load History" navigation={navigation} disableScroll>
      {content()}
      <LoadDetailsBottomSheet
        ref={sheet}
        load={chosen.data}
        isLoading={chosen.isLoading}
        onRetry={() => void chosen.refetch()}
        onClose={() => sheet.current?.close()}
      />
    </Container>
  );
};

/**
 * The row has no right padding of its own here; the status and the View button bring theirs, so
 * the button's touch area reaches further than its text. whiteCard is spread last, so its values
 * win wherever it sets the same key.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  middle: { flex: 1 },
  row: {
    flexDirection: 'row',
    marginBottom: spacing.md,
    paddingTop: spacing.lg,
    paddingBottom: spacing.xs,
    paddingLeft: spacing.px.lg,
    ...whiteCard,
  },
  left: { flex: 1 },
  date: { color: colors.textMuted, fontSize: typography.sizes.base },
  amount: {
    marginTop: spacing.xs,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  right: { alignItems: 'flex-end' },
  status: {
    paddingRight: spacing.px.lg,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  view: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingHorizontal: spacing.px.lg,
  },
  viewText: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    textDecorationLine: 'underline',
  },
}));
