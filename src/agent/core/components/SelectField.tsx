import type { ComponentProps, ReactNode } from 'react';
import { Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { choiceLabel, SelectBox } from '@/ui/SelectField';
import { useFieldStyles } from './LabeledInput';

interface SelectFieldProps extends Pick<ComponentProps<typeof SelectBox>, 'icon' | 'disabled' | 'onPress'> {
  /** The name of the field for those who cannot see it. */
  name: string;
  /** The chosen value; empty while nothing is chosen. */
  value: string;
  placeholder: string;
  /** Drawn before the value, such as a flag or a coin. */
  leading?: ReactNode;
  isWrong?: boolean;
}

/** A box like that of a `LabeledInput`, whose value is picked from a list. */
export const SelectField = ({ name, value, placeholder, leading, isWrong, ...box }: SelectFieldProps) => {
  const styles = useStyles(createStyles);
  const field = useFieldStyles();
  return (
    <SelectBox
      aria-label={choiceLabel(name, value)}
      iconSize={hp(2)}
      style={[field.box, isWrong && field.wrong]}
      {...box}
    >
      {leading}
      <Text numberOfLines={1} style={[field.text, styles.fill, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
    </SelectBox>
  );
};

const createStyles = themed(({ colors }) => ({
  fill: { flex: 1 },
  placeholder: { color: colors.lightGray },
}));
