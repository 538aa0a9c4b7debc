import { Text, TextInput, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';

interface SecondaryInputProps extends TextInputProps {
  label?: string;
  error?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A labelled box for text of several lines. */
export const SecondaryInput = ({ label, error, containerStyle, ...field }: SecondaryInputProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={[styles.holder, containerStyle]}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      <View style={[styles.box, error ? styles.failed : null]}>
        <TextInput
          aria-label={label ?? field.placeholder}
          multiline
          style={styles.text}
          placeholderTextColor={colors.lightGray}
          {...field}
        />
      </View>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  holder: { marginBottom: hp(2) },
  label: {
    marginBottom: spacing.sm,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    letterSpacing: 0.2,
  },
  box: {
    minHeight: 120,
    paddingHorizontal: wp(3),
    paddingVertical: hp(1.5),
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  text: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    textAlignVertical: 'top',
  },
  error: {
    marginTop: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));
