/*
 * Draws the row on a trade's page that leads to its chat.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTradeDetailStyles } from './tradeDetailStyles';

/** The button that opens the chat with the other side. */
export const ChatLink = ({ isDisabled, onPress }: { isDisabled: boolean; onPress: () => void }) => {
  const styles = useTradeDetailStyles();
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="button" style={styles.chatLink} onPress={onPress}>
      <View style={styles.chatIcon}>
        <Ionicons name="chatbubbles" size={20} color={colors.white} />
      </View>
      <View style={styles.chatTexts}>
        <Text style={styles.chatTitle}>Trade Chat</Text>
        <Text style={styles.chatText}>{isDisabled ? 'Chat view only' : 'Tap to message user'}</Text>
      </View>
      <Ionicons name="chevron-forward" size={20} color={colors.lightGray} />
    </TouchableOpacity>
  );
};
