/*
 * Lays out a tile for each quick access entry and hands the target of the pressed one to onOpen,
 * leaving the navigation to the parent.
 */
import Feather from '@expo/vector-icons/Feather';
import { View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActionTile } from '@/ui/ActionTile';
import { QUICK_ACCESS, type QuickAccess } from './cardTabContent';
import { useCardPageStyles } from './useCardPageStyles';

/** The ways to everything else about cards. */
export const QuickAccessGrid = ({ onOpen }: { onOpen: (target: QuickAccess) => void }) => {
  // The label is the key of a tile, because the icons repeat: three entries use credit-card.
  // Labels must therefore stay unique.
  const styles = useCardPageStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.panel}>
      {QUICK_ACCESS.map(({ icon, label, leadsTo }) => (
        <ActionTile
          key={label}
          isWide
          label={label}
          icon={<Feather aria-hidden name={icon} size={22} color={colors.white} />}
          onPress={() => onOpen(leadsTo)}
        />
      ))}
    </View>
  );
};
