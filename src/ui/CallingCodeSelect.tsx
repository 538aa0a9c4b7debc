import { StyleSheet, Text } from 'react-native';
import { offeredCountries, type Country } from './countries';
import { PrimaryDropdown } from './PrimaryDropdown';

const codeOf = ({ callingCodes: [code] }: Country) => (code ? `+${code}` : '');

/** The calling code of a country. */
export const callingCodeOf = (iso2: string) => {
  const country = offeredCountries.find((each) => each.iso2 === iso2);
  return country ? codeOf(country) : '';
};

const flagOf = (country?: Country) => (country ? <Text style={styles.flag}>{country.flag}</Text> : null);

interface CallingCodeSelectProps {
  label?: string;
  /** Empty until a country is chosen. */
  iso2: string;
  countries?: Country[];
  disabled?: boolean;
  /** The phone number beside it has an error. */
  isWrong?: boolean;
  onSelect: (country: Country) => void;
}

/** The country of a phone number, beside its field. */
export const CallingCodeSelect = ({
  label,
  iso2,
  countries = offeredCountries,
  disabled,
  isWrong,
  onSelect,
}: CallingCodeSelectProps) => (
  <PrimaryDropdown
    label={label}
    name="Country code"
    title="Select Country Code"
    placeholder="+"
    mark={flagOf(countries.find((country) => country.iso2 === iso2))}
    value={iso2}
    text={callingCodeOf(iso2)}
    // With its calling code in the label, a country is found by that too.
    options={countries.map((country) => ({ ...country, label: `${country.label} (${codeOf(country)})` }))}
    renderMark={flagOf}
    keepsSearch={false}
    disabled={disabled}
    isWrong={isWrong}
    style={styles.field}
    onSelect={({ iso2: chosen }) => onSelect(countries.find((country) => country.iso2 === chosen)!)}
  />
);

const styles = StyleSheet.create({
  // Wider where a long code or a large font needs it.
  field: { minWidth: 112 },
  flag: { marginRight: 10, fontSize: 22 },
});
