/*
 * Lays out the four tiles from which the market is used. Buy, Sell and More navigate on their own,
 * while Create Offer only calls the parent, since whether the person may go on depends on an
 * answer from the server. The parent reports that wait through `isAsking`, which marks the tile as
 * busy.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ActionTile } from '@/ui/ActionTile';
import { useP2PDashboardStyles } from './useP2PDashboardStyles';

interface MarketActionsProps {
  /** Whether the server is being asked if the person may create offers. */
  isAsking: boolean;
  /**
   * Nothing is opened here after the call; the parent has to navigate or explain a refusal.
   */
  onCreateOffer: () => void;
}

/** The main actions of the market. */
export const MarketActions = ({ isAsking, onCreateOffer }: MarketActionsProps) => {
  const navigation = useAppNavigation();
  const styles = useP2PDashboardStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.actions}>
      <ActionTile
        isRaised
        label="Buy USD"
        icon="add"
        onPress={() => navigation.navigate('BuyOffersListing')}
      />
      <ActionTile
        isRaised
        label="Sell USD"
        icon="remove"
        onPress={() => navigation.navigate('SellOffersListing')}
      />
      <ActionTile
        isRaised
        label="Create Offer"
        note="(Verified Brokers Only)"
        icon="pricetag-outline"
        isBusy={isAsking}
        onPress={onCreateOffer}
      />
      <ActionTile
        isRaised
        label="More"
        icon={
          <LinearGradient colors={[colors.primary, colors.secondary]} style={styles.shade}>
            <Ionicons name="ellipsis-horizontal" size={24} color={colors.onPrimary} />
          </LinearGradient>
        }
        onPress={() => navigation.navigate('P2PNavigation')}
      />
    </View>
  );
};
