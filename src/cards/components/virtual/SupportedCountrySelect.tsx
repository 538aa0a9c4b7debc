/*
 * Binds the shared dropdown to the supported countries and puts flags before the options and the
 * choice. Name and code arrive separately: value is the text shown and decides whether there is a
 * flag, iso2 decides which flag.
 */
import { Text } from 'react-native';
import type { Country } from '@/ui/countries';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import { supportedCountries } from '../../rules/virtualCardSettings';
import { useVirtualCardStyles } from './useVirtualCardStyles';

interface CountrySelectProps {
  label: string;
  value: string;
  /** The country at which the list opens. */
  iso2: string;
  error?: string;
  focusFor?: object;
  disabled: boolean;
  onSelect: (country: Country) => void;
}

/** A country from which the issuer takes applicants. */
export const SupportedCountrySelect = ({ value, iso2, ...field }: CountrySelectProps) => {
  const styles = useVirtualCardStyles();
  // Accepts a missing country, so a code that is not among the supported ones gives an empty text
  // and no failure.
  const flagOf = (country?: Country) => <Text style={styles.flag}>{country?.flag}</Text>;
  return (
    <PrimaryDropdown
      required
      title="Select Country"
      placeholder="Select country"
      mark={value ? flagOf(supportedCountries.find((country) => country.iso2 === iso2)) : null}
      value={iso2}
      text={value}
      options={supportedCountries}
      renderMark={flagOf}
      keepsSearch={false}
      {...field}
    />
  );
};
