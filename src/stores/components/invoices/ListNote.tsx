import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { useInvoiceListStyles } from './useInvoiceListStyles';

interface ListNoteProps {
  icon: ComponentProps<typeof MaterialCommunityIcons>['name'];
  text: string;
}

/** Stands in the place of a list that is empty or could not be read. */
export const ListNote = ({ icon, text }: ListNoteProps) => {
  const styles = useInvoiceListStyles();
  const { colors } = useTheme();
  return (
    <View role="status" style={styles.note}>
      <MaterialCommunityIcons aria-hidden name={icon} size={56} color={colors.lightGray} />
      <Text style={styles.noteText}>{text}</Text>
    </View>
  );
};
