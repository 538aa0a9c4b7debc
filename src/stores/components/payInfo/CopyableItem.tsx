/*
 * Shows a labelled value beside a copy button, with a tooltip explaining the button while it is
 * held. PayInfoTooltip hands its press handlers to the render function, and they must reach
 * CopyButton or the bubble would not appear.
 */
import { Text, View } from 'react-native';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';
import { PayInfoTooltip } from './PayInfoTooltip';
import { usePaymentInfoStyles } from './usePaymentInfoStyles';

interface CopyableItemProps {
  label: string;
  /**
   * Cut to two lines on screen, while the button receives it whole.
   */
  value?: string;
  tooltip: string;
  marks?: CopyMarks;
}

/** An address, link or the like with which customers pay, and the button that copies it. */
export const CopyableItem = ({ label, value, tooltip, marks }: CopyableItemProps) => {
  const styles = usePaymentInfoStyles();
  return (
    <View style={styles.card}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.line}>
        <Text numberOfLines={2} style={styles.value}>
          {value}
        </Text>
        <PayInfoTooltip text={tooltip}>
          {(held) => <CopyButton what={label} text={value} marks={marks} style={styles.copy} {...held} />}
        </PayInfoTooltip>
      </View>
    </View>
  );
};
