import { Text } from 'react-native';
import { FormField } from '@/ui/FormField';
import { useSendPaymentStyles } from './sendStyles';

interface AmountInputProps {
  value: string;
  onChange: (text: string) => void;
  error?: string;
  /** The code behind the amount. */
  currency: string;
  disabled?: boolean;
}

export const AmountInput = ({ value, onChange, error, currency, disabled = false }: AmountInputProps) => (
  <FormField
    label="Amount"
    placeholder="0.00"
    keyboardType="decimal-pad"
    editable={!disabled}
    value={value}
    error={error}
    rightIcon={<Text style={useSendPaymentStyles().currency}>{currency}</Text>}
    onChangeText={onChange}
  />
);
