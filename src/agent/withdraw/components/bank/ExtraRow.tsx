/*
 * Draws one corridor field as a picker row or a text field, and passes the mistake marks on to
 * whichever is used.
 */
import { FieldRow } from '@/agent/core/components/transfer/Group';
import { PickerRow } from '@/agent/core/components/transfer/PickerRow';
import type { FieldMark } from '@/ui/mistakes';
import { humanizeField, type ExtraField } from '../../rules/corridorFields';

/**
 * Compared exactly with the type that the corridor gives; other types are treated as text.
 */
const NUMERIC = ['number', 'integer'];

interface ExtraRowProps extends FieldMark {
  extra: ExtraField;
  label: string;
  value: string;
  onChange: (text: string) => void;
  onPick: () => void;
}

/** A field that only this corridor has: chosen from a list if the corridor gives one, typed otherwise. */
export const ExtraRow = ({ extra, label, value, onChange, onPick, ...problem }: ExtraRowProps) => {
  // An empty list counts as no list, so the field can still be typed in.
  if (extra.enum?.length) {
    return (
      <PickerRow
        icon="list-outline"
        label={label}
        value={humanizeField(value)}
        onPress={onPick}
        {...problem}
      />
    );
  }
  // The keypad alone doesn't keep other characters out, as text can be pasted. So '1,250.50' is
  // reported as '1250.50'.
  const isNumeric = NUMERIC.includes(extra.type);
  return (
    <FieldRow
      icon="create-outline"
      placeholder={label}
      autoCapitalize="characters"
      autoCorrect={false}
      keyboardType={isNumeric ? 'decimal-pad' : 'default'}
      value={value}
      {...problem}
      onChangeText={(text) => onChange(isNumeric ? text.replace(/[^0-9.]/g, '') : text)}
    />
  );
};
