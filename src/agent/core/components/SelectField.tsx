import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useFieldStyles } from './LabeledInput';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';

interface SelectFieldProps {
  /** What is chosen here, for those who cannot see the field. */
  name: string;
  /** Empty while nothing is chosen. */
  value: string;
  placeholder: string;
  /** Drawn before the value: a flag, a coin. */
  leading?: ReactNode;
  isWrong?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A box like that of a text field, whose value is picked from a list. */
export const SelectField = ({
  name,
  value,
  placeholder,
  leading,
  isWrong,
  disabled = false,
  onPress,
}: SelectFieldProps) => {
  const styles = useStyles(createStyles);
  const field = useFieldStyles();
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={`${name}, ${value || 'not selected'}`}
      aria-disabled={disabled}
      disabled={disabled}
      style={[field.box, isWrong && field.wrong]}
      onPress={onPress}
    >
      {leading}
      <View style={styles.fill}>
        <Text numberOfLines={1} style={[field.text, !value && styles.placeholder]}>
          {value || placeholder}
        </Text>
      </View>
      <Ionicons name="chevron-down" size={hp(2)} color={colors.textMuted} />
    </Pressable>
  );
};

const createStyles = themed(({ colors }) => ({
  fill: { flex: 1 },
  placeholder: { color: colors.lightGray },
}));
