import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { IconName } from '@/ui/QSTextButton';
import { useDashboardStyles } from './useDashboardStyles';

/** Four labels share a line, whatever the system's font size. */
const LARGEST_LABEL = 1.2;

interface DashboardActionProps {
  label: string;
  icon: IconName;
  onPress: () => void;
}

const DashboardAction = ({ label, icon, onPress }: DashboardActionProps) => {
  const styles = useDashboardStyles();
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
      onPress={onPress}
    >
      <View style={styles.disc}>
        <Ionicons name={icon} size={26} color={colors.onPrimary} />
      </View>
      <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST_LABEL} style={styles.actionText}>
        {label}
      </Text>
    </Pressable>
  );
};

/** What else one does with money. */
export const DashboardActions = ({ onWithdraw }: { onWithdraw: () => void }) => {
  const navigation = useAppNavigation();
  const styles = useDashboardStyles();
  return (
    <View style={styles.actions}>
      <DashboardAction
        label="Store"
        icon="bag-handle-outline"
        onPress={() => navigation.navigate('BusinessStore')}
      />
      <DashboardAction label="Add Funds" icon="add" onPress={() => navigation.navigate('SelectSource')} />
      <DashboardAction label="Withdraw" icon="arrow-down" onPress={onWithdraw} />
      <DashboardAction label="More" icon="ellipsis-horizontal" onPress={() => navigation.navigate('More')} />
    </View>
  );
};
