import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useCopyMark } from '@/ui/useCopyMark';
import type { DetailLine } from '../../rules/transferDetail';
import { useActivityDetailsStyle } from './detailStyles';

const MARK_MS = 2000;

const CopyButton = ({ what, text }: NonNullable<DetailLine['copies']>) => {
  const styles = useActivityDetailsStyle();
  const { colors } = useTheme();
  const { isCopied, copy } = useCopyMark(MARK_MS);
  return (
    <TouchableOpacity
      role="button"
      aria-label={isCopied ? `Copied ${what}` : `Copy ${what}`}
      style={styles.copy}
      onPress={() => void copy(text)}
    >
      <Ionicons
        name={isCopied ? 'checkmark' : 'copy-outline'}
        size={20}
        color={isCopied ? colors.primary : 'black'}
      />
    </TouchableOpacity>
  );
};

/** One thing that is told of a transfer. */
export const DetailRow = ({ label, value, copies, tone, isFirst }: DetailLine & { isFirst: boolean }) => {
  const styles = useActivityDetailsStyle();
  return (
    <View style={[styles.row, !isFirst && styles.line]}>
      <Text style={styles.label}>{label}</Text>
      <Text style={[styles.value, tone && styles[tone]]}>{value}</Text>
      {copies ? <CopyButton {...copies} /> : null}
    </View>
  );
};
