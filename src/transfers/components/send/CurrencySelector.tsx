import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { PrimaryInput } from '@/ui/PrimaryInput';

interface CurrencySelectorProps {
  value: string;
  onPress: () => void;
  disabled?: boolean;
}

/** Shows the currency that is sent, and opens the list of them at a touch. */
export const CurrencySelector = ({ value, onPress, disabled = false }: CurrencySelectorProps) => {
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      aria-label={`Select Cryptocurrency, ${value}`}
      aria-disabled={disabled}
      disabled={disabled}
      style={disabled && { opacity: 0.5 }}
      onPress={onPress}
    >
      <PrimaryInput
        label="Select Cryptocurrency"
        value={value}
        editable={false}
        pointerEvents="none"
        tabIndex={-1}
        rightIcon={<Ionicons name="chevron-down" size={20} color={colors.primary} />}
      />
    </TouchableOpacity>
  );
};
