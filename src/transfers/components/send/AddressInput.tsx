import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { FormField } from '@/ui/FormField';

interface AddressInputProps {
  value: string;
  onChange: (text: string) => void;
  /** Opens the saved addresses. */
  onOpen: () => void;
  disabled?: boolean;
  focusFor?: object;
}

export const AddressInput = ({ onChange, onOpen, disabled = false, ...field }: AddressInputProps) => {
  const { colors } = useTheme();
  return (
    <FormField
      label="Recipient Address"
      placeholder="Select or enter wallet address"
      multiline
      // An address has no lines: the Enter key leads to the next field.
      submitBehavior="submit"
      blurOnSubmit
      autoCapitalize="none"
      autoCorrect={false}
      editable={!disabled}
      {...field}
      // Pasted addresses bring blanks and line breaks along.
      onChangeText={(text) => onChange(text.replace(/\s/g, ''))}
      rightIcon={<Ionicons name="chevron-down" size={20} color={colors.gray} />}
      rightIconLabel="Saved addresses"
      onRightIconPress={onOpen}
    />
  );
};
