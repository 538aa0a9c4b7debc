/*
 * Draws the steps as numbered circles joined by lines, from the list of steps and one number given
 * by the parent. Nothing is stored: the state of a step follows from comparing its place with
 * `current`. That state picks the circle's colour, the number or check mark, the label's look and
 * the words for screen readers.
 */
import { Fragment } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { OFFER_STEPS } from '../rules/offerSteps';

/** How far the offer has come. */
export const OfferSteps = ({ current }: { current: number }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      {OFFER_STEPS.map(({ label }, index) => {
        // `current` counts from 0, while the drawn and spoken numbers count from 1. With `current`
        // at 1, the first step is done, the second is the present one, and a third is still plain.
        // The line before the second step is then green and the line before the third is not.
        const isDone = index < current;
        const isCurrent = index === current;
        // Colours and the check mark cannot be heard, so the state is added to the spoken label.
        const state = isDone ? ', done' : isCurrent ? ', now' : '';
        // Each line belongs to the step after it, so the first step has none. It is a sibling of
        // the step, not a child, as its `flex: 1` has to share out the free width of the row. The
        // labels serve as keys and so must differ.
        return (
          <Fragment key={label}>
            {index > 0 ? <View style={[styles.line, index <= current && styles.reachedLine]} /> : null}
            <View accessible aria-label={`Step ${index + 1}: ${label}${state}`} style={styles.step}>
              <View style={[styles.circle, isCurrent && styles.current, isDone && styles.done]}>
                {isDone ? (
                  <Ionicons name="checkmark" size={16} color={colors.white} />
                ) : (
                  <Text style={[styles.number, isCurrent && styles.currentNumber]}>{index + 1}</Text>
                )}
              </View>
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1.2}
                style={[styles.label, isCurrent && styles.currentLabel]}
              >
                {label}
              </Text>
            </View>
          </Fragment>
        );
      })}
    </View>
  );
};

/**
 * The line's top margin is 28 / 2 - 1 = 13. Being 2 high, it runs from 13 to 15, right through the
 * circle's middle at 14.
 */
const CIRCLE = 28;

const createStyles = themed(({ colors, spacing, typography }) => ({
  row: {
    flexDirection: 'row',
    paddingHorizontal: PAGE_MARGIN,
    paddingTop: 8,
    paddingBottom: spacing.sm,
  },
  step: { alignItems: 'center', gap: spacing.xs },
  line: { flex: 1, height: 2, marginTop: CIRCLE / 2 - 1, backgroundColor: colors.border },
  reachedLine: { backgroundColor: colors.success },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: colors.lightGray,
    borderRadius: CIRCLE / 2,
  },
  current: { borderColor: colors.primary, backgroundColor: colors.primary },
  done: { borderColor: colors.success, backgroundColor: colors.success },
  number: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  currentNumber: { color: colors.white },
  label: { color: colors.textMuted, fontSize: typography.sizes.sm },
  currentLabel: { color: colors.text, fontWeight: typography.weights.semibold },
}));
