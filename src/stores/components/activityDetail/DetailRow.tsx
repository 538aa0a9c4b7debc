/*
 * Sets a label above a one-line value, with room for a copy button at the end of the row. A long
 * value is shortened in the middle, so its start and end stay readable, while the button receives
 * the whole string.
 */
import { Text, View } from 'react-native';
import { CopyButton } from './CopyButton';
import { useStoreActivityDetailStyles } from './useStoreActivityDetailStyles';

interface DetailRowProps {
  label: string;
  value: string | undefined;
  /**
   * Asks for the button, which still stays away when the value is undefined or empty.
   */
  isCopyable?: boolean;
  variant?: 'default' | 'highlight';
}

/** One fact about a transfer; a value that is cut short on the screen is copied whole. */
export const DetailRow = ({ label, value, isCopyable = false, variant = 'default' }: DetailRowProps) => {
  const styles = useStoreActivityDetailStyles();
  return (
    <View style={[styles.row, variant === 'highlight' && styles.highlight]}>
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.value}>
          {value}
        </Text>
      </View>
      {isCopyable && value ? <CopyButton label={label} text={value} /> : null}
    </View>
  );
};
