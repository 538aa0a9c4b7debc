import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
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

const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(0.8) },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    paddingVertical: hp(1.1),
  },
  label: { marginRight: wp(4), color: colors.textMuted, fontSize: hp(1.65) },
  strongLabel: { color: colors.text },
  value: {
    flexShrink: 1,
    color: colors.text,
    fontSize: hp(1.65),
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
  strongValue: { fontSize: hp(1.9), fontWeight: '800' },
}));
