import { Text, View } from 'react-native';
import { showAlert } from '@/platform/alerts';
import type { Country } from '@/ui/countries';
import { FormField } from '@/ui/FormField';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import type { StepProps } from '../../hooks/useDebitCardForm';
import { CARD_NETWORK } from '../../rules/debitCardApplication';
import { CountrySelect } from './CountrySelect';
import { ShortSelect } from './ShortSelect';
import { StepPage } from './StepPage';
import { useApplicationStyles } from './useApplicationStyles';

interface MailingAddressStepProps extends StepProps {
  handleCountrySelect: (country: Country) => void;
  states: string[];
  loadingStates: boolean;
}

export const MailingAddressStep = ({
  formData,
  updateFormData,
  onNext,
  focusFor,
  handleCountrySelect,
  states,
  loadingStates,
}: MailingAddressStepProps) => {
  const styles = useApplicationStyles();

  const hasStates = () => {
    if (!formData.country)
      showAlert('Select Country First', 'Please select a country before choosing a state.');
    else if (states.length === 0)
      showAlert('No state available', 'No state available at the moment, please try again');
    return states.length > 0;
  };

  return (
    <StepPage step={2} title="Mailing Address" onAction={onNext}>
      <LabelWithTooltip label="Card Network" />
      <View style={styles.network}>
        <Text style={styles.networkText}>{CARD_NETWORK}</Text>
      </View>
      <CountrySelect
        focusFor={focusFor('country')}
        label="Country"
        iso2={formData.countryCode}
        onSelect={handleCountrySelect}
      />
      <ShortSelect
        focusFor={focusFor('state')}
        label="State/Province"
        title="Select State/Province"
        placeholder="Select State/Province"
        options={states}
        value={formData.state}
        isLoading={loadingStates}
        mayOpen={hasStates}
        onSelect={(state) => updateFormData('state', state)}
      />
      <FormField
        label="Address"
        placeholder="House Number and Street Name"
        multiline
        numberOfLines={3}
        value={formData.address}
        focusFor={focusFor('address')}
        onChangeText={(text) => updateFormData('address', text)}
      />
      <FormField
        label="City"
        placeholder="Enter City"
        value={formData.city}
        focusFor={focusFor('city')}
        onChangeText={(text) => updateFormData('city', text)}
      />
      <FormField
        label="Postal Code"
        placeholder="Enter Postal Code"
        autoCapitalize="characters"
        autoComplete="postal-code"
        value={formData.postalCode}
        focusFor={focusFor('postalCode')}
        onChangeText={(text) => updateFormData('postalCode', text)}
      />
    </StepPage>
  );
};
