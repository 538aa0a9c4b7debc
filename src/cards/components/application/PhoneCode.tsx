/*
 * Shows the flag and calling code of a phone number's country as a button, and opens a searchable
 * list to change it. The parent owns the chosen country as an iso2 code; only the open state and
 * the search text live here. Both the button and the list draw on offeredCountries.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { offeredCountries, type Country } from '@/ui/countries';
import { SearchableListModal } from '@/ui/SearchableListModal';
import { useApplicationStyles } from './useApplicationStyles';

/**
 * Only the first calling code of a country is used. A country without one yields a bare "+".
 */
const codeOf = ({ callingCodes }: Country) => `+${callingCodes[0] ?? ''}`;

/**
 * Built once when the module loads, as the labels do not depend on props. A country labelled Ghana
 * with the code 233 reads "Ghana (+233)".
 */
const OPTIONS = offeredCountries.map((country) => ({
  ...country,
  label: `${country.label} (${codeOf(country)})`,
}));

/** The calling code of a country. */
export const callingCodeOf = (iso2: string) => {
  // An iso2 code that is not among the offered countries gives an empty text, not an error.
  const country = offeredCountries.find((each) => each.iso2 === iso2);
  return country ? codeOf(country) : '';
};

interface PhoneCodeProps {
  iso2: string;
  onSelect: (iso2: string) => void;
}

/** The country of a phone number, beside its field. */
export const PhoneCode = ({ iso2, onSelect }: PhoneCodeProps) => {
  const styles = useApplicationStyles();
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const country = offeredCountries.find((each) => each.iso2 === iso2);
  // Used after a choice and on dismissal alike, so the next opening starts with an empty search.
  const close = () => {
    setOpen(false);
    setSearch('');
  };
  return (
    <>
      <TouchableOpacity
        role="button"
        aria-label={`Country code, ${callingCodeOf(iso2)}`}
        style={styles.phoneCode}
        onPress={() => setOpen(true)}
      >
        <Text style={styles.phoneFlag}>{country?.flag}</Text>
        <Text numberOfLines={1} style={styles.phoneCodeText}>
          {callingCodeOf(iso2)}
        </Text>
      </TouchableOpacity>
      <SearchableListModal
        isOpen={isOpen}
        title="Select Country Code"
        options={OPTIONS}
        search={search}
        onSearch={setSearch}
        isChosen={(option) => option.iso2 === iso2}
        renderMark={({ flag }) => <Text style={styles.flag}>{flag}</Text>}
        onSelect={(option) => {
          // Only the iso2 code goes to the parent, without the extended label of the option.
          onSelect(option.iso2);
          close();
        }}
        onClose={close}
      />
    </>
  );
};
