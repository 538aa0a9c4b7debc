/*
 * Shows a short text as a link that can be pressed, and leaves what happens then to `onPress`.
 */
import { Text } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface TextLinkProps {
  text: string;
  disabled?: boolean;
  /**
   * When false or left out, it puts nothing in the style array that React Native would apply.
   */
  underlined?: boolean;
  onPress: () => void;
}

/** A word or two that lead to another screen. */
export const TextLink = ({ text, disabled, underlined, onPress }: TextLinkProps) => {
  const styles = useStyles(createStyles);
  return (
    <TouchableOpacity role="link" disabled={disabled} style={styles.area} onPress={onPress}>
      <Text style={[styles.text, underlined && styles.underlined]}>{text}</Text>
    </TouchableOpacity>
  );
};

/**
 * The text is smaller than a finger, so the area around it is kept at least 44 high, with the text
 * centred in it.
 */
const createStyles = themed(({ colors, typography }) => ({
  area: { minHeight: 44, justifyContent: 'center' },
  text: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: typography.weights.semibold },
  underlined: { textDecorationLine: 'underline' },
}));
