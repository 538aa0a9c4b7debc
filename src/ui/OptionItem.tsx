/*
 * Draws one pressable menu row: an icon in a tinted disc, a title over an optional subtitle, and a
 * chevron at the end that gives way to a spinner while the row is busy. The row holds no state, so
 * the caller decides when it is busy and what a press does.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * `isMCI` decides which icon set `icon` is checked against; leaving it out means MaterialIcons, so
 * a name found only in the other set fails to compile.
 */
type OptionItemProps = { title: string; subtitle?: string; isBusy?: boolean; onPress?: () => void } & (
  | { isMCI?: false; icon: ComponentProps<typeof MaterialIcons>['name'] }
  | { isMCI: true; icon: ComponentProps<typeof MaterialCommunityIcons>['name'] }
);

/** A row of a menu: the name of the screen that it leads to, and a line about it. */
export const OptionItem = (option: OptionItemProps) => {
  // `icon` and `isMCI` stay on `option`, because testing `option.isMCI` below narrows
  // `option.icon` to the names of the matching set.
  const { title, subtitle, isBusy = false, onPress } = option;
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // An empty subtitle counts as none, which keeps a trailing space out of the label and an empty
  // line out of the row. `onPress` is handed on whether or not the row is busy.
  return (
    <TouchableOpacity
      role="button"
      aria-label={subtitle ? `${title} ${subtitle}` : title}
      aria-busy={isBusy}
      activeOpacity={0.7}
      style={styles.row}
      onPress={onPress}
    >
      <View style={styles.circle}>
        {option.isMCI ? (
          <MaterialCommunityIcons aria-hidden name={option.icon} size={22} color={colors.primary} />
        ) : (
          <MaterialIcons aria-hidden name={option.icon} size={22} color={colors.primary} />
        )}
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
      </View>
      {isBusy ? (
        <ActivityIndicator size="small" color={colors.primary} />
      ) : (
        <MaterialIcons aria-hidden name="chevron-right" size={24} color={colors.lightGray} />
      )}
    </TouchableOpacity>
  );
};

/**
 * The radius of 21 is half of 42, which makes the disc round; change them together. `texts` takes
 * the width left over, which keeps the chevron at the far end.
 */
const createStyles = themed(({ colors, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: hp(2.2),
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
    backgroundColor: colors.white,
  },
  circle: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
    backgroundColor: colors.primaryLight,
  },
  texts: { flex: 1, marginHorizontal: 12 },
  title: {
    marginBottom: 2,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  subtitle: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.normal,
  },
}));
