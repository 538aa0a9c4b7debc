/*
 * Draws the identity check as a fixed list of steps, marked as done, current or to come. The stage
 * prop is turned into a step index by stageStep, and comparing that index with a step's own
 * position decides its mark, colours and spoken label. A rejected stage changes only the colour of
 * the current step.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { stageStep, type VerificationStage } from '../rules/verification';

/**
 * Title and body of the steps, in order. The position in this list is what stageStep's result is
 * compared with, so moving or inserting an entry means changing stageStep too. The titles also
 * serve as React keys and must stay distinct.
 */
const STEPS = [
  ['Your details', 'Address, phone and ID number'],
  ['ID and selfie', 'Scan your ID, then a quick selfie'],
  ['Review', 'Usually 1 to 3 business days'],
] as const;

/** The three steps of the identity check, with the present one marked. */
export const VerificationSteps = ({ stage }: { stage: VerificationStage }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useTransferStyles();
  const { colors } = useTheme();
  // Counted from zero. With 1, "Your details" is done, "ID and selfie" is current and "Review" is
  // to come; with 3, past the end of the list, the three would be ticked and none current.
  const current = stageStep(stage);
  const currentColor = stage === 'rejected' ? colors.error : colors.primary;
  return (
    <View style={[shared.card, styles.card]}>
      {STEPS.map(([title, body], index) => {
        const isDone = index < current;
        // Colours the number, and for the current step the ring as well; a later step's ring takes
        // the border colour instead.
        const color = index === current ? currentColor : colors.textMuted;
        // Read out with the number, as in "Step 2, current", since the mark otherwise tells its
        // state by colour and sign alone.
        const state = isDone ? 'done' : index === current ? 'current' : 'to come';
        return (
          <View key={title} style={styles.step}>
            <View
              accessible
              role="img"
              aria-label={`Step ${index + 1}, ${state}`}
              style={[
                styles.mark,
                isDone ? styles.done : { borderColor: index === current ? color : colors.border },
              ]}
            >
              {isDone ? (
                <Ionicons name="checkmark" size={hp(2)} color={colors.white} />
              ) : (
                <Text allowFontScaling={false} style={[styles.number, { color }]}>
                  {index + 1}
                </Text>
              )}
            </View>
            <View style={styles.texts}>
              <Text style={[texts.item, index > current && styles.later]}>{title}</Text>
              <Text style={[texts.note, styles.body]}>{body}</Text>
            </View>
          </View>
        );
      })}
    </View>
  );
};

/**
 * The mark's radius is half its side, hp(1.9) of hp(3.8), which makes it a circle. Its number
 * ignores the system font scale so that it keeps within that fixed size.
 */
const createStyles = themed(({ colors, typography }) => ({
  card: { gap: hp(1.8), padding: wp(4) },
  step: { flexDirection: 'row', alignItems: 'center' },
  mark: {
    width: hp(3.8),
    height: hp(3.8),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: hp(1.9),
  },
  done: { borderColor: colors.success, backgroundColor: colors.success },
  number: { fontSize: typography.sizes.base, fontWeight: '700' },
  texts: { flex: 1, marginLeft: wp(3.5) },
  later: { color: colors.textMuted },
  body: { marginTop: 2 },
}));
