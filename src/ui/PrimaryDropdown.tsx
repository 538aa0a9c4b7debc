import { useState, type ReactElement, type ReactNode } from 'react';
import { ActivityIndicator, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { LabelWithTooltip } from './LabelWithTooltip';
import { SearchableListModal } from './SearchableListModal';
import { labelOf, type DropdownOption } from './searchOptions';

interface PrimaryDropdownProps<Option extends DropdownOption> {
  label?: string;
  required?: boolean;
  placeholder?: string;
  value?: string;
  /** What the field shows, where `value` is a key. */
  text?: string;
  /** Stands over the options; the label unless it is given. */
  title?: string;
  options: Option[];
  onSelect: (option: Option) => void;
  error?: string;
  searchable?: boolean;
  /** After the back button the list opens again as it was left. */
  keepsSearch?: boolean;
  disabled?: boolean;
  /** The options are still on their way. */
  isLoading?: boolean;
  /** Asked at each tap; a no keeps the options closed. */
  mayOpen?: () => boolean;
  /** Stands before the text of the field: a flag, a logo. */
  mark?: ReactNode;
  /** The same for each option. */
  renderMark?: (option: Option) => ReactNode;
  /** What the list shows while there are no options. */
  emptyState?: ReactElement;
  fieldStyle?: StyleProp<ViewStyle>;
  /** A tap beside the options, where it does not close them. */
  onTapBeside?: () => void;
}

const isChosen = (option: DropdownOption, value: string | undefined) =>
  value !== undefined &&
  value !== '' &&
  (labelOf(option) === value || (typeof option !== 'string' && option.value === value));

/** A select field that opens its options from the foot of the screen. */
export const PrimaryDropdown = <Option extends DropdownOption>({
  label,
  required = false,
  placeholder = 'Select an option',
  value,
  text = value,
  title = label || 'Select',
  options,
  onSelect,
  error,
  searchable = true,
  keepsSearch = true,
  disabled = false,
  isLoading = false,
  mayOpen = () => true,
  mark,
  renderMark,
  emptyState,
  fieldStyle,
  onTapBeside,
}: PrimaryDropdownProps<Option>) => {
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const name = label ?? placeholder;
  const closeAndForget = () => {
    setOpen(false);
    setSearch('');
  };
  return (
    <View style={styles.holder}>
      {label ? <LabelWithTooltip label={required ? `${label} *` : label} /> : null}
      <Pressable
        role="combobox"
        aria-label={text ? `${name}, ${text}` : name}
        aria-expanded={isOpen}
        aria-busy={isLoading}
        disabled={disabled || isLoading}
        style={[styles.field, error ? styles.failed : null, fieldStyle]}
        onPress={() => setOpen(mayOpen())}
      >
        {mark}
        <Text numberOfLines={1} style={[styles.text, text ? styles.chosen : null]}>
          {text || placeholder}
        </Text>
        {isLoading ? (
          <ActivityIndicator size="small" color={colors.secondary} />
        ) : (
          <Ionicons name="chevron-down" size={20} color={colors.secondary} />
        )}
      </Pressable>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
      <SearchableListModal
        isOpen={isOpen}
        title={title}
        options={options}
        search={search}
        onSearch={searchable ? setSearch : undefined}
        isChosen={(option) => isChosen(option, value)}
        renderMark={renderMark}
        emptyState={options.length === 0 ? emptyState : undefined}
        onSelect={(option) => {
          onSelect(option);
          closeAndForget();
        }}
        onClose={closeAndForget}
        onBack={keepsSearch ? () => setOpen(false) : closeAndForget}
        onTapBeside={onTapBeside}
      />
    </View>
  );
};

const createStyles = themed(({ colors, typography, borderRadius }) => ({
  holder: { marginBottom: hp(2.2) },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.6),
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.white,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  text: {
    flex: 1,
    color: colors.secondary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
  },
  chosen: { color: colors.text, fontWeight: typography.weights.semibold },
  error: {
    marginTop: hp(0.5),
    marginLeft: hp(0.5),
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));
