/*
 * Lets a share of the balance be set by a slider, by typing or by preset buttons, all showing one
 * value. The parent owns that value: each control sends its number through `select`, which clamps
 * it, and the new `percent` comes back as a prop. Only the text being typed is state here, and it
 * gives way as soon as another control sets a different percentage.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { clampPercent } from '@/agent/core/rules/swapRules';
import { digitsOf } from '@/core/data/digitsOf';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { Slider } from '@/platform/Slider';
import { TextField } from '@/platform/TextField';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * The last entry is shown as 'Max' and read out as 'Maximum'; the rest are shown as percentages.
 */
const QUICK_SELECT_PERCENTS = [10, 20, 50, 100];
const ORANGE = '#F97316';

interface PercentFieldProps {
  /**
   * Expected to be clamped already, as it is compared with the clamped value of the typed text.
   */
  percent: number;
  disabled: boolean;
  onType: (percent: number) => void;
}

/**
 * A field for a percentage. It reports each digit at once, because the tap that leaves the field may be the one
 * that pays.
 */
const PercentField = ({ percent, disabled, onType }: PercentFieldProps) => {
  const styles = useStyles(createStyles);
  // Undefined means that nothing is being typed and the field shows `percent`. The text is kept
  // apart from the number so that a cleared field can stay empty: it counts as 0, yet no '0' is
  // forced back in while the person types.
  const [typed, setTyped] = useState<string>();
  // The typed text counts only while it agrees with `percent`: this may have been set by another control since.
  const text = clampPercent(Number(typed)) === percent ? typed : undefined;
  // Drops the raw text when the field is left or submitted, so that the accepted number shows:
  // '07' turns into '7'.
  const finish = () => setTyped(undefined);
  return (
    <View style={styles.field}>
      <TextField
        aria-label="Percent of balance"
        style={styles.number}
        keyboardType="number-pad"
        returnKeyType="done"
        selectTextOnFocus
        maxFontSizeMultiplier={1.3}
        editable={!disabled}
        value={text ?? String(percent)}
        onChangeText={(next) => {
          // Three digits are enough for 100. Typing '150' reports 150, which `select` clamps to
          // 100; the text still agrees with that after clamping, so '150' stays until the field is
          // left and then becomes '100'.
          const digits = digitsOf(next).slice(0, 3);
          setTyped(digits);
          onType(Number(digits));
        }}
        onBlur={finish}
        onSubmitEditing={finish}
      />
      <Text maxFontSizeMultiplier={1.3} style={styles.suffix}>
        %
      </Text>
    </View>
  );
};

interface PercentQuickSelectProps {
  /**
   * May lie outside 0 to 100; it is clamped before it is shown.
   */
  percent: number;
  /** Called with a whole percentage from 0 to 100. */
  onSelect: (percent: number) => void;
  disabled?: boolean;
  /**
   * 'purple' takes the primary colour of the theme, whereas 'orange' is a fixed colour that does
   * not change with it.
   */
  accent?: 'purple' | 'orange';
}

/** Sets an amount as a share of the balance. */
export const PercentQuickSelect = ({
  percent,
  onSelect,
  disabled = false,
  accent = 'purple',
}: PercentQuickSelectProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const color = accent === 'orange' ? ORANGE : colors.primary;
  const shown = clampPercent(percent);
  // The one way out to `onSelect`, which keeps its promise of the range whichever control was
  // used. The slider calls it both during the slide and on release, so the same value may be
  // reported twice.
  const select = (value: number) => onSelect(clampPercent(value));
  return (
    <View style={[styles.block, disabled && styles.disabled]}>
      <View style={styles.line}>
        <Slider
          label="Share of your balance"
          value={shown}
          color={color}
          disabled={disabled}
          onSlide={select}
          onRelease={select}
        />
        <PercentField percent={shown} disabled={disabled} onType={select} />
      </View>
      <View style={styles.presets}>
        {QUICK_SELECT_PERCENTS.map((preset) => {
          // A preset lights up on an exact match, however the value was set: sliding to 50 marks
          // '50%', while 33 marks none.
          const isChosen = preset === shown;
          return (
            <TouchableOpacity
              key={preset}
              role="button"
              aria-label={preset === 100 ? 'Maximum' : `${preset} percent`}
              {...chosenWhen(isChosen)}
              disabled={disabled}
              // An amount that is typed after it holds.
              onlyChooses={false}
              style={[styles.preset, isChosen && { backgroundColor: color }]}
              onPress={() => {
                tapFeedback();
                select(preset);
              }}
            >
              <Text maxFontSizeMultiplier={1.3} style={[styles.presetText, isChosen && styles.chosenText]}>
                {preset === 100 ? 'Max' : `${preset}%`}
              </Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </View>
  );
};

/**
 * The chosen background depends on `accent`, so it is set inline on the button and not here.
 */
const createStyles = themed(({ colors, typography }) => ({
  block: { marginTop: hp(1) },
  disabled: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    paddingHorizontal: wp(2.5),
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  number: {
    width: 34,
    height: 44,
    padding: 0,
    color: colors.text,
    fontSize: typography.sizes.md,
    textAlign: 'right',
  },
  suffix: { marginLeft: 2, color: colors.textMuted, fontSize: typography.sizes.md },
  presets: { flexDirection: 'row', gap: wp(2), marginTop: hp(0.6) },
  preset: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  presetText: { color: colors.text, fontSize: typography.sizes.base, fontWeight: '700' },
  chosenText: { color: colors.white },
}));
