import { useTexts } from '@/agent/core/components/texts';
import { ActivityIndicator, Text, View } from 'react-native';
import { SectionLabel } from '@/agent/core/components/transfer/Group';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import type { WithdrawalPlan } from '@/agent/core/data/records/payments';
import { formatMoney, formatUsdAmount } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { OptionRow } from './OptionRow';
import { ReadAgain } from './ReadAgain';

interface ConversionPanelProps {
  plan: WithdrawalPlan | undefined;
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  approved: boolean;
  onApprove: (approved: boolean) => void;
}

/** Asks the person to agree to the tokens that are turned into USDq for a withdrawal. */
export const ConversionPanel = ({
  plan,
  isLoading,
  hasFailed,
  onRetry,
  approved,
  onApprove,
}: ConversionPanelProps) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  if (isLoading) {
    return <ActivityIndicator color={colors.primary} style={styles.spinner} aria-label="Loading" />;
  }
  if (!hasFailed && !plan?.coverable) return null;
  return (
    <>
      <SectionLabel>Token conversion</SectionLabel>
      {hasFailed ? (
        <ReadAgain
          text="You have less USDq than this withdrawal, and we couldn't work out which tokens to convert."
          onRetry={onRetry}
        />
      ) : (
        <View style={shared.card}>
          <View style={styles.texts}>
            <Text style={styles.title}>{`Convert ${formatUsdAmount(plan?.shortfall)} to USDq`}</Text>
            <Text style={texts.lead}>
              You have less USDq than this withdrawal. These tokens are converted first:
            </Text>
            {plan?.legs?.map(({ fromTokenId, fromToken, fromAmount, toUsdq }) => (
              <View key={fromTokenId} style={styles.leg}>
                <Text style={styles.from}>{`${formatMoney(fromAmount)} ${fromToken}`}</Text>
                <Text style={styles.to}>{`≈ ${formatMoney(toUsdq)} USDq`}</Text>
              </View>
            ))}
          </View>
          <View style={shared.divider} />
          <OptionRow
            role="checkbox"
            checked={approved}
            title="Convert these tokens when I withdraw"
            onPress={() => onApprove(!approved)}
          />
        </View>
      )}
    </>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  spinner: { marginVertical: hp(2) },
  texts: { padding: wp(4) },
  title: { marginBottom: hp(0.6), color: colors.text, fontSize: typography.sizes.lg, fontWeight: '700' },
  leg: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', marginTop: hp(1) },
  from: { marginRight: wp(3), color: colors.text, fontSize: typography.sizes.md, fontWeight: '600' },
  to: { color: colors.textMuted, fontSize: typography.sizes.md, fontVariant: ['tabular-nums'] },
}));
