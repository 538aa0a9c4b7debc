/*
 * Shows a large spinner and a line of text while referral data loads. `ReferralPage` puts it
 * inside its own container, so this brings no title or navigation.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { useReferralStyles } from './useReferralStyles';

export const LoadingReferrals = () => {
  const styles = useReferralStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.loading}>
      <ActivityIndicator size="large" color={colors.primary} />
      <Text style={styles.muted}>Loading referral data...</Text>
    </View>
  );
};
