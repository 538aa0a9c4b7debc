/*
 * Lists the campaigns in a horizontal strip that snaps card by card, with a row of dots that
 * follows the scrolling. Cards and dots are mapped from the same array, so the index of a card is
 * also that of its dot.
 */
import { useState } from 'react';
import { ScrollView, Text, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { edgeToEdge } from '@/ui/pageFrame';
import { CampaignCard } from './CampaignCard';
import { DASHBOARD_CAMPAIGNS } from './campaigns';
import { OFFER_GAP, OFFER_WIDTH, useDashboardStyles } from './useDashboardStyles';

/**
 * Serves both as snap interval and as divisor for the active dot. It must equal the width plus
 * right margin of the `offer` style, or the cards drift away from their snap points.
 */
const PAGE = OFFER_WIDTH + OFFER_GAP;

/** The offers of the makers, side by side. */
export const SpecialOffers = () => {
  const styles = useDashboardStyles();
  const [activeIndex, setActiveIndex] = useState(0);

  // Rounds to the nearest card: with a PAGE of 300, an offset of 140 gives 0, and 160 gives 1. An
  // index outside the list lights no dot.
  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setActiveIndex(Math.round(nativeEvent.contentOffset.x / PAGE));

  return (
    <View>
      <Text role="heading" style={styles.sectionTitle}>
        Special Offers
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={PAGE}
        snapToAlignment="start"
        decelerationRate="fast"
        scrollEventThrottle={16}
        style={edgeToEdge}
        contentContainerStyle={styles.offers}
        onScroll={handleScroll}
      >
        {DASHBOARD_CAMPAIGNS.map((item) => (
          <CampaignCard key={item.id} item={item} cardStyle={styles.offer} imageStyle={styles.offerImage} />
        ))}
      </ScrollView>
      <View aria-hidden style={styles.dots}>
        {DASHBOARD_CAMPAIGNS.map(({ id }, index) => (
          <View key={id} style={[styles.offerDot, index === activeIndex && styles.activeDot]} />
        ))}
      </View>
    </View>
  );
};
