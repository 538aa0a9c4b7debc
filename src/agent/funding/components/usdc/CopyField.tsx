import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useFieldStyles } from '@/agent/core/components/LabeledInput';
import { useUsdcStyles } from './useUsdcStyles';

interface CopyFieldProps {
  label: string;
  value: string;
  /** What a tap does, for those who hear it. */
  copyLabel: string;
  isCopied: boolean;
  onCopy: () => void;
}

/** A long text that nobody types off: a tap anywhere on it copies it. */
export const CopyField = ({ label, value, copyLabel, isCopied, onCopy }: CopyFieldProps) => {
  const styles = useUsdcStyles();
  const field = useFieldStyles();
  const { colors } = useTheme();
  return (
    <View>
      <Text style={field.label}>{label}</Text>
      <Pressable role="button" aria-label={copyLabel} style={field.box} onPress={onCopy}>
        <Text selectable style={styles.mono}>
          {value}
        </Text>
        <Ionicons
          name={isCopied ? 'checkmark' : 'copy-outline'}
          size={hp(2.2)}
          color={isCopied ? colors.success : colors.primary}
        />
      </Pressable>
    </View>
  );
};
