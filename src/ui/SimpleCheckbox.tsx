import type { GestureResponderEvent } from 'react-native';
import { Checkbox } from './Checkbox';

interface SimpleCheckboxProps {
  checked: boolean;
  /** Called with the press, not with a new value: the caller flips its own flag. */
  onChange: (event: GestureResponderEvent) => void;
  'aria-label'?: string;
}

/** A plain square check box. */
export const SimpleCheckbox = ({ checked, onChange, ...names }: SimpleCheckboxProps) => (
  <Checkbox {...names} checked={checked} borderRadius={6} iconSize={16} onPress={onChange} />
);
