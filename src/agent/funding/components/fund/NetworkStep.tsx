/*
 * Lists the entries of `NETWORKS` as radio rows and reports the id of the one pressed. The chosen
 * network lives with the caller: a press changes nothing here until the new value comes back as
 * `network`.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { NETWORKS, type FundNetwork } from '../../rules/fundWizard';

interface NetworkStepProps {
  /**
   * Not optional, so a row is marked from the first render, provided that the value is among the
   * ids in `NETWORKS`.
   */
  network: FundNetwork;
  onChoose: (network: FundNetwork) => void;
}

export const NetworkStep = ({ network, onChoose }: NetworkStepProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View role="radiogroup" aria-label="Network">
      <StepHeading
        title="Network"
        hint="Only send USDC on the network you pick. Other tokens or networks can't be recovered."
      />
      {NETWORKS.map(({ id, label, note }) => {
        // Drives the state told to screen readers, the row's colours, the icon and its tint, so
        // that these can't disagree. A press on the row that is already chosen still calls
        // `onChoose`.
        const isChosen = id === network;
        return (
          <Pressable
            key={id}
            role="radio"
            aria-checked={isChosen}
            style={[styles.row, isChosen && styles.chosen]}
            onPress={() => onChoose(id)}
          >
            <Ionicons
              name={isChosen ? 'radio-button-on' : 'radio-button-off'}
              size={22}
              color={isChosen ? colors.primary : colors.lightGray}
            />
            <Text style={[texts.strong, styles.label]}>{label}</Text>
            <Text style={texts.note}>{note}</Text>
          </Pressable>
        );
      })}
    </View>
  );
};

/**
 * `chosen` replaces the border's colour but not its width, so the rows don't shift when the mark
 * moves. `label` takes the free width and pushes the note to the far edge.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 56,
    marginBottom: hp(1.2),
    paddingHorizontal: wp(4),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  label: { flex: 1 },
}));
