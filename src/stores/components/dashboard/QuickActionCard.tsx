import { Text, View } from 'react-native';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { IconName } from '@/ui/QSTextButton';
import { useStoreDashboardStyles } from './useStoreDashboardStyles';

interface QuickActionCardProps {
  label: string;
  icon: IconName;
  color: string;
  onPress: () => void;
}

/** The way to another screen of the store. */
export const QuickActionCard = ({ label, icon, color, onPress }: QuickActionCardProps) => {
  const styles = useStoreDashboardStyles();
  return (
    <TouchableOpacity role="button" style={styles.tile} onPress={onPress}>
      <View style={[styles.tileIcon, { backgroundColor: `${color}1A` }]}>
        <Ionicons name={icon} size={24} color={color} />
      </View>
      <Text style={styles.tileText}>{label}</Text>
    </TouchableOpacity>
  );
};
