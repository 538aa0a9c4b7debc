import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { useReferralStyles } from './useReferralStyles';

export const NoReferrals = ({ icon }: { icon: 'account-group' | 'briefcase-outline' }) => {
  const styles = useReferralStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.empty}>
      <MaterialCommunityIcons aria-hidden name={icon} size={48} color={colors.lightGray} />
      <Text style={styles.muted}>No referrals yet. Start sharing!</Text>
    </View>
  );
};
