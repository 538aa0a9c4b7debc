/*
 * Draws one row of the setup list: a tappable part that opens the step, and beside it the state of
 * the step. SetupStep keeps onOpen for itself and hands its other props to StepState, which shows
 * progress, a word, a badge or a skip button. The two touch areas are siblings, so pressing a skip
 * button does not open the step as well.
 */
import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { ChecklistStep } from '../../rules/setupChecklist';

/**
 * Used until a step is done; from then on a checkmark takes the place of its icon.
 */
const ICONS = {
  setup: 'settings-outline',
  int: 'link-outline',
  team: 'people-outline',
  inv: 'document-text-outline',
} as const;

interface SetupStepProps {
  step: ChecklistStep;
  isOwner: boolean;
  /** The step that is being put off or taken back; the others wait for it. */
  saving?: string;
  onOpen: () => void;
  /**
   * Called with true to put the step off and with false to take that back.
   */
  onSkip: (skip: boolean) => void;
}

const StepState = ({ step, isOwner, saving, onSkip }: Omit<SetupStepProps, 'onOpen'>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // Builds both the "Undo" and the "Not now" button. Any non-empty saving disables it, whichever
  // step is being saved, so no second change starts from here meanwhile. The accessible label adds
  // the title, because the same word can stand in several rows.
  const control = (label: string, skip: boolean) => (
    <TouchableOpacity
      role="button"
      aria-label={`${label}: ${step.title}`}
      disabled={Boolean(saving)}
      style={[styles.control, saving && styles.waiting]}
      hitSlop={10}
      onPress={() => onSkip(skip)}
    >
      <Text maxFontSizeMultiplier={1.3} style={texts.smallLink}>
        {label}
      </Text>
    </TouchableOpacity>
  );
  // Goes before the other states, so the spinner replaces the old word and its button while the
  // change is under way.
  if (saving === step.key)
    return <ActivityIndicator size="small" color={colors.primary} aria-label="Saving" />;
  if (step.done) return <Text style={[texts.small, styles.state, styles.done]}>Done</Text>;
  // As done was tested first, a step that is both done and skipped reads "Done" and offers no
  // "Undo". Someone who is not the owner sees the word without the button.
  if (step.skipped) {
    return (
      <>
        <Text style={[texts.small, styles.state]}>Skipped</Text>
        {isOwner ? control('Undo', false) : null}
      </>
    );
  }
  // An open step can show both: if it is primary and optional, an owner gets the badge with "Not
  // now" below it. A step that is neither shows nothing here.
  return (
    <>
      {step.primary ? <StatusBadge label="Start here" tone="info" /> : null}
      {step.optional && isOwner ? control('Not now', true) : null}
    </>
  );
};

/** One step of the setup with its state; a tap opens the screen on which it is done. */
export const SetupStep = ({ onOpen, ...state }: SetupStepProps) => {
  const { key, title, body, done, skipped } = state.step;
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const texts = useTexts();
  // The icon color of a step that is not done. A skipped step turns gray but can still be opened,
  // since only done disables the press.
  const pending = skipped ? colors.lightGray : colors.primary;
  return (
    <View style={styles.row}>
      <TouchableOpacity
        role="button"
        aria-disabled={done}
        disabled={done}
        style={styles.step}
        onPress={onOpen}
      >
        <Ionicons
          name={done ? 'checkmark-circle' : ICONS[key]}
          size={hp(2.6)}
          color={done ? colors.success : pending}
        />
        <View style={styles.texts}>
          <Text style={[texts.item, (done || skipped) && styles.muted]}>{title}</Text>
          <Text style={texts.note}>{body}</Text>
        </View>
      </TouchableOpacity>
      <View style={styles.states}>
        <StepState {...state} />
      </View>
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2),
    borderTopWidth: 1,
    borderColor: colors.divider,
  },
  step: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 60,
    paddingVertical: hp(1.1),
  },
  texts: { flex: 1, gap: 2 },
  muted: { color: colors.textMuted },
  states: { alignItems: 'flex-end', justifyContent: 'center' },
  state: { fontWeight: '700' },
  done: { color: MONEY_IN },
  waiting: { opacity: 0.5 },
  // It may stand under another word in the same row; the room to tap reaches beyond it.
  control: { minWidth: 44, minHeight: 26, alignItems: 'flex-end', justifyContent: 'center' },
}));
