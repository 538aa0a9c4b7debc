import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { LABEL_BESIDE, VALUE_BESIDE } from '@/ui/besideEachOther';
import { useCopyMark } from '@/ui/useCopyMark';

const MARK_MS = 1500;

interface CopyRowProps {
  label: string;
  /** What is copied. */
  value: string;
  /** Shown in its place, where the value is long. */
  display?: string;
  /** It takes as many lines as it needs: somebody compares it, or types it elsewhere. */
  isWhole?: boolean;
}

/** A line of a detail card whose value can be copied. */
export const CopyRow = ({ label, value, display, isWhole = false }: CopyRowProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { isCopied, copy } = useCopyMark(MARK_MS);
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${label} ${value}. Copy`}
      style={styles.row}
      onPress={() => void copy(value)}
    >
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={isWhole ? undefined : 1} style={styles.value}>
        {display ?? value}
      </Text>
      <Ionicons
        name={isCopied ? 'checkmark' : 'copy-outline'}
        size={hp(1.9)}
        color={isCopied ? colors.success : colors.textMuted}
        style={styles.glyph}
      />
    </TouchableOpacity>
  );
};

interface InfoRowProps extends Pick<CopyRowProps, 'label' | 'isWhole'> {
  value: ReactNode;
}

/** A line of a detail card: its label, and a text or anything else. */
export const InfoRow = ({ label, value, isWhole = false }: InfoRowProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {typeof value === 'string' ? (
        <Text numberOfLines={isWhole ? undefined : 1} style={styles.value}>
          {value}
        </Text>
      ) : (
        value
      )}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingVertical: hp(0.8),
  },
  label: { ...LABEL_BESIDE, color: colors.textMuted, fontSize: hp(1.6) },
  value: { ...VALUE_BESIDE, minWidth: '40%', color: colors.text, fontSize: hp(1.6), fontWeight: '600' },
  glyph: { marginLeft: wp(2) },
}));
