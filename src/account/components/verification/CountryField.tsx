import { Ionicons } from '@/platform/Ionicons';
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { Theme } from '@/core/theme/theme';
import { useStyles, useTheme } from '@/core/theme/ThemeContext';
import { offeredCountries, type Country } from '@/ui/countries';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { SearchableListModal } from '@/ui/SearchableListModal';

interface CountryFieldProps {
  /** The country whose flag stands on the button. */
  iso2: string;
  /** Empty until a country is chosen. */
  name: string;
  error?: string;
  disabled?: boolean;
  onSelect: (country: Country) => void;
}

export const CountryField = ({ iso2, name, error, disabled = false, onSelect }: CountryFieldProps) => {
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const close = () => {
    setOpen(false);
    setSearch('');
  };
  return (
    <View style={styles.holder}>
      <LabelWithTooltip label="Country" />
      <Pressable
        role="combobox"
        aria-label="Country"
        aria-expanded={isOpen}
        disabled={disabled}
        style={[styles.field, error ? styles.failed : null]}
        onPress={() => setOpen(true)}
      >
        <Text style={styles.flag}>{offeredCountries.find((country) => country.iso2 === iso2)?.flag}</Text>
        <Text numberOfLines={1} style={[styles.text, name ? null : styles.placeholder]}>
          {name || 'Select Country'}
        </Text>
        <Ionicons name="chevron-down" size={20} color={colors.textMuted} />
      </Pressable>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
      <SearchableListModal
        isOpen={isOpen}
        title="Select Country"
        options={offeredCountries}
        search={search}
        onSearch={setSearch}
        isChosen={(country) => country.label === name}
        renderMark={({ flag }) => <Text style={styles.flag}>{flag}</Text>}
        onSelect={(country) => {
          onSelect(country);
          close();
        }}
        onClose={close}
      />
    </View>
  );
};

const createStyles = ({ colors, spacing, typography, borderRadius }: Theme) => ({
  holder: { marginBottom: spacing.lg },
  field: {
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    height: 56,
    paddingHorizontal: spacing.px.md,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  flag: { marginRight: spacing.px.sm, fontSize: 22 },
  text: { flex: 1, color: colors.text, fontSize: typography.sizes.md },
  placeholder: { color: colors.lightGray },
  error: {
    marginTop: spacing.xs,
    marginLeft: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
});
