/*
 * Asks for consent before other tokens are converted to make up a shortfall in USDq. The upper
 * panel shows the sums, the lower one a row for each token with its amount, fee and expected
 * yield. The view decides nothing itself: agreeing and going back are both calls into the checkout
 * flow, which also supplies the busy state and the error shown at the end.
 */
import { StyleSheet, Text, View } from 'react-native';
import { InfoRow } from '@/agent/core/components/DetailRows';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import type { AgentBalancePlan } from '@/agent/core/data/records/agents';
import { formatMoney, formatToldUsd } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { CK } from '../kit/colors';
import { checkoutStyles } from './checkoutStyles';

const { typography } = theme;

interface PlanViewProps {
  /**
   * Supplies the actions and the state of the request. An error appears below the plan, which
   * stays visible, so the buyer can read both and press the button again.
   */
  checkout: AgentCheckoutFlow;
  /**
   * Its legs may be absent, and then the lower panel has no rows. Each leg is keyed by
   * fromTokenId, so a token may occur only once in a plan. The yield carries a ≈ because the rate
   * is settled only when the payment is made.
   */
  plan: AgentBalancePlan;
}

/** Asks the buyer to agree to the tokens that are turned into USDq for the payment. */
export const PlanView = ({ checkout, plan }: PlanViewProps) => (
  <TransferScreen
    title="Convert to USDq"
    step="plan"
    busy={checkout.busy}
    onBack={checkout.backToForm}
    footer={<FooterButton title="Convert & continue" onPress={checkout.approvePlan} />}
  >
    <StepHeading
      title="Your USDq is short"
      hint="We'll convert these tokens to USDq when you pay. Rates and fees apply at that moment."
    />
    <View style={[checkoutStyles.panel, styles.card]}>
      <InfoRow label="Amount to pay" value={formatToldUsd(plan.targetAmount)} />
      <InfoRow label="USDq balance" value={formatToldUsd(plan.usdqAvailable)} />
      <InfoRow label="To convert" value={formatToldUsd(plan.shortfall)} />
    </View>
    <View style={[checkoutStyles.panel, styles.card]}>
      {plan.legs?.map(({ fromTokenId, fromToken, fromAmount, toUsdq, swapFeePercent }, place) => (
        <View key={fromTokenId} style={[styles.leg, place > 0 && styles.divided]}>
          <View style={styles.from}>
            <Text style={styles.amount}>
              {`${formatMoney(fromAmount, { decimals: 4, minDecimals: 2 })} ${fromToken}`}
            </Text>
            <Text style={checkoutStyles.small}>{`Fee ${formatMoney(swapFeePercent)}%`}</Text>
          </View>
          <Text style={styles.to}>{`≈ ${formatMoney(toUsdq)} USDq`}</Text>
        </View>
      ))}
    </View>
    <ErrorText message={checkout.error} />
  </TransferScreen>
);

/**
 * The card's gap of 0 overrides that of the shared panel, as it comes later in the style array;
 * the rows bring their own padding. The divider goes on top of each row but the first, so three
 * legs get two lines. A row may wrap, which moves the yield below a long token amount instead of
 * squeezing it.
 */
const styles = StyleSheet.create({
  card: { gap: 0, marginBottom: hp(1.4), paddingVertical: hp(0.6) },
  leg: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wp(3),
    minHeight: 56,
    paddingVertical: hp(1),
  },
  divided: { borderTopWidth: 1, borderTopColor: CK.rowDivider },
  from: { flexShrink: 1, gap: 2 },
  amount: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  to: { color: CK.text, fontSize: typography.sizes.md, fontVariant: ['tabular-nums'] },
});
