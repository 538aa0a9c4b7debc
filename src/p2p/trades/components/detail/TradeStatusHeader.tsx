/*
 * Draws the head of the trade page: the title, an optional line with a clock icon, and a row with
 * the status badge and the review button. It holds no state; what is shown and what a press does
 * come from the parent.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';
import { Ionicons } from '@/platform/Ionicons';
import { STATUS } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTradeDetailStyles } from './tradeDetailStyles';

interface TradeStatusHeaderProps {
  title: string;
  /**
   * An empty string drops the whole line, clock icon included.
   */
  subtitle: string;
  /**
   * Shown as it is given. The colours of the badge depend on `isDisputed` and not on this text, so
   * the two have to be passed in agreement.
   */
  status: string;
  isDisputed: boolean;
  showReviewButton: boolean;
  onReviewPress: () => void;
}

/** The title of a trade, with its state. */
export const TradeStatusHeader = ({
  title,
  subtitle,
  status,
  isDisputed,
  showReviewButton,
  onReviewPress,
}: TradeStatusHeaderProps) => {
  const styles = useTradeDetailStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <Text style={styles.title}>{title}</Text>
      {subtitle ? (
        <View style={styles.seen}>
          <Ionicons name="time-outline" size={16} color={colors.textMuted} />
          <Text style={styles.seenText}>{subtitle}</Text>
        </View>
      ) : null}
      <View style={styles.badgeRow}>
        <View style={[styles.badge, isDisputed && styles.disputedBadge]}>
          <Capitals {...STATUS} style={[styles.badgeText, isDisputed && styles.disputedBadgeText]}>
            {status}
          </Capitals>
        </View>
        {showReviewButton ? (
          <TouchableOpacity role="button" style={styles.review} onPress={onReviewPress}>
            <Text style={styles.reviewText}>Review Trade</Text>
          </TouchableOpacity>
        ) : null}
      </View>
    </View>
  );
};
