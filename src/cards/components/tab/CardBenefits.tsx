/*
 * Shows the benefits of the card as a strip that is swiped sideways and comes to rest on one
 * benefit at a time, with part of the next in view.
 */
import Feather from '@expo/vector-icons/Feather';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { FEATURES } from './cardTabContent';
import { BENEFIT_GAP, useCardPageStyles } from './useCardPageStyles';

/** How much of the window's width is left for the benefits beside the one in front. */
const ASIDE = 80;

export const CardBenefits = () => {
  const styles = useCardPageStyles();
  const { colors } = useTheme();
  // The distance from one benefit to the next, which must equal a benefit's width plus its right
  // margin, or the snapping drifts further off with each swipe. In a window 390 wide the step is
  // 310; with a gap of 12, each benefit is 298 wide, and 298 + 12 is 310 again. Reading the window
  // through the hook keeps this true after a rotation.
  const step = useWindowDimensions().width - ASIDE;
  return (
    <View>
      <Text role="heading" style={styles.sectionTitle}>
        Card Benefits
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={step}
        style={styles.carousel}
        decelerationRate="fast"
        contentContainerStyle={styles.benefits}
      >
        {FEATURES.map(({ id, icon, title, description }) => (
          <View key={id} style={[styles.benefit, { width: step - BENEFIT_GAP }]}>
            <View style={[styles.disc, styles.benefitDisc]}>
              <Feather aria-hidden name={icon} size={24} color={colors.white} />
            </View>
            <Text style={styles.benefitTitle}>{title}</Text>
            <Text style={styles.benefitText}>{description}</Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
};
