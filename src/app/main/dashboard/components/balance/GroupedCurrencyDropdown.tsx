/*
 * Shows the chosen currency in a select box that opens a bottom sheet with CurrencyGroupList. The
 * value belongs to the parent: a pick is reported through onChange and appears here once the
 * parent passes it back. The sheet is opened and closed through a ref, so this component keeps no
 * state for it.
 */
import { useRef } from 'react';
import { Text, View, type ColorValue, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { choiceLabel, SelectBox } from '@/ui/SelectField';
import { getDisplayLabel } from '../../rules/currencyGroups';
import { CurrencyGroupList } from './CurrencyGroupList';

/**
 * Kept outside the component so that the sheet gets the same array at each render.
 */
const SNAP_POINTS = ['75%', '95%'];
const FAINT_WHITE = 'rgba(255, 255, 255, 0.7)';

interface GroupedCurrencyDropdownProps {
  value?: string;
  onChange?: (label: string) => void;
  dropDownList: string[];
  placeholder?: string;
  disabled?: boolean;
  width?: number;
  /**
   * The default is measured with wp, like the width, so box and width follow the same scale.
   */
  height?: number;
  color?: ColorValue;
  /** The colour of the arrow. */
  arrowDown?: string;
  /** A small caret in place of the arrow. */
  carot?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Comes after width and height in the style array, so it can override them.
   */
  inputContainer?: StyleProp<ViewStyle>;
  rightIconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The chosen currency, and the way to another one. */
export const GroupedCurrencyDropdown = ({
  value = '',
  onChange,
  dropDownList,
  placeholder = 'Select currency',
  disabled = false,
  width = wp(79),
  height = wp(15),
  color,
  arrowDown = FAINT_WHITE,
  carot = false,
  containerStyle,
  inputContainer,
  rightIconStyle,
  textStyle,
}: GroupedCurrencyDropdownProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Null until the sheet is mounted, hence the optional calls on it.
  const sheet = useRef<BottomSheetHandle>(null);
  // The box shows this display label, while value, the full label, goes to the list to find the
  // chosen group. When it comes out empty, the placeholder stands in.
  const shown = getDisplayLabel(value);
  // A given colour applies to the placeholder too; without one, the placeholder is drawn fainter
  // than a chosen currency.
  const textColor = color ?? (shown ? colors.textInverse : 'rgba(255, 255, 255, 0.5)');

  // Reports the label first and then closes the sheet. There is no comparison with the current
  // value, so picking the same currency again calls onChange once more.
  const pick = (label: string) => {
    onChange?.(label);
    sheet.current?.close();
  };

  return (
    <View style={containerStyle}>
      <SelectBox
        aria-label={choiceLabel('Currency', shown)}
        disabled={disabled}
        icon={carot ? 'caret-down' : 'chevron-down'}
        iconSize={carot ? 12 : 18}
        iconColor={arrowDown}
        iconStyle={rightIconStyle}
        style={[styles.trigger, { width, height }, inputContainer]}
        onPress={() => sheet.current?.open()}
      >
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.3}
          style={[styles.text, { color: textColor }, textStyle]}
        >
          {shown || placeholder}
        </Text>
      </SelectBox>
      <AppBottomSheet ref={sheet} snapPoints={SNAP_POINTS}>
        <CurrencyGroupList labels={dropDownList} value={value} onPick={pick} />
      </AppBottomSheet>
    </View>
  );
};

/**
 * Width and height are left out here because they come from the props.
 */
const createStyles = themed(({ typography, spacing }) => ({
  trigger: {
    gap: spacing.px.xs,
    paddingHorizontal: spacing.px.lg,
  },
  text: {
    flex: 1,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
}));
