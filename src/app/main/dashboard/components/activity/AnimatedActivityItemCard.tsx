/*
 * Draws one transfer as a pressable row that fades in and opens the AccountActivityDetails screen
 * with the whole item as its parameter. The place in the list sets the delay of the fade and
 * decides whether a line is drawn above the row. The direction of the transfer picks the arrow and
 * the colours.
 */
import { useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { MONEY_IN } from '@/core/theme/statusColors';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { capitalizeWords } from '@/ui/format';
import { useEntrance } from '@/ui/useEntrance';
import type { ListedTransfer } from '../../data/TransactionRepository';
import { isOutgoing, signedAmount } from '../../rules/activityRow';
import { useAccountActivityStyles } from './useAccountActivityStyles';

/** One of the latest transfers; it fades in after those above it. */
export const AnimatedActivityItemCard = ({ item, place }: { item: ListedTransfer; place: number }) => {
  const navigation = useAppNavigation();
  const styles = useAccountActivityStyles();
  const { colors } = useTheme();
  // Newer transfers may push the card down later, which is no reason to fade again.
  const [delay] = useState(100 * place);
  // The delay is fixed at the first render, since useState ignores its argument afterwards: place
  // 0 gives 0 and place 3 gives 300, even if the card later moves to place 4.
  const { opacity } = useEntrance(0, 400, delay);
  const isSent = isOutgoing(item);
  // The disc appends "1A" to this colour for an opacity of about 10% (26 of 255), so both theme
  // colours must be six-digit hex strings. For a received transfer it colours just the arrow and
  // the disc; the amount takes MONEY_IN.
  const color = isSent ? colors.error : colors.success;
  return (
    <Animated.View style={{ opacity }}>
      <TouchableOpacity
        role="button"
        style={[styles.row, place > 0 && styles.line]}
        onPress={() => navigation.navigate('AccountActivityDetails', { item })}
      >
        <View style={styles.inner}>
          <View style={[styles.disc, { backgroundColor: `${color}1A` }]}>
            <Ionicons name={isSent ? 'arrow-up' : 'arrow-down'} size={22} color={color} />
          </View>
          <View style={styles.texts}>
            <View style={styles.names}>
              <Text style={styles.title}>{capitalizeWords(item.transfer_type)}</Text>
              <Text style={styles.date}>{item.created_on}</Text>
            </View>
            <Text style={[styles.amount, { color: isSent ? color : MONEY_IN }]}>{signedAmount(item)}</Text>
          </View>
        </View>
      </TouchableOpacity>
    </Animated.View>
  );
};
