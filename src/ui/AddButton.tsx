import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

const SIZE = 56;
const BOTTOM = 30;

/** Free space under a list, so that its last row can be scrolled out from under the button. */
export const BELOW_LIST = SIZE + 2 * BOTTOM;

interface AddButtonProps {
  label: string;
  isBusy?: boolean;
  onPress: () => void;
}

/** The round button over a list, which adds to it. */
export const AddButton = ({ label, isBusy = false, onPress }: AddButtonProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      aria-label={label}
      aria-busy={isBusy}
      aria-disabled={isBusy}
      disabled={isBusy}
      style={[styles.button, isBusy && styles.busy]}
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator color={colors.white} />
      ) : (
        <Ionicons name="add" size={28} color={colors.white} />
      )}
    </TouchableOpacity>
  );
};

const createStyles = themed(({ colors, shadows }) => ({
  button: {
    position: 'absolute',
    right: 20,
    bottom: BOTTOM,
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: colors.primary,
    ...shadows.strong,
  },
  busy: { opacity: 0.6 },
}));
