import { StyleSheet, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import type { IconName } from '@/platform/Ionicons';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { choiceLabel, SelectBox } from '@/ui/SelectField';
import { FieldRow, RowError } from './Group';

interface PickerRowProps extends FieldMark {
  icon: IconName;
  /** The name of the field; it stands in the row while nothing is chosen. */
  label: string;
  value: string;
  onPress: () => void;
}

/** A line of a group whose value is picked, not typed. */
export const PickerRow = ({ icon, label, value, onPress, error, focusFor }: PickerRowProps) => {
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole}>
      <SelectBox aria-label={choiceLabel(label, value)} iconSize={hp(2)} style={styles.row} onPress={onPress}>
        <View aria-hidden pointerEvents="none" style={styles.field}>
          <FieldRow icon={icon} placeholder={label} value={value} editable={false} tabIndex={-1} />
        </View>
      </SelectBox>
      <RowError message={error} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { paddingRight: wp(4) },
  field: { flex: 1 },
});
