/*
 * Draws one offer as a pressable picture and opens its page in the in-app browser. Sizes come from
 * the caller, through separate styles for the card and the picture.
 */
import { Image, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { logger } from '@/core/logging/logger';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { Campaign } from './campaigns';

interface CampaignCardProps {
  item: Campaign;
  cardStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
}

export const CampaignCard = ({ item, cardStyle, imageStyle }: CampaignCardProps) => {
  const handleCardPress = async () => {
    // The link is optional: without one the card still shows, but a press does nothing.
    if (!item.link) return;
    try {
      // Awaited so that a rejection lands in the catch; onPress discards the promise and would
      // leave it unhandled.
      await openInAppBrowser(item.link);
    } catch (failure) {
      logger.error('Error opening campaign link:', failure);
    }
  };
  return (
    <TouchableOpacity
      role="button"
      aria-label="Open special offer"
      activeOpacity={0.85}
      style={cardStyle}
      onPress={() => void handleCardPress()}
    >
      <Image source={item.image} resizeMode="contain" style={imageStyle} aria-hidden />
    </TouchableOpacity>
  );
};
