import Feather from '@expo/vector-icons/Feather';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { QUICK_ACCESS, type QuickAccess } from './cardTabContent';
import { useCardPageStyles } from './useCardPageStyles';

/** The ways to everything else about cards. */
export const QuickAccessGrid = ({ onOpen }: { onOpen: (target: QuickAccess) => void }) => {
  const styles = useCardPageStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.panel}>
      {QUICK_ACCESS.map(({ icon, label, leadsTo }) => (
        <TouchableOpacity key={label} role="button" style={styles.tile} onPress={() => onOpen(leadsTo)}>
          <View style={styles.disc}>
            <Feather aria-hidden name={icon} size={22} color={colors.white} />
          </View>
          <Text style={styles.tileText}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};
