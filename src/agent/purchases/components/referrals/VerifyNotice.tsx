/*
 * A banner in warning colours that is one large button: a press anywhere on it calls onPress. It
 * does not look at the user's state itself, so the parent decides when it is shown and where the
 * press leads.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** Tells that rewards are paid only once the user's identity is verified. */
export const VerifyNotice = ({ onPress }: { onPress: () => void }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // "Verify" at the right is plain text that merely looks like the action; the touchable around
  // the whole banner takes the press.
  return (
    <TouchableOpacity
      role="button"
      accessibilityHint="Opens identity verification"
      style={styles.notice}
      onPress={onPress}
    >
      <Ionicons name="shield-checkmark-outline" size={hp(2.8)} color={colors.warnignTextDark} />
      <View style={styles.texts}>
        <Text style={styles.title}>Verify your identity to get paid</Text>
        <Text style={styles.text}>Rewards are only paid out to verified accounts.</Text>
      </View>
      <Text style={styles.title}>Verify</Text>
    </TouchableOpacity>
  );
};

/**
 * The middle column takes the width left between icon and "Verify", so longer text wraps there and
 * both ends stay in view.
 */
const createStyles = themed(({ colors, typography }) => ({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.5),
    borderRadius: 16,
    backgroundColor: colors.warningLight,
  },
  texts: { flex: 1, gap: 2 },
  title: { color: colors.warnignTextDark, fontSize: typography.sizes.md, fontWeight: '700' },
  text: { color: colors.warnignTextDark, fontSize: typography.sizes.base, lineHeight: hp(2.2) },
}));
