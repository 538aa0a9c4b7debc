import { useState, type ReactElement } from 'react';
import type { DropdownOption } from '@/ui/searchOptions';
import { SelectField } from '@/ui/SelectField';
import BottomPickerModal from './BottomPickerModal';

interface ListFieldProps<Option extends DropdownOption> {
  label: string;
  value: string;
  placeholder: string;
  title: string;
  /** Makes the options when the list first opens. */
  options: () => Option[];
  onSelect: (option: Option) => void;
  error?: string;
  focusFor?: object;
  disabled: boolean;
  /** What the list shows while there are no options. */
  emptyState?: ReactElement;
}

/** A field whose value comes from a list. */
export const ListField = <Option extends DropdownOption>({
  title,
  options,
  onSelect,
  emptyState,
  ...field
}: ListFieldProps<Option>) => {
  const [isOpen, setOpen] = useState<boolean>();
  return (
    <>
      <SelectField {...field} required isOpen={isOpen === true} onPress={() => setOpen(true)} />
      {isOpen === undefined ? null : (
        <BottomPickerModal
          visible={isOpen}
          title={title}
          options={options()}
          emptyState={emptyState}
          onSelect={onSelect}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
};
