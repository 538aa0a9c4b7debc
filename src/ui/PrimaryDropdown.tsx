import { useState, type ReactElement, type ReactNode } from 'react';
import { SearchableListModal } from './SearchableListModal';
import { labelOf, type DropdownOption } from './searchOptions';
import { SelectField, type SelectFieldProps } from './SelectField';

interface PrimaryDropdownProps<Option extends DropdownOption> extends Omit<
  SelectFieldProps,
  'isOpen' | 'onPress'
> {
  /** The text in the field, where `value` is a key. */
  text?: string;
  /** Stands over the options; the label unless it is given. */
  title?: string;
  options: Option[];
  onSelect: (option: Option) => void;
  searchable?: boolean;
  /** Whether the list opens again with its search after the back button has closed it. */
  keepsSearch?: boolean;
  /** Asked at each tap; false keeps the options closed. */
  mayOpen?: () => boolean;
  /** Stands before the text of each option. */
  renderMark?: (option: Option) => ReactNode;
  /** What the list shows while there are no options. */
  emptyState?: ReactElement;
  /** Stands over the options in the list. */
  notice?: ReactElement;
  /** Called for a tap beside the options, where this does not close them. */
  onTapBeside?: () => void;
}

const isChosen = (option: DropdownOption, value: string | undefined) =>
  value !== undefined &&
  value !== '' &&
  (labelOf(option) === value || (typeof option !== 'string' && option.value === value));

/** A select field that opens its options from the foot of the screen. */
export const PrimaryDropdown = <Option extends DropdownOption>({
  value,
  text = value,
  title,
  options,
  onSelect,
  searchable = true,
  keepsSearch = true,
  mayOpen = () => true,
  renderMark,
  emptyState,
  notice,
  onTapBeside,
  ...field
}: PrimaryDropdownProps<Option>) => {
  const [isOpen, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const closeAndForget = () => {
    setOpen(false);
    setSearch('');
  };
  return (
    <>
      <SelectField {...field} value={text} isOpen={isOpen} onPress={() => setOpen(mayOpen())} />
      <SearchableListModal
        isOpen={isOpen}
        title={title ?? (field.label || 'Select')}
        options={options}
        search={search}
        onSearch={searchable ? setSearch : undefined}
        isChosen={(option) => isChosen(option, value)}
        renderMark={renderMark}
        emptyState={options.length === 0 ? emptyState : undefined}
        notice={notice}
        onSelect={(option) => {
          onSelect(option);
          closeAndForget();
        }}
        onClose={closeAndForget}
        onBack={keepsSearch ? () => setOpen(false) : closeAndForget}
        onTapBeside={onTapBeside}
      />
    </>
  );
};
