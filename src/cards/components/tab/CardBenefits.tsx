import Feather from '@expo/vector-icons/Feather';
import { ScrollView, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { FEATURES } from './cardTabContent';
import { BENEFIT_WIDTH, useCardPageStyles } from './useCardPageStyles';

export const CardBenefits = () => {
  const styles = useCardPageStyles();
  const { colors } = useTheme();
  return (
    <View>
      <Text role="heading" style={styles.sectionTitle}>
        Card Benefits
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={BENEFIT_WIDTH}
        style={styles.carousel}
        decelerationRate="fast"
        contentContainerStyle={styles.benefits}
      >
        {FEATURES.map(({ id, icon, title, description }) => (
          <View key={id} style={styles.benefit}>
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
