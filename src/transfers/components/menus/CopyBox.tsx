import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface CopyBoxProps {
  label: string;
  value: string | undefined;
  /** Stands there while there is no value. */
  placeholder?: string;
  /** More is shortened in the middle; without it the value wraps. */
  lines?: number;
  isCopied: boolean;
  onCopy: (value: string) => void;
}

/** A value for others, and the button that copies it. */
export const CopyBox = ({ label, value, placeholder = '', lines, isCopied, onCopy }: CopyBoxProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.box}>
        <Text numberOfLines={lines} ellipsizeMode="middle" style={[styles.value, !value && styles.missing]}>
          {value || placeholder}
        </Text>
        <TouchableOpacity
          role="button"
          aria-label={isCopied ? `${label} copied` : `Copy ${label}`}
          aria-disabled={!value}
          disabled={!value}
          style={[styles.copy, !value && styles.disabled]}
          onPress={() => {
            if (value) onCopy(value);
          }}
        >
          <Ionicons
            name={isCopied ? 'checkmark' : 'copy-outline'}
            size={20}
            color={isCopied ? colors.success : colors.primary}
          />
        </TouchableOpacity>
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
    textTransform: 'uppercase',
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
  copy: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colors.white,
  },
  disabled: { opacity: 0.5 },
}));
