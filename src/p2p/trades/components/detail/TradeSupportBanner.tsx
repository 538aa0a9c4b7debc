/*
 * Draws a banner with a message that works as a link to the help desk. The address comes from the
 * app's configuration, and without one there is no banner.
 */
import { Text, View } from 'react-native';
import { HELP_DESK_URL } from '@/core/config/appConfig';
import { logger } from '@/core/logging/logger';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openUrl } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTradeDetailStyles } from './tradeDetailStyles';

/** Opens the help desk, for the case that money has gone astray. */
export const TradeSupportBanner = ({ message }: { message: string }) => {
  const styles = useTradeDetailStyles();
  const { colors } = useTheme();
  // Catches a failed opening here, because the press handler discards the promise with `void` and
  // nobody else would handle the rejection. The failure is logged and the user sees no message.
  const open = async () => {
    try {
      await openUrl(HELP_DESK_URL);
    } catch (failure) {
      logger.error("Couldn't load page", failure);
    }
  };
  // Stands below the hooks, so they run on every render.
  if (!HELP_DESK_URL) return null;
  return (
    <TouchableOpacity role="link" style={styles.support} onPress={() => void open()}>
      <View style={styles.supportIcon}>
        <Ionicons name="chatbubble-ellipses" size={20} color={colors.primary} />
      </View>
      <Text style={styles.supportText}>
        {message} {'\n'}
        <Text style={styles.supportLink}>Contact Support</Text>
      </Text>
      <Ionicons name="chevron-forward" size={20} color={colors.lightGray} />
    </TouchableOpacity>
  );
};
