/*
 * Shows a dropdown of the offered countries, with a flag on the field and beside each option. The
 * chosen country is held by the caller, which gets a whole Country through onSelect.
 */
import { StyleSheet, Text } from 'react-native';
import { offeredCountries, type Country } from '@/ui/countries';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';

interface CountryFieldProps {
  /** The country whose flag stands on the field. */
  iso2: string;
  /** Empty until a country is chosen. */
  name: string;
  error?: string;
  disabled: boolean;
  onSelect: (country: Country) => void;
}

/**
 * Without a country it draws an empty text, as happens when iso2 matches none of the offered
 * countries.
 */
const Flag = ({ country }: { country?: Country }) => <Text style={styles.flag}>{country?.flag}</Text>;

export const CountryField = ({ iso2, name, ...field }: CountryFieldProps) => (
  <PrimaryDropdown
    label="Country"
    placeholder="Select Country"
    value={name}
    options={offeredCountries}
    mark={<Flag country={offeredCountries.find((country) => country.iso2 === iso2)} />}
    renderMark={(country) => <Flag country={country} />}
    {...field}
  />
);

const styles = StyleSheet.create({
  flag: { marginRight: 10, fontSize: 22 },
});
