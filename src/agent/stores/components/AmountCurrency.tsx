import { View } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { FieldHelp } from '@/agent/core/components/LabeledInput';
import { hp } from '@/core/theme/size';

interface AmountCurrencyProps {
  currencies: string[];
  value: string;
  /** Stands before the currency where there is only one. */
  verb: string;
  disabled: boolean;
  onChange: (currency: string) => void;
}

/** The currency of the amount above it, to choose where there are several. */
export const AmountCurrency = ({ currencies, verb, ...choice }: AmountCurrencyProps) =>
  currencies.length > 1 ? (
    <View style={{ marginTop: hp(1) }}>
      <Chips options={currencies.map((code) => ({ label: code, value: code }))} {...choice} />
    </View>
  ) : (
    <FieldHelp help={`${verb} ${choice.value}`} />
  );
