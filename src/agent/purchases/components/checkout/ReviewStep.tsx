/*
 * Shows the buyer the name, the way to pay, the fees and the total before the purchase goes on.
 * All sums are worked out from the one checkout object through the shared rules, so nothing is
 * stored here and a changed quote or method shows at the next render. The parent supplies the way
 * back to the choice of payment and the verification. Below the receipt come the messages: a hint
 * about conversion, the error, a sign of waiting and, for local payments, the note about a
 * failure.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { railLabel } from '@/agent/core/rules/paymentRailRules';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { VALUE_BESIDE } from '@/ui/besideEachOther';
import { FactRow } from '@/ui/FactRow';
import { Seen } from '@/ui/Seen';
import { StillLooking } from '@/ui/StillLooking';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { hasFee } from '../../rules/agentCheckoutRules';
import {
  type CheckoutMethod,
  displayName,
  missingUsdq,
  NETWORK_NAMES,
  reviewPrice,
  TIER_NAMES,
  totalText,
} from '../../rules/checkoutChoice';
import { CK, useBrand } from '../kit/colors';
import { HeroCard } from '../kit/HeroCard';
import { Pill } from '../kit/Pill';
import { FiatFailureNote } from '../local/FiatFailureNote';
import { Notice } from '../local/Notice';
import { checkoutStyles } from './checkoutStyles';

const { typography } = theme;

/**
 * Typed as a Record over CheckoutMethod, so a new method without an icon here does not compile.
 */
const METHOD_ICONS: Record<CheckoutMethod, IconName> = {
  usdc: 'logo-usd',
  balance: 'wallet-outline',
  local: 'card-outline',
};

/**
 * Puts the chosen way to pay into words. A local payment joins the rail's label and the currency,
 * and filter(Boolean) drops whichever is not there yet: with no rail and the currency EUR the text
 * is just "EUR", without a stray separator, and with neither it is empty.
 */
const methodText = ({ method, chain, fiat: { rail, row } }: AgentCheckoutFlow) => {
  if (method === 'usdc') return `USDC on ${NETWORK_NAMES[chain]}`;
  if (method === 'balance') return 'USDq balance';
  return [rail && railLabel(rail), row?.currency].filter(Boolean).join(' · ');
};

interface ReviewStepProps {
  checkout: AgentCheckoutFlow;
  /**
   * Called by the "Change" link beside the method; the parent decides where that leads.
   */
  onChangePayment: () => void;
  /** Opens the verification at the payment partner. */
  onVerify: () => void;
}

/** The step that shows the name, the way to pay and the price once more. */
export const ReviewStep = ({ checkout, onChangePayment, onVerify }: ReviewStepProps) => {
  const { tier, quote, method, error, fiat } = checkout;
  const brand = useBrand();
  // Without a quote there is no price to review, so nothing is drawn. The return has to stay below
  // useBrand, because React needs the same hooks in the same order at each render.
  if (!quote) return null;
  // Price and fee in the receipt come from this one result, while the total in words comes from
  // totalText with the same checkout. A change to how fees are counted must keep the two in step,
  // or the rows will not add up to the total.
  const review = reviewPrice(checkout);
  // Measured against the total and not the bare price, so a fee counts towards what the balance
  // must cover. The other methods do not draw on the balance; their 0 keeps the conversion notice
  // away.
  const missing = method === 'balance' ? missingUsdq(review.total, quote) : 0;
  // The fee row says "Network fee" for USDC and "Fees" otherwise, and shows "Free" in green when
  // hasFee finds none. The conversion notice gives way to an error, so the two never stand
  // together. Seen stays mounted and gets the error as its reason, even when it has no notice to
  // hold. The failure note is drawn for local payments only, as it reads the fiat state.
  return (
    <View style={checkoutStyles.step}>
      <HeroCard>
        <Text style={checkoutStyles.overline}>{"YOU'RE CLAIMING"}</Text>
        <Text style={styles.name}>{displayName(checkout)}</Text>
        <View style={styles.pills}>
          <Pill label={TIER_NAMES[tier]} />
          <Pill label="Yours forever" tone="glass" />
        </View>
      </HeroCard>
      <View style={[checkoutStyles.panel, styles.receipt]}>
        <FactRow
          line="below"
          label="Pay with"
          value={
            <View style={styles.method}>
              <View style={styles.methodText}>
                <Ionicons name={METHOD_ICONS[method]} size={18} color={brand} />
                <Text style={styles.methodName}>{methodText(checkout)}</Text>
              </View>
              <Pressable role="button" hitSlop={8} style={checkoutStyles.link} onPress={onChangePayment}>
                <Text style={[checkoutStyles.linkText, { color: brand }]}>Change</Text>
              </Pressable>
            </View>
          }
        />
        <FactRow line="below" label={`${TIER_NAMES[tier]} name`} value={formatUsdAmount(review.price)} />
        <FactRow
          line="below"
          label={method === 'usdc' ? 'Network fee' : 'Fees'}
          value={hasFee(review) ? formatUsdAmount(review.fee) : 'Free'}
          valueStyle={!hasFee(review) && styles.free}
        />
        <FactRow line="below" label="Free wallet + 3 spins" value="Included" valueStyle={styles.included} />
        <FactRow
          label="Total"
          labelStyle={styles.totalLabel}
          value={<Text style={styles.total}>{totalText(checkout)}</Text>}
        />
      </View>
      {missing > 0 && !error ? (
        <Notice
          icon="swap-horizontal"
          tone="accent"
          text={`You have ${formatUsdAmount(quote.balanceOption?.usdqBalance)} USDq. The other ${formatUsdAmount(missing)} comes from your other tokens. You'll see which ones, and any conversion fee, before anything converts.`}
        />
      ) : null}
      <View style={styles.guarantee}>
        <Ionicons name="shield-checkmark-outline" size={20} color={CK.success} />
        <Text style={[checkoutStyles.text, checkoutStyles.fill]}>
          <Text style={styles.strong}>Right-name guarantee. </Text>
          Not happy? Support makes it right or refunds the name. One-time payment, no subscription.
        </Text>
      </View>
      <Seen reason={error}>{error ? <Notice icon="alert-circle" tone="error" text={error} /> : null}</Seen>
      <StillLooking isBusy={checkout.busy || fiat.submitting} />
      {method === 'local' ? <FiatFailureNote fiat={fiat} brand={brand} onVerify={onVerify} /> : null}
    </View>
  );
};

/**
 * Some of these are laid over the shared checkoutStyles, and the later entry in a style array
 * wins: receipt takes the panel's gap down to 0, so that the rows with their lines sit close
 * together.
 */
const styles = StyleSheet.create({
  name: { marginTop: hp(1), color: '#FFFFFF', fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(2), marginTop: hp(1.4) },
  receipt: { gap: 0, paddingVertical: hp(0.4) },
  free: { color: CK.success },
  included: { color: CK.accentText },
  totalLabel: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  total: { ...VALUE_BESIDE, color: CK.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },
  method: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: wp(3),
  },
  methodText: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: wp(1.5) },
  methodName: { flexShrink: 1, color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  guarantee: { flexDirection: 'row', gap: wp(2.5), paddingHorizontal: wp(1) },
  strong: { color: CK.text, fontWeight: '700' },
});
