import { useState } from 'react';
import { Text, type StyleProp, type ViewStyle } from 'react-native';
import type { Country } from '@/ui/countries';
import { SearchableListModal } from '@/ui/SearchableListModal';
import { supportedCountries } from '../../rules/virtualCardSettings';
import { SelectField } from './SelectField';
import { useVirtualCardStyles } from './useVirtualCardStyles';

interface CountrySelectProps {
  label: string;
  title: string;
  value: string;
  placeholder?: string;
  /** The country at which the list opens. */
  iso2: string;
  /** The supported countries under other texts. */
  options?: Country[];
  /** The flag stands on the field too, in little room. */
  isCompact?: boolean;
  error?: string;
  focusFor?: object;
  disabled: boolean;
  style?: StyleProp<ViewStyle>;
  onSelect: (country: Country) => void;
}

/** A country from which the issuer takes applicants. */
export const SupportedCountrySelect = ({
  title,
  iso2,
  options = supportedCountries,
  onSelect,
  ...field
}: CountrySelectProps) => {
  const styles = useVirtualCardStyles();
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const flagOf = (country?: Country) => <Text style={styles.flag}>{country?.flag}</Text>;
  const close = () => {
    setOpen(false);
    setSearch('');
  };
  return (
    <>
      <SelectField
        {...field}
        mark={field.value ? flagOf(supportedCountries.find((country) => country.iso2 === iso2)) : null}
        isOpen={isOpen}
        onPress={() => setOpen(true)}
      />
      <SearchableListModal
        isOpen={isOpen}
        title={title}
        options={options}
        search={search}
        onSearch={setSearch}
        isChosen={(country) => country.iso2 === iso2}
        renderMark={flagOf}
        onSelect={(country) => {
          onSelect(country);
          close();
        }}
        onClose={close}
      />
    </>
  );
};
