/*
 * Draws one step of a vertical progress list: a dot with a connecting line on the left, and the
 * title, description and any children on the right. The state alone decides the colours. Completed
 * and current steps are purple, and any other state is grey.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { theme } from '@/core/theme/theme';
import type { StepState } from '../../rules/kycSteps';

interface KycStepProps {
  title: string;
  description: string;
  state: StepState;
  /**
   * Drops the connecting line, as there is no next dot for it to reach.
   */
  isLast: boolean;
}

/**
 * A completed step gets a tick on plain purple. The others share a gradient with a small core,
 * white for the current step and grey for the rest.
 */
const Dot = ({ state }: { state: StepState }) => {
  if (state === 'completed') {
    return (
      <View style={[styles.dot, styles.completed]}>
        <Text style={styles.tick}>✓</Text>
      </View>
    );
  }
  const isCurrent = state === 'current';
  return (
    <LinearGradient
      colors={isCurrent ? [Colors.purple, '#8a4fff'] : ['#9ca3af', '#d1d5db']}
      style={styles.dot}
    >
      <View style={[styles.core, { backgroundColor: isCurrent ? '#fff' : '#d1d5db' }]} />
    </LinearGradient>
  );
};

/** One step of the identity check, with the line that leads to the next. */
export const KycStep = ({ title, description, state, isLast, children }: PropsWithChildren<KycStepProps>) => {
  // Colours the texts only. The line turns purple on completed steps alone, so with a completed, a
  // current and a later step, the first line is purple and the second grey.
  const isReached = state === 'completed' || state === 'current';
  return (
    <View role="listitem" aria-current={state === 'current' ? 'step' : undefined} style={styles.row}>
      <View style={styles.marks}>
        <Dot state={state} />
        {isLast ? null : (
          <View
            style={[styles.line, { backgroundColor: state === 'completed' ? Colors.purple : '#e5e7eb' }]}
          />
        )}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.title, { color: isReached ? Colors.purple : '#9ca3af' }]}>{title}</Text>
        <Text style={[styles.description, { color: isReached ? '#6b7280' : '#9ca3af' }]}>{description}</Text>
        {children}
      </View>
    </View>
  );
};

/**
 * The line takes the height that the dot leaves free in its column. The row stretches that column
 * to the height of the texts, so the line grows with a long description or with children and still
 * meets the next dot.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  marks: { alignItems: 'center', width: 32, marginRight: theme.spacing.px.lg },
  dot: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  completed: { backgroundColor: Colors.purple },
  tick: { color: '#fff', fontSize: 16, fontWeight: '700' },
  core: { width: 10, height: 10, borderRadius: 5 },
  line: { flex: 1, width: 2, minHeight: 24 },
  texts: { flex: 1, paddingTop: 5, paddingBottom: theme.spacing.xxxl },
  title: { fontSize: theme.typography.sizes.lg, fontWeight: '700' },
  description: {
    marginTop: theme.spacing.xs,
    fontSize: theme.typography.sizes.base,
    lineHeight: theme.typography.lineHeights.normal,
  },
});
