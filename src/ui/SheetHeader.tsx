import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface SheetHeaderProps {
  title: string;
  onClose: () => void;
}

/** The title of a sheet, and its close button. */
export const SheetHeader = ({ title, onClose }: SheetHeaderProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <TouchableOpacity role="button" aria-label="Close" style={styles.close} onPress={onClose}>
        <Ionicons name="close" size={24} color={colors.text} />
      </TouchableOpacity>
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: spacing.px.xl,
    paddingRight: spacing.px.xs,
  },
  title: {
    flex: 1,
    // A browser would not let a long word shrink, and push the button out of the sheet.
    minWidth: 0,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
}));
