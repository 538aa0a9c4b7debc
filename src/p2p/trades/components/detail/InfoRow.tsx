import { Text, View } from 'react-native';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useCopyMark } from '@/ui/useCopyMark';
import { useTradeDetailStyles } from './tradeDetailStyles';

const MARK_MS = 2000;
const INDIGO = '#4F46E5';
const GREEN = '#10B981';

const CopyButton = ({ label, text }: { label: string; text: string }) => {
  const styles = useTradeDetailStyles();
  const { isCopied, copy } = useCopyMark(MARK_MS, { isSilent: true });
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${isCopied ? 'Copied' : 'Copy'} ${label}`}
      style={styles.copy}
      onPress={() => void copy(text)}
    >
      <Ionicons name={isCopied ? 'checkmark' : 'copy-outline'} size={16} color={isCopied ? GREEN : INDIGO} />
    </TouchableOpacity>
  );
};

interface InfoRowProps {
  label: string;
  value?: string | number;
  copyable?: boolean;
  /** Left out on the last row of a card. */
  hasBorder?: boolean;
}

/** One thing that is told of a trade. */
export const InfoRow = ({ label, value = '', copyable = false, hasBorder = true }: InfoRowProps) => {
  const styles = useTradeDetailStyles();
  return (
    <View style={[styles.row, hasBorder && styles.line]}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
      {copyable ? <CopyButton label={label} text={String(value)} /> : null}
    </View>
  );
};
