/*
 * Offers the states of a country in a list, with shortcut buttons for some US states. While the
 * states load, a spinner stands in for the whole field, buttons included. After that the list and
 * the buttons share one value and one onSelect, so a choice made in either shows in both. A list
 * without states offers to load them again if onRetry is given.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Capitals } from '@/platform/Capitals';
import { Pressable } from '@/platform/Pressable';
import { ErrorState } from '@/ui/ErrorState';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { US_STATES_ADDITIONAL_REVIEW } from '../../rules/virtualCardSettings';
import { ListField } from './ListField';
import { useVirtualCardStyles } from './useVirtualCardStyles';

interface StateFieldProps {
  value: string;
  /**
   * An empty array makes the list show its empty state.
   */
  states: string[];
  isLoading: boolean;
  /**
   * Decides about the buttons only; the list follows states, whatever the country.
   */
  isInUnitedStates: boolean;
  /**
   * Not shown while the states load, since the field that carries it is then absent.
   */
  error?: string;
  focusFor?: object;
  disabled: boolean;
  onSelect: (state: string) => void;
  /** Missing until a country is chosen. */
  onRetry?: () => void;
}

const LABEL = 'State/Province';

/** The state of the chosen country. US states that the issuer may review more closely have buttons below the list. */
export const StateField = ({ states, isLoading, isInUnitedStates, onRetry, ...field }: StateFieldProps) => {
  const styles = useVirtualCardStyles();
  const { colors } = useTheme();
  // Both hooks stand above this return, because hooks have to run in the same order on each
  // render. Returning here also unmounts the list, so one that was open when loading began is
  // closed afterwards.
  if (isLoading) {
    return (
      <View style={styles.field}>
        <LabelWithTooltip label={`${LABEL} *`} />
        <ActivityIndicator
          size="small"
          color={colors.primary}
          aria-label="Loading"
          style={styles.loadingStates}
        />
      </View>
    );
  }
  return (
    <>
      <ListField
        {...field}
        label={LABEL}
        placeholder="Select state"
        title="Select State/Province"
        options={() => states}
        emptyState={
          onRetry && (
            <ErrorState
              isPart
              title="No results found"
              message="The states may not have been loaded. Please try again."
              onRetry={onRetry}
            />
          )
        }
      />
      {isInUnitedStates ? (
        <>
          <Capitals style={styles.reviewTitle}>⚠️ May Require Additional Review</Capitals>
          <View role="radiogroup" aria-label="May Require Additional Review" style={styles.chips}>
            {US_STATES_ADDITIONAL_REVIEW.map((state) => {
              // Compared by exact text, so a button is marked only if the value is spelled as it
              // is in US_STATES_ADDITIONAL_REVIEW.
              const isChosen = state === field.value;
              return (
                <Pressable
                  key={state}
                  role="radio"
                  aria-checked={isChosen}
                  disabled={field.disabled}
                  style={[styles.chip, isChosen && styles.chosenChip]}
                  onPress={() => field.onSelect(state)}
                >
                  <Text style={[styles.chipText, isChosen && styles.chosenChipText]}>{state}</Text>
                </Pressable>
              );
            })}
          </View>
        </>
      ) : null}
    </>
  );
};
