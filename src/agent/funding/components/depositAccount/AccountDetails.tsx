import { Text, View } from 'react-native';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import type { DepositBankDetails } from '@/agent/core/data/records/payments';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useCopyMark } from '@/ui/useCopyMark';
import { bankRows } from '../../rules/depositAccountRules';

const MARK_MS = 2000;

/** Where to send bank transfers, line by line to copy. */
export const AccountDetails = ({ details }: { details: DepositBankDetails | undefined }) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const { colors } = useTheme();
  const { copiedField, copy } = useCopyMark(MARK_MS);
  return (
    <View style={styles.block}>
      <Text role="heading" style={shared.heading}>
        Your permanent deposit account
      </Text>
      <Text style={shared.lead}>
        Send a bank transfer (ACH or wire) in USD to these details any time. Deposits are credited to your
        wallet automatically.
      </Text>
      <View style={shared.card}>
        {bankRows(details).map(({ label, value }, index) => (
          <View key={label}>
            {index > 0 ? <View style={shared.divider} /> : null}
            <Pressable
              role="button"
              aria-label={`Copy ${label}`}
              style={styles.row}
              onPress={() => void copy(value, label)}
            >
              <View style={styles.texts}>
                <Text style={styles.label}>{label}</Text>
                <Text selectable style={styles.value}>
                  {value}
                </Text>
              </View>
              <Ionicons
                name={copiedField === label ? 'checkmark' : 'copy-outline'}
                size={hp(2.2)}
                color={copiedField === label ? colors.success : colors.primary}
              />
            </Pressable>
          </View>
        ))}
      </View>
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  block: { gap: hp(1.2) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 60,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.4),
  },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  label: {
    color: colors.textMuted,
    fontSize: legible(hp(1.35)),
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
  },
  value: { color: colors.text, fontSize: hp(1.8), fontWeight: '600' },
}));
