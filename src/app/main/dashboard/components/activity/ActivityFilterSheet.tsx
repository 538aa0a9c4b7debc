/*
 * Draws a bottom sheet of filters with one scrolling row of chips for each entry of
 * ACTIVITY_FILTERS. The sheet holds no copy of the filter: each press sends a complete new filter
 * to the parent, which passes it back in to mark the chosen chips. A row keeps only its scroll
 * position and whether that has been settled. Opening the sheet is left to the holder of the ref.
 */
import { useRef, type Ref } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { panelHeight } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { ACTIVITY_FILTERS, type ActivityFilter } from '../../rules/activityFilter';

/**
 * The least height of the sheet, and the height it has at a normal font size.
 */
const HEIGHT = 450;

/** The room before the chosen chip, in which one sees that other chips come before it. */
const SPACE_BEFORE = 60;

interface ChipRowProps {
  chips: readonly string[];
  chosen: string | undefined;
  /**
   * Receives undefined when the choice is cleared.
   */
  onChoose: (chip: string | undefined) => void;
}

/** Chips side by side; the chosen one is in sight from the start. */
const ChipRow = ({ chips, chosen, onChoose }: ChipRowProps) => {
  const styles = useStyles(createStyles);
  const row = useRef<ScrollView>(null);
  // A ref and not state, because setting it must not draw the row again. Once true, the row is
  // never scrolled by code again.
  const isPlaced = useRef(false);
  // Brings the chosen chip into view once. A chip at 200 scrolls the row to 140, which leaves 60
  // for the end of the chip before it. Without animation the row appears in place instead of
  // sliding there.
  const place = (x: number) => {
    if (isPlaced.current) return;
    isPlaced.current = true;
    row.current?.scrollTo({ x: x - SPACE_BEFORE, animated: false });
  };
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {chips.map((chip) => {
        const isChosen = chosen === chip;
        return (
          <TouchableOpacity
            key={chip}
            role="button"
            {...chosenWhen(isChosen)}
            style={[styles.chip, isChosen && styles.chosenChip]}
            onLayout={({ nativeEvent }) => {
              // A chip's position is known only after layout, so the scroll starts here and not in
              // an effect. Chips that aren't chosen are ignored.
              if (isChosen) place(nativeEvent.layout.x);
            }}
            onPress={() => {
              // Settles the row before the choice changes. Otherwise, in a row that began without
              // a choice, a new layout of the pressed chip could make the row jump under the
              // finger.
              isPlaced.current = true;
              // Pressing the chosen chip again clears the section, so each section has at most one
              // chip.
              onChoose(isChosen ? undefined : chip);
            }}
          >
            <Text style={[styles.chipText, isChosen && styles.chosenText]}>{chip}</Text>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
};

interface ActivityFilterSheetProps {
  filter: ActivityFilter;
  onChange: (filter: ActivityFilter) => void;
  onReset: () => void;
  /**
   * Gives the parent the handle of the sheet.
   */
  ref: Ref<FixedSheetHandle>;
}

/** Narrows the history by one chip of each section; the list behind it follows at once. */
export const ActivityFilterSheet = ({ filter, onChange, onReset, ref }: ActivityFilterSheetProps) => {
  const styles = useStyles(createStyles);
  const { fontScale } = useWindowDimensions();
  // Grows with the system's font size up to panelHeight(85), but never falls below HEIGHT. At a
  // scale of 1.5 it wants 675; if the panel allows 600, it gets 600. At 0.8 it would be 360, so it
  // stays at 450.
  const height = Math.max(HEIGHT, Math.min(panelHeight(85), HEIGHT * fontScale));
  // Each change copies the filter and replaces one section, so the choices in the other sections
  // are kept. Clearing a chip leaves its section in the filter as undefined.
  return (
    <FixedBottomSheet ref={ref} height={height} openDuration={250}>
      <SheetScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          Filters
        </Text>
        {ACTIVITY_FILTERS.map(({ name, title, chips }) => (
          <View key={name} role="group" aria-label={title}>
            <Text style={styles.section}>{title}</Text>
            <ChipRow
              chips={chips}
              chosen={filter[name]}
              onChoose={(chip) => onChange({ ...filter, [name]: chip })}
            />
          </View>
        ))}
        <SecondaryButton title="Reset Filters" buttonStyle={styles.reset} onPress={onReset} />
      </SheetScrollView>
    </FixedBottomSheet>
  );
};

/**
 * The content fills at least the whole sheet, so the automatic top margin moves the reset button
 * to the bottom when there is room to spare. The row's negative margin cancels the content's
 * padding, and the chips add the same padding again, so the first chip lines up with the titles;
 * the three values must change together.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { flexGrow: 1, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  section: {
    marginTop: spacing.lg,
    marginBottom: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  // The chips scroll from edge to edge.
  row: { flexGrow: 0, marginHorizontal: -spacing.px.xl },
  chips: { gap: spacing.px.xs, paddingHorizontal: spacing.px.xl },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surface,
  },
  chosenChip: { borderColor: colors.primary, backgroundColor: colors.primary },
  chipText: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  chosenText: { color: colors.white },
  reset: { marginTop: 'auto', marginBottom: 0 },
}));
