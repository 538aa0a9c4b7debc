/*
 * Shows how far the setup of a store has come and, when expanded, its steps with ways to open or
 * skip them. The store record, the counts and the skipped steps are joined into one list by
 * checklistSteps, and the bar, the "done" text and the rows are all drawn from that list. Opening
 * a step navigates with the store's id and name, while skipping goes through setSkip, whose saving
 * and error values flow back into the rows and the line below them.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import type { AppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useSetupCounts } from '../../data/hooks';
import type { AgentStore } from '../../data/records';
import { useSkippedSteps } from '../../hooks/useSkippedSteps';
import { checklistProgress, checklistSteps } from '../../rules/setupChecklist';
import { isInactive } from '../../rules/storeRules';
import { SetupStep } from './SetupStep';

/**
 * Looked up by step key, so a new kind of step needs an entry here before it can be opened. The
 * const assertion keeps the route names literal, which lets navigate check them.
 */
const ROUTES = {
  setup: 'AgentStoreSettings',
  int: 'AgentStorePayLinks',
  team: 'AgentStoreTeam',
  inv: 'AgentStoreInvoices',
} as const;

interface SetupChecklistProps {
  store: AgentStore;
  isOwner: boolean;
  /**
   * Only seeds the state: changing it later neither opens nor closes a list that is already
   * mounted.
   */
  expandedInitially: boolean;
  navigation: AppNavigation;
}

/** The steps that a new store still needs. The list disappears once nothing is left to do. */
export const SetupChecklist = ({ store, isOwner, expandedInitially, navigation }: SetupChecklistProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle();
  const [isExpanded, setExpanded] = useState(expandedInitially);
  const isOff = isInactive(store);
  // Gets false for an inactive store, whose counts would go unused because nothing is rendered for
  // it.
  const counts = useSetupCounts(store.id, !isOff).data;
  const { skipped, saving, error, setSkip } = useSkippedSteps(store);
  // Stands below the hooks, since React needs the same hooks in the same order on each render.
  // Without counts the list stays hidden, so no step shows a wrong state before its numbers are
  // known.
  if (isOff || !counts) return null;

  // The later key wins in the spread, so the skipped steps from the hook replace any value on the
  // store record, and the whole card follows the hook's current state.
  const steps = checklistSteps({ ...store, onboardingSkipped: skipped }, counts);
  const progress = checklistProgress(steps);
  // With four steps, a progress of 3 shows "3/4 done" and a progress of 4 removes the card.
  if (progress === steps.length) return null;

  return (
    <View style={[card, styles.card]}>
      <TouchableOpacity
        role="button"
        aria-expanded={isExpanded}
        style={styles.header}
        onPress={() => setExpanded(!isExpanded)}
      >
        <Ionicons name="rocket-outline" size={hp(2.6)} color={colors.primary} />
        <View style={styles.middle}>
          <View style={styles.titles}>
            <Text style={texts.title}>Set up your store</Text>
            <Text style={texts.small}>{`${progress}/${steps.length} done`}</Text>
          </View>
          <View style={styles.bar}>
            {steps.map(({ key, done, skipped: isSkipped }) => (
              <View key={key} style={[styles.segment, (done || isSkipped) && styles.filled]} />
            ))}
          </View>
        </View>
        <Ionicons name={isExpanded ? 'chevron-up' : 'chevron-down'} size={hp(2.1)} color={colors.lightGray} />
      </TouchableOpacity>
      {isExpanded ? (
        <>
          {steps.map((step) => (
            <SetupStep
              key={step.key}
              step={step}
              isOwner={isOwner}
              saving={saving}
              onOpen={() => navigation.navigate(ROUTES[step.key], { storeId: store.id, name: store.name })}
              onSkip={(skip) => void setSkip(step.key, skip)}
            />
          ))}
          <ErrorText message={error} />
        </>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(0.6) },
  header: { flexDirection: 'row', alignItems: 'center', gap: wp(3), minHeight: 60, paddingVertical: hp(1) },
  middle: { flex: 1, gap: hp(1) },
  titles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: wp(2),
  },
  bar: { flexDirection: 'row', gap: wp(1) },
  segment: { flex: 1, height: 5, borderRadius: 3, backgroundColor: colors.border },
  filled: { backgroundColor: colors.primary },
}));
