import type { ReactElement } from 'react';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';
import type { KeyedOption } from '../rules/bankAccountForm';

interface SheetSelectListProps {
  setSelected: (key: string) => void;
  data?: KeyedOption[];
  label?: string;
  placeholder?: string;
  /** Stands over the options; the label or the placeholder unless it is given. */
  title?: string;
  isLoading?: boolean;
  /** Stands in the list while there are no options. */
  emptyState?: ReactElement;
  /** Stands over the options in the list. */
  notice?: ReactElement;
  /** The key of the chosen option, or its text. */
  value?: string;
  error?: string;
  required?: boolean;
  /** Each new object brings the field into sight. */
  focusFor?: object;
}

/** A select field for options that are known by a key. */
export const SheetSelectList = ({
  setSelected,
  data = [],
  label,
  placeholder,
  title = label ?? placeholder,
  value,
  ...field
}: SheetSelectListProps) => {
  const chosen = data.find(({ key }) => key === value) ?? data.find((option) => option.value === value);
  return (
    <PrimaryDropdown
      {...field}
      label={label}
      placeholder={placeholder}
      title={title}
      keepsSearch={false}
      value={chosen?.key}
      text={chosen?.value}
      options={data.map((option) => ({ label: option.value, value: option.key }))}
      onSelect={(option) => setSelected(option.value)}
    />
  );
};
