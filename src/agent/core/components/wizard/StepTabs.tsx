/*
 * Draws wizard progress as numbered circles joined by lines, and lets the user jump between steps.
 * It keeps no state: the current index and the completeness test come from the caller, and a tap
 * only reports an index through onSelect. From these it derives at each render which steps can be
 * opened, which carry a checkmark and which one shows its label.
 */
import { Fragment } from 'react';
import { Text, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';

export interface WizardStep {
  /**
   * Serves as the React key, so it must be unique within the row.
   */
  key: string;
  /**
   * Written out only beside the current circle, but part of the spoken name of every tab.
   */
  label: string;
}

interface StepTabsProps {
  steps: WizardStep[];
  current: number;
  isComplete: (index: number) => boolean;
  onSelect: (index: number) => void;
}

/** The steps of a wizard as a row of circles. A tap opens any step whose forerunners are complete. */
export const StepTabs = ({ steps, current, isComplete, onSelect }: StepTabsProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The first incomplete step is the furthest one that can be opened. With steps 0 and 1 complete
  // and 2 not, this is 2: steps 0 to 2 are open and 3 is locked, even if 3 itself is complete. The
  // result is -1 when no step is incomplete, which has to be tested apart, as no index would be <=
  // -1.
  const firstOpen = steps.findIndex((_step, index) => !isComplete(index));
  return (
    <View role="tablist" style={styles.row}>
      {steps.map(({ key, label }, index) => {
        const isCurrent = index === current;
        const isReachable = firstOpen === -1 || index <= firstOpen;
        // A complete step that lies after the current one keeps its number: going back from step 2
        // to step 0 removes the checkmark from step 1, though it can still be opened.
        const isDone = index < current && isComplete(index);
        return (
          <Fragment key={key}>
            {index > 0 ? (
              <View
                style={[styles.line, { backgroundColor: index <= current ? colors.primary : colors.border }]}
              />
            ) : null}
            <Pressable
              role="tab"
              aria-label={`Step ${index + 1}: ${label}${isDone ? ', done' : ''}`}
              aria-selected={isCurrent}
              aria-disabled={!isReachable}
              disabled={!isReachable || isCurrent}
              hitSlop={8}
              style={[styles.step, { opacity: isReachable ? 1 : 0.4 }]}
              onPress={() => onSelect(index)}
            >
              <View
                style={[
                  styles.circle,
                  isReachable && styles.reachable,
                  isDone && styles.done,
                  isCurrent && styles.current,
                ]}
              >
                {isDone ? (
                  <Ionicons name="checkmark" size={16} color={colors.onPrimary} />
                ) : (
                  <Text style={[styles.number, isCurrent && styles.currentNumber]}>{index + 1}</Text>
                )}
              </View>
              {isCurrent ? (
                <Text numberOfLines={1} style={styles.label}>
                  {label}
                </Text>
              ) : null}
            </Pressable>
          </Fragment>
        );
      })}
    </View>
  );
};

/**
 * The circle's variants are applied in the order reachable, done, current, and a later one
 * overrides the border colour of an earlier one.
 */
const createStyles = themed(({ colors, typography }) => ({
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, minWidth: wp(2), height: 2, marginHorizontal: wp(1.5) },
  step: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    minHeight: 32,
  },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: 14,
  },
  reachable: { borderColor: colors.lightGray },
  done: { borderColor: colors.success, backgroundColor: colors.success },
  current: { borderColor: colors.primary, backgroundColor: colors.primary },
  number: { color: colors.textMuted, fontSize: typography.sizes.base, fontWeight: '700' },
  currentNumber: { color: colors.onPrimary },
  label: {
    flexShrink: 1,
    marginLeft: wp(1.5),
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: '700',
  },
}));
