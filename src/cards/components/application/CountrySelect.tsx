import { Text } from 'react-native';
import { offeredCountries, type Country } from '@/ui/countries';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import { useApplicationStyles } from './useApplicationStyles';

interface CountrySelectProps {
  label: string;
  /** Empty until a country is chosen. */
  iso2: string;
  /** The text until a country is chosen, instead of the United States. */
  placeholder?: string;
  focusFor?: object;
  onSelect: (country: Country) => void;
}

const countryOf = (iso2: string) => offeredCountries.find((country) => country.iso2 === iso2);

/** A country by its flag and name. */
export const CountrySelect = ({ label, iso2, placeholder, focusFor, onSelect }: CountrySelectProps) => {
  const styles = useApplicationStyles();
  const flagOf = (country?: Country) => <Text style={styles.flag}>{country?.flag}</Text>;
  const shown = countryOf(iso2 || 'US');
  return (
    <PrimaryDropdown
      label={label}
      title="Select Country"
      placeholder={placeholder ?? shown?.label}
      value={iso2 ? shown?.label : undefined}
      options={offeredCountries}
      mark={flagOf(shown)}
      focusFor={focusFor}
      renderMark={flagOf}
      onSelect={onSelect}
    />
  );
};
