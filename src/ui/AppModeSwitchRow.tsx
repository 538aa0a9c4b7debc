/*
 * Draws one pressable row that names the mode it leads to and, on a press, hands the navigation
 * object and that mode to `switchAppMode`. Its colours and text sizes come from the theme through
 * `useStyles`, and the row keeps no state of its own.
 */
import { Image, Text } from 'react-native';
import { switchAppMode, type AppMode } from '@/core/state/appMode';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Chevron } from './Chevron';

interface AppModeSwitchRowProps {
  /**
   * Taken from the first parameter of `switchAppMode`, so that the two types cannot drift apart.
   */
  navigation: Parameters<typeof switchAppMode>[0];
  target: AppMode;
}

/**
 * The `Record` makes the compiler ask for a label when `AppMode` gains a member; the label is both
 * shown and read out.
 */
const LABELS: Record<AppMode, string> = { agent: 'Agent', legacy: 'Legacy' };

/** The row that takes the user to the other mode. */
export const AppModeSwitchRow = ({ navigation, target }: AppModeSwitchRowProps) => {
  const styles = useStyles(createStyles);
  return (
    <TouchableOpacity
      role="button"
      aria-label={`Switch to QuimbelSarnix ${LABELS[target]}`}
      style={styles.row}
      onPress={() => switchAppMode(navigation, target)}
    >
      <Image source={require('../../assets/images/app/qs-mark.png')} style={styles.mark} aria-hidden />
      <Text style={styles.text}>
        {'QUIMBELSARNIX '}
        <Text style={styles.mode}>{LABELS[target]}</Text>
      </Text>
      <Chevron />
    </TouchableOpacity>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: hp(1.6),
    borderRadius: 16,
    backgroundColor: colors.surfaceAlt,
  },
  // As wide as the discs in the menu above this row.
  mark: { width: 32, height: 32, marginLeft: 3, marginRight: 17 },
  text: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.extrabold,
  },
  mode: { color: colors.accent, fontWeight: typography.weights.semibold },
}));
