import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import type { Theme } from '@/core/theme/theme';
import { useStyles } from '@/core/theme/ThemeContext';
import { useTransferStyles } from './transferStyles';

/** Label, value, whether it is the line that counts, and a colour of its own. */
export type SummaryRow = [label: string, value: string, strong?: boolean, color?: string];

/** What a transfer costs and brings, line by line. */
export const Summary = ({ rows }: { rows: SummaryRow[] }) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  return (
    <View style={[shared.card, styles.card]}>
      {rows.map(([label, value, strong, color]) => (
        <View key={label}>
          {strong ? <View style={shared.divider} /> : null}
          <View style={styles.row}>
            <Text style={[styles.label, strong && styles.strongLabel]}>{label}</Text>
            <Text style={[styles.value, strong && styles.strongValue, color ? { color } : null]}>
              {value}
            </Text>
          </View>
        </View>
      ))}
    </View>
  );
};

const createStyles = ({ colors }: Theme) => ({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(0.8) },
  row: {
    flexDirection: 'row' as const,
    justifyContent: 'space-between' as const,
    alignItems: 'flex-start' as const,
    paddingVertical: hp(1.1),
  },
  label: { marginRight: wp(4), color: colors.textMuted, fontSize: hp(1.65) },
  strongLabel: { color: colors.text },
  value: {
    flexShrink: 1,
    color: colors.text,
    fontSize: hp(1.65),
    fontWeight: '600' as const,
    fontVariant: ['tabular-nums' as const],
    textAlign: 'right' as const,
  },
  strongValue: { fontSize: hp(1.9), fontWeight: '800' as const },
});
