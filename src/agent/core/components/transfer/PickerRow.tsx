import { StyleSheet, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useFocusFor } from '@/ui/FormScrollView';
import type { IconName } from '@/ui/QSTextButton';
import { FieldRow, RowError, type RowProblem } from './Group';

interface PickerRowProps extends RowProblem {
  icon: IconName;
  /** What is chosen here; it stands in the row while nothing is. */
  label: string;
  value: string;
  onPress: () => void;
}

/** A line of a group whose value is picked, not typed. */
export const PickerRow = ({ icon, label, value, onPress, error, focusFor }: PickerRowProps) => {
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole}>
      <Pressable role="button" aria-label={value ? `${label}: ${value}` : label} onPress={onPress}>
        <View aria-hidden pointerEvents="none" style={styles.row}>
          <View style={styles.field}>
            <FieldRow icon={icon} placeholder={label} value={value} editable={false} tabIndex={-1} />
          </View>
          <Ionicons name="chevron-down" size={hp(2)} color={theme.colors.textMuted} />
        </View>
      </Pressable>
      <RowError message={error} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: wp(4) },
  field: { flex: 1 },
});
