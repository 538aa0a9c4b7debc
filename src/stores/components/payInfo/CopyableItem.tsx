import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { PayInfoTooltip } from './PayInfoTooltip';
import { usePaymentInfoStyles } from './usePaymentInfoStyles';

interface CopyableItemProps {
  label: string;
  value?: string;
  tooltip: string;
  isCopied: boolean;
  onCopy: () => void;
}

/** Something that customers pay with, and the way to hand it on. */
export const CopyableItem = ({ label, value, tooltip, isCopied, onCopy }: CopyableItemProps) => {
  const styles = usePaymentInfoStyles();
  const { colors } = useTheme();
  return (
    <View style={[styles.card, styles.item]}>
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <Text numberOfLines={2} style={styles.value}>
          {value}
        </Text>
      </View>
      <PayInfoTooltip text={tooltip}>
        {(held) => (
          <TouchableOpacity
            {...held}
            role="button"
            activeOpacity={0.7}
            aria-label={isCopied ? `Copied ${label}` : `Copy ${label}`}
            style={styles.copy}
            onPress={onCopy}
          >
            <Ionicons
              name={isCopied ? 'checkmark' : 'copy-outline'}
              size={20}
              color={isCopied ? colors.success : colors.primary}
            />
          </TouchableOpacity>
        )}
      </PayInfoTooltip>
    </View>
  );
};
