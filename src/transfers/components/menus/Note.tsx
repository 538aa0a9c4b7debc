/*
 * Draws a short remark with a small icon before it, in the styles that the menus share.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { useMenuStyles } from './menuStyles';

interface NoteProps {
  text: string;
  /**
   * Limited to these two names, so another icon has to be added here first; without one the
   * information sign is used.
   */
  icon?: 'checkmark-circle' | 'information-circle-outline';
}

/** One thing to know before choosing a way. */
export const Note = ({ text, icon = 'information-circle-outline' }: NoteProps) => {
  const styles = useMenuStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.note}>
      <Ionicons name={icon} size={20} color={colors.primary} style={styles.noteIcon} />
      <Text style={styles.noteText}>{text}</Text>
    </View>
  );
};
