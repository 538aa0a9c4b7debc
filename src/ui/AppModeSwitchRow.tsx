import { Image, Text } from 'react-native';
import { switchAppMode, type AppMode } from '@/core/state/appMode';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface AppModeSwitchRowProps {
  navigation: Parameters<typeof switchAppMode>[0];
  target: AppMode;
}

const LABELS: Record<AppMode, string> = { agent: 'Agent', legacy: 'Legacy' };

/** The row that takes the user to the other mode. */
export const AppModeSwitchRow = ({ navigation, target }: AppModeSwitchRowProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      aria-label={`Switch to QuimbelSarnix ${LABELS[target]}`}
      style={styles.row}
      onPress={() => switchAppMode(navigation, target)}
    >
      <Image source={require('../../assets/images/app/qs-mark.png')} style={styles.mark} alt="" />
      <Text style={styles.text}>
        {'QUIMBELSARNIX '}
        <Text style={styles.mode}>{LABELS[target]}</Text>
      </Text>
      <Ionicons name="chevron-forward" size={20} color={colors.lightGray} />
    </TouchableOpacity>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: wp(4),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.6),
    borderRadius: 16,
    backgroundColor: colors.surfaceAlt,
  },
  mark: { width: 32, height: 32, marginRight: wp(3) },
  text: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.extrabold,
  },
  mode: { color: colors.accent, fontWeight: typography.weights.semibold },
}));
