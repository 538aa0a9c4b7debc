import { SelectField } from '@/ui/SelectField';

interface CurrencySelectorProps {
  value: string;
  onPress: () => void;
  disabled?: boolean;
}

/** Shows the currency that is sent, and opens the list of them at a touch. */
export const CurrencySelector = (field: CurrencySelectorProps) => (
  <SelectField label="Select Cryptocurrency" {...field} />
);
