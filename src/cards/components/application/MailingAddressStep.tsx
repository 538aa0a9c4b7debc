/*
 * Renders step 2 of the card application, the page on which the applicant gives country, state and
 * address. The page keeps no state of its own: values come in through formData, and edits go back
 * through updateFormData. Choosing a country is the exception, as it goes through
 * handleCountrySelect, while the list of states arrives as a prop. The state list may open only
 * when hasStates agrees.
 */
import { Text, View } from 'react-native';
import { showAlert } from '@/platform/alerts';
import type { Country } from '@/ui/countries';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import type { StepProps } from '../../hooks/useDebitCardForm';
import { CARD_NETWORK } from '../../rules/debitCardApplication';
import { AddressFields } from './AddressFields';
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

  // Passed to the state field as mayOpen: it answers whether there is anything to choose and tells
  // the user why if not. The missing country is tested first, so that with neither country nor
  // states only the first alert appears.
  const hasStates = () => {
    if (!formData.country)
      showAlert('Select Country First', 'Please select a country before choosing a state.');
    else if (states.length === 0)
      showAlert('No state available', 'No state available at the moment, please try again');
    // The answer rests on the list alone, not on which alert was shown.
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
      <AddressFields form={formData} focusFor={focusFor} onChange={updateFormData} />
    </StepPage>
  );
};
