/*
 * Shows which tokens would be converted to USDq when the balance falls short of a withdrawal, and
 * asks for consent. The plan and the consent both belong to the parent; ticking the box only
 * reports the new value through `onApprove`, and nothing is converted here. The panel disappears
 * when there is no plan that can cover the gap.
 */
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { SectionLabel } from '@/agent/core/components/transfer/Group';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import type { WithdrawalPlan } from '@/agent/core/data/records/payments';
import { formatMoney, formatUsdAmount } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { OptionRow } from './OptionRow';

interface ConversionPanelProps {
  /**
   * Undefined when there is no plan, which draws nothing unless loading or failure says otherwise.
   */
  plan: WithdrawalPlan | undefined;
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  /**
   * Controlled by the parent: the row sends the opposite of this value and waits for it to come
   * back.
   */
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
  // Loading goes before failure, so a retry that sets `isLoading` shows the spinner in place of
  // the old error.
  if (isLoading) return <Spinner isPart />;
  // A failure must be shown even without a plan, which is why it is tested first. Otherwise a
  // missing plan, or one that isn't coverable, leaves nothing to agree to.
  if (!hasFailed && !plan?.coverable) return null;
  // Past the check above, the second branch has a coverable plan, though the types still allow
  // undefined. Each leg is one token: the amount given on the left, the approximate USDq it brings
  // on the right.
  return (
    <>
      <SectionLabel>Token conversion</SectionLabel>
      {hasFailed ? (
        <ErrorState
          isPart
          title="Couldn't plan the conversion"
          message="You have less USDq than this withdrawal, and we couldn't work out which tokens to convert."
          onRetry={onRetry}
        />
      ) : (
        <View style={shared.card}>
          <View style={styles.texts}>
            <Text
              style={[texts.title, styles.title]}
            >{`Convert ${formatUsdAmount(plan?.shortfall)} to USDq`}</Text>
            <Text style={texts.lead}>
              You have less USDq than this withdrawal. These tokens are converted first:
            </Text>
            {plan?.legs?.map(({ fromTokenId, fromToken, fromAmount, toUsdq }) => (
              <View key={fromTokenId} style={styles.leg}>
                <Text style={[texts.item, styles.from]}>{`${formatMoney(fromAmount)} ${fromToken}`}</Text>
                <Text style={[texts.lead, styles.to]}>{`≈ ${formatMoney(toUsdq)} USDq`}</Text>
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

/**
 * `flexWrap` lets the USDq amount drop to a second line when both texts don't fit side by side.
 */
const createStyles = themed(() => ({
  texts: { padding: wp(4) },
  title: { marginBottom: hp(0.6) },
  leg: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', marginTop: hp(1) },
  from: { marginRight: wp(3) },
  to: { fontVariant: ['tabular-nums'] },
}));
