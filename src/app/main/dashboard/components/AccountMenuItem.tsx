/*
 * Draws one pressable row of the account menu: an icon on a coloured disc, a title and a chevron.
 */
import { Text, View } from 'react-native';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Chevron } from '@/ui/Chevron';
import { useAccountStyles } from './useAccountStyles';

interface AccountMenuItemProps {
  icon: IconName;
  /**
   * Also the name a screen reader announces for the whole row.
   */
  title: string;
  onPress: () => void;
  /** The colour of the disc behind the icon. */
  color: string;
  iconColor: string;
  /**
   * Leaves out the dividing line, which otherwise separates this row from the next one.
   */
  isLast?: boolean;
}

/**
 * isLast defaults to false, so a row that doesn't set it gets the line.
 */
export const AccountMenuItem = ({
  icon,
  title,
  onPress,
  color,
  iconColor,
  isLast = false,
}: AccountMenuItemProps) => {
  const styles = useAccountStyles();
  return (
    <TouchableOpacity
      role="button"
      aria-label={title}
      style={[styles.row, !isLast && styles.line]}
      onPress={onPress}
    >
      <View style={[styles.disc, { backgroundColor: color }]}>
        <Ionicons name={icon} size={20} color={iconColor} />
      </View>
      <Text style={styles.rowTitle}>{title}</Text>
      <Chevron />
    </TouchableOpacity>
  );
};
