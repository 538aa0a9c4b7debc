import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';
import { CopyButton } from '@/ui/CopyButton';

interface CopyBoxProps extends Pick<ComponentProps<typeof CopyButton>, 'marks' | 'field'> {
  label: string;
  value: string | undefined;
  /** Shown while there is no value. */
  placeholder?: string;
  /** The most lines of the value, which is then shortened in the middle; without this it wraps. */
  lines?: number;
}

/** A value that the user hands on, and the button that copies it. */
export const CopyBox = ({ label, value, placeholder = '', lines, ...mark }: CopyBoxProps) => {
  const styles = useStyles(createStyles);
  return (
    <View>
      <Capitals style={styles.label}>{label}</Capitals>
      <View style={styles.box}>
        <Text numberOfLines={lines} ellipsizeMode="middle" style={[styles.value, !value && styles.missing]}>
          {value || placeholder}
        </Text>
        <CopyButton what={label} text={value} style={styles.copy} {...mark} />
      </View>
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  label: {
    marginBottom: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
    letterSpacing: typography.letterSpacing.wider,
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.xs,
    minHeight: 60,
    paddingVertical: spacing.sm,
    paddingLeft: spacing.px.lg,
    paddingRight: spacing.px.xs,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  value: {
    flex: 1,
    // A browser would not let a long address shrink, and push the button out of the box.
    minWidth: 0,
    color: colors.text,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  missing: { color: colors.textMuted },
  copy: { backgroundColor: colors.white },
}));
