import { FormField } from '@/ui/FormField';

type AddressField = 'address' | 'city' | 'postalCode';

interface AddressFieldsProps {
  form: Record<AddressField, string>;
  /** Another object each time that this field is empty and has to be seen. */
  focusFor: (field: AddressField) => object | undefined;
  onChange: (field: AddressField, text: string) => void;
}

/** Where in its country and state a card is sent to. */
export const AddressFields = ({ form, focusFor, onChange }: AddressFieldsProps) => {
  const typed = (field: AddressField) => ({
    value: form[field],
    focusFor: focusFor(field),
    onChangeText: (text: string) => onChange(field, text),
  });
  return (
    <>
      <FormField
        label="Address"
        placeholder="House Number and Street Name"
        multiline
        numberOfLines={3}
        {...typed('address')}
      />
      <FormField label="City" placeholder="Enter City" {...typed('city')} />
      <FormField
        label="Postal Code"
        placeholder="Enter Postal Code"
        autoCapitalize="characters"
        autoComplete="postal-code"
        {...typed('postalCode')}
      />
    </>
  );
};
