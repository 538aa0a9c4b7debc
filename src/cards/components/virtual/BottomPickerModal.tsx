/*
 * Wraps the searchable list for a single pick and keeps the search text, while the caller owns the
 * open state. A choice goes to onSelect first and then to onClose, and the list goes away once the
 * caller sets visible to false.
 */
import { useState, type ReactElement } from 'react';
import { SearchableListModal } from '@/ui/SearchableListModal';
import type { DropdownOption } from '@/ui/searchOptions';

interface BottomPickerModalProps<Option extends DropdownOption> {
  visible: boolean;
  onClose: () => void;
  options?: Option[];
  onSelect: (option: Option) => void;
  title?: string;
  emptyState?: ReactElement;
}

/**
 * Callers pass no current value, so no option is marked as chosen.
 */
const isNeverChosen = () => false;

/** A searchable list that forgets its search; only a choice, its close button or the back button closes it. */
const BottomPickerModal = <Option extends DropdownOption>({
  visible,
  onClose,
  options = [],
  onSelect,
  title = 'Select',
  emptyState,
}: BottomPickerModalProps<Option>) => {
  const [search, setSearch] = useState('');
  // Runs during render, so a closed list drops its text before it can be seen again. The test for
  // a non-empty text is what ends the repeated rendering.
  if (!visible && search !== '') setSearch('');
  return (
    <SearchableListModal
      isOpen={visible}
      title={title}
      options={options}
      search={search}
      onSearch={setSearch}
      isChosen={isNeverChosen}
      emptyState={options.length === 0 ? emptyState : undefined}
      height={70}
      onSelect={(option) => {
        onSelect(option);
        onClose();
      }}
      onClose={onClose}
      onTapBeside={() => undefined}
    />
  );
};

export default BottomPickerModal;
