/*
 * Draws the amount field of a crypto send, with the currency code at its right edge.
 */
import { Text } from 'react-native';
import { FormField } from '@/ui/FormField';
import { useSendPaymentStyles } from './sendStyles';

interface AmountInputProps {
  value: string;
  onChange: (text: string) => void;
  error?: string;
  /** The currency code that stands behind the amount. */
  currency: string;
  disabled?: boolean;
  focusFor?: object;
}

/**
 * The value, error and focus target pass through in `field`. The icon and the change handler
 * follow the spread, so nothing in it can replace them.
 */
export const AmountInput = ({ onChange, currency, disabled = false, ...field }: AmountInputProps) => (
  <FormField
    label="Amount"
    placeholder="0.00"
    isAmount
    editable={!disabled}
    {...field}
    rightIcon={<Text style={useSendPaymentStyles().currency}>{currency}</Text>}
    onChangeText={onChange}
  />
);
