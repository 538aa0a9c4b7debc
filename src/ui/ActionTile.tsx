import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp, legible } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';

/** Four labels share a line, whatever the system's font size. */
const LARGEST_LABEL = 1.2;
const DISC = 55;
const SMALL_DISC = 48;

interface ActionTileProps {
  label: string;
  /** Names the tile for screen readers where the label alone does not tell all. */
  'aria-label'?: string;
  /** The name of an icon, or one of another set as it is drawn. */
  icon: IconName | ReactElement;
  /** A small line below the label. */
  note?: string;
  /**
   * The icon's colour; the disc behind it has a tint of this. Without one the disc is filled with the brand's
   * colour.
   */
  color?: string;
  /** Whether the tile lies on a white card of its own. */
  isRaised?: boolean;
  /** Whether two tiles share a line, and not four. */
  isWide?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

/** Something that the person can do, as an icon with its name below; several tiles stand in a row or a grid. */
export const ActionTile = ({
  label,
  'aria-label': told = label,
  icon,
  note,
  color,
  isRaised = false,
  isWide = false,
  isBusy = false,
  onPress,
}: ActionTileProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const iconColor = color ?? colors.onPrimary;
  const tint = color === colors.primary ? colors.primaryLight : `${color}1A`;
  const sign = typeof icon === 'string' ? <Ionicons name={icon} size={24} color={iconColor} /> : icon;
  const largest = isWide ? undefined : LARGEST_LABEL;
  return (
    <Pressable
      role="button"
      aria-label={told}
      aria-busy={isBusy}
      style={({ pressed }) => [
        styles.tile,
        isWide ? styles.half : styles.quarter,
        isRaised && styles.raised,
        pressed && styles.pressed,
      ]}
      onPress={onPress}
    >
      <View style={[styles.disc, isWide && styles.smallDisc, color ? { backgroundColor: tint } : null]}>
        {isBusy ? <ActivityIndicator color={iconColor} /> : sign}
      </View>
      <Text maxFontSizeMultiplier={largest} style={styles.label}>
        {label}
      </Text>
      {note ? (
        <Text maxFontSizeMultiplier={largest} style={styles.note}>
          {note}
        </Text>
      ) : null}
    </Pressable>
  );
};

const createStyles = themed(({ colors, borderRadius, shadows }) => ({
  tile: { alignItems: 'center', paddingVertical: hp(1.4) },
  quarter: { flex: 1, paddingHorizontal: 2 },
  half: { width: '48%', paddingHorizontal: 6 },
  raised: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
    ...shadows.subtle,
  },
  pressed: { transform: [{ scale: 0.96 }] },
  disc: {
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    backgroundColor: colors.primary,
  },
  smallDisc: { width: SMALL_DISC, height: SMALL_DISC, borderRadius: SMALL_DISC / 2 },
  label: {
    marginTop: hp(0.8),
    color: colors.text,
    fontSize: legible(hp(1.5)),
    fontWeight: '600',
    textAlign: 'center',
  },
  note: { color: colors.textMuted, fontSize: 10, lineHeight: 13, textAlign: 'center' },
}));
