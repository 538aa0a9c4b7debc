import { Text, useWindowDimensions, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE, VALUE_BESIDE } from '@/ui/besideEachOther';
import { useTransferStyles } from './transferStyles';

/** Label, value, whether it is the line that counts, and a colour of its own. */
export type SummaryRow = [label: string, value: string, strong?: boolean, color?: string];

/** With larger texts than this an amount would break within its digits, so values stand below their labels. */
const LARGEST_BESIDE = 1.4;

/** What a transfer costs and brings, line by line. */
export const Summary = ({ rows }: { rows: SummaryRow[] }) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const isStacked = useWindowDimensions().fontScale > LARGEST_BESIDE;
  return (
    <View style={[shared.card, styles.card]}>
      {rows.map(([label, value, strong, color]) => (
        <View key={label}>
          {strong ? <View style={shared.divider} /> : null}
          <View style={[styles.row, isStacked && styles.stacked]}>
            <Text style={[styles.label, strong && styles.strongLabel]}>{label}</Text>
            <Text
              style={[
                styles.value,
                isStacked && styles.valueBelow,
                strong && styles.strongValue,
                color ? { color } : null,
              ]}
            >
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
    alignItems: 'flex-start',
    paddingVertical: hp(1.1),
  },
  label: { ...LABEL_BESIDE, color: colors.textMuted, fontSize: hp(1.65) },
  strongLabel: { color: colors.text },
  value: {
    ...VALUE_BESIDE,
    color: colors.text,
    fontSize: hp(1.65),
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  stacked: { flexDirection: 'column' },
  valueBelow: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', textAlign: 'left' },
  strongValue: { fontSize: hp(1.9), fontWeight: '800' },
}));
