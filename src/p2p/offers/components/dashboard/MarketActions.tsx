import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { IconName } from '@/ui/QSTextButton';
import { useP2PDashboardStyles } from './useP2PDashboardStyles';

/** Four captions share a line, whatever the system's font size. */
const LARGEST_CAPTION = 1.2;

interface MarketActionProps {
  caption: string;
  note?: string;
  icon: IconName;
  isShaded?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

const MarketAction = ({
  caption,
  note,
  icon,
  isShaded = false,
  isBusy = false,
  onPress,
}: MarketActionProps) => {
  const styles = useP2PDashboardStyles();
  const { colors } = useTheme();
  const sign = isBusy ? (
    <ActivityIndicator color={colors.onPrimary} />
  ) : (
    <Ionicons name={icon} size={26} color={colors.onPrimary} />
  );
  return (
    <Pressable
      role="button"
      aria-label={caption}
      aria-busy={isBusy}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
      onPress={onPress}
    >
      {isShaded ? (
        <LinearGradient colors={[colors.primary, colors.secondary]} style={styles.disc}>
          {sign}
        </LinearGradient>
      ) : (
        <View style={styles.disc}>{sign}</View>
      )}
      <Text maxFontSizeMultiplier={LARGEST_CAPTION} style={styles.actionText}>
        {caption}
      </Text>
      {note ? (
        <Text maxFontSizeMultiplier={LARGEST_CAPTION} style={styles.actionNote}>
          {note}
        </Text>
      ) : null}
    </Pressable>
  );
};

interface MarketActionsProps {
  /** Whether the person may create offers is being asked. */
  isAsking: boolean;
  onCreateOffer: () => void;
}

/** What one does on the market. */
export const MarketActions = ({ isAsking, onCreateOffer }: MarketActionsProps) => {
  const navigation = useAppNavigation();
  const styles = useP2PDashboardStyles();
  return (
    <View style={styles.actions}>
      <MarketAction caption="Buy USD" icon="add" onPress={() => navigation.navigate('BuyOffersListing')} />
      <MarketAction
        caption="Sell USD"
        icon="remove"
        onPress={() => navigation.navigate('SellOffersListing')}
      />
      <MarketAction
        caption="Create Offer"
        note="(Verified Brokers Only)"
        icon="pricetag-outline"
        isBusy={isAsking}
        onPress={onCreateOffer}
      />
      <MarketAction
        isShaded
        caption="More"
        icon="ellipsis-horizontal"
        onPress={() => navigation.navigate('P2PNavigation')}
      />
    </View>
  );
};
