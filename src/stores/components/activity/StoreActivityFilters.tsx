/*
 * Draws a sheet of filter chips, one group for each entry of the rules' filter list. The parent
 * owns the choice: a press computes a new one and passes it up, and the chips are redrawn from
 * what comes back. A new group is therefore added in the rules, not here.
 */
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { chosenWhen } from '@/platform/chosen';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { SheetHeader } from '@/ui/SheetHeader';
import { ACTIVITY_FILTERS, toggled, type ActivityChoice } from '../../rules/activityFilter';
import { useStoreActivityStyles } from './useStoreActivityStyles';

interface StoreActivityFiltersProps {
  choice: ActivityChoice;
  /**
   * Receives the complete new choice, with the other groups included, not just the pressed value.
   */
  onChange: (choice: ActivityChoice) => void;
  onClear: () => void;
  /**
   * Serves both the header and the Apply button. Each press has already been reported, so applying
   * only closes the sheet.
   */
  onClose: () => void;
  /**
   * Lets the parent open and close the sheet, which keeps no open state here.
   */
  ref: Ref<FixedSheetHandle>;
}

/** Narrows the activity by any chips of each group; the list behind it follows at once. */
export const StoreActivityFilters = ({
  choice,
  onChange,
  onClear,
  onClose,
  ref,
}: StoreActivityFiltersProps) => {
  const styles = useStoreActivityStyles();
  return (
    <FixedBottomSheet ref={ref} height={800} openDuration={250}>
      <SheetHeader title="Filters" onClose={onClose} />
      <SheetScrollView contentContainerStyle={styles.sheet}>
        {ACTIVITY_FILTERS.map(({ field, title, values }) => (
          <View key={field} role="group" aria-label={title}>
            <Text style={styles.section}>{title}</Text>
            <View style={styles.chips}>
              {values.map((value) => {
                // Several values of one group can be chosen at once, and pressing a chosen chip
                // goes through the same toggle. The values also serve as keys, so they must be
                // unique within a group.
                const isChosen = choice[field].includes(value);
                return (
                  <TouchableOpacity
                    key={value}
                    role="button"
                    {...chosenWhen(isChosen)}
                    style={[styles.chip, isChosen && styles.chosenChip]}
                    onPress={() => onChange(toggled(choice, field, value))}
                  >
                    <Text style={[styles.chipText, isChosen && styles.chosenChipText]}>{value}</Text>
                  </TouchableOpacity>
                );
              })}
            </View>
          </View>
        ))}
      </SheetScrollView>
      <View style={styles.buttons}>
        <SecondaryButton title="Clear Filters" buttonStyle={styles.button} onPress={onClear} />
        <PrimaryButton title="Apply Filters" buttonStyle={styles.button} onPress={onClose} />
      </View>
    </FixedBottomSheet>
  );
};
