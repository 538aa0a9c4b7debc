/*
 * Joins a calling code select and a number input into one field. It keeps no state: the values
 * come from form, and each change goes back through the one onChange with the name of the form's
 * field. Choosing a country can write two fields, typing writes one. An error is shown by the
 * input alone.
 */
import { View } from 'react-native';
import { CallingCodeSelect } from '@/ui/CallingCodeSelect';
import { FormField } from '@/ui/FormField';
import { useFocusFor } from '@/ui/FormScrollView';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import type { VirtualCardField, VirtualCardFormData } from '../../rules/virtualCardForm';
import { supportedCountries } from '../../rules/virtualCardSettings';
import { useVirtualCardStyles } from './useVirtualCardStyles';

interface PhoneFieldProps {
  form: VirtualCardFormData;
  error?: string;
  focusFor?: object;
  disabled: boolean;
  onChange: (field: VirtualCardField, text: string) => void;
}

/** A phone number behind its calling code, which may be that of another country than the applicant's. */
export const PhoneField = ({ form, error, focusFor, disabled, onChange }: PhoneFieldProps) => {
  const styles = useVirtualCardStyles();
  // The input takes the focus by itself; this brings its label into sight, which stands outside of it.
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole}>
      <LabelWithTooltip label="Phone Number *" />
      <View style={styles.phone}>
        <CallingCodeSelect
          iso2={form.phoneCountryCode}
          countries={supportedCountries}
          disabled={disabled}
          onSelect={({ iso2, callingCodes: [code] }) => {
            // The country is stored beside its code because countries share codes: +1 alone would
            // not tell the United States from Canada.
            onChange('phoneCountryCode', iso2);
            // Only the first code is taken, and the plus is added here, so 44 is stored as +44. A
            // country without codes leaves the earlier code in the form.
            if (code) onChange('phoneCallingCode', `+${code}`);
          }}
        />
        <View style={styles.phoneNumber}>
          <FormField
            aria-label="Phone Number"
            placeholder="555 123 4567"
            keyboardType="phone-pad"
            autoComplete="tel"
            editable={!disabled}
            error={error}
            focusFor={focusFor}
            value={form.phoneNumber}
            onChangeText={(text) => onChange('phoneNumber', text)}
          />
        </View>
      </View>
    </View>
  );
};
