/*
 * Lets the buyer pick a way to pay for the chosen name. Chosen sums up the name and its price, and
 * Ways shows the options once a quote is there, or else a spinner, a failure or a hint to pick a
 * name. Which options appear depends on the quote, except for local currency, which is offered
 * with every quote. The chosen method and network live in the checkout flow, so the parts here
 * only read and set them there.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import type { AgentQuote } from '@/agent/core/data/records/agents';
import { formatToldUsd, formatUsdAmount } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { EmptyState } from '@/ui/EmptyState';
import { Seen } from '@/ui/Seen';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { balancePrice, hasFee, usdcPrice } from '../../rules/agentCheckoutRules';
import {
  displayName,
  missingUsdq,
  namePrice,
  NETWORK_NAMES,
  TIER_NAMES,
  type UsdcNetwork,
} from '../../rules/checkoutChoice';
import { CK, useBrand } from '../kit/colors';
import { LocalPaySection } from '../local/LocalPaySection';
import { checkoutStyles } from './checkoutStyles';
import { PayOption } from './PayOption';
import { PriceFailure } from './PriceFailure';

const { typography } = theme;

/**
 * The order here is the order of the buttons on screen. Each entry also needs its label in
 * NETWORK_NAMES.
 */
const NETWORKS: UsdcNetwork[] = ['hedera', 'polygon'];

interface PayStepProps {
  checkout: AgentCheckoutFlow;
  /**
   * Leads back to the name, both from the Edit link and from a price failure caused by a name that
   * is taken.
   */
  onEditName: () => void;
  /** Opens the verification at the payment partner. */
  onVerify: () => void;
}

/**
 * The card with the name and its price. It stays in place while the quote loads or has failed, so
 * the buyer can go back and edit in each of those states.
 */
const Chosen = ({ checkout, onEditName }: Omit<PayStepProps, 'onVerify'>) => {
  // The quote may still be missing here, unlike in BalanceCover; namePrice gets the tier as well
  // and is called either way.
  const { tier, quote } = checkout;
  const brand = useBrand();
  return (
    <View style={[checkoutStyles.panel, styles.chosen]}>
      <View style={[checkoutStyles.avatar, { backgroundColor: CK.brandTint }]}>
        <Ionicons name="sparkles" size={20} color={brand} />
      </View>
      <View style={checkoutStyles.fill}>
        <Text numberOfLines={1} style={styles.name}>
          {displayName(checkout)}
        </Text>
        <Text style={checkoutStyles.small}>
          {`${TIER_NAMES[tier]} name · ${formatUsdAmount(namePrice(tier, quote))} once`}
        </Text>
      </View>
      <Pressable role="button" hitSlop={8} style={checkoutStyles.link} onPress={onEditName}>
        <Text style={[checkoutStyles.linkText, { color: brand }]}>Edit</Text>
      </Pressable>
    </View>
  );
};

/** Shows how much of the price the balance covers. */
const BalanceCover = ({ quote }: { quote: AgentQuote }) => {
  const brand = useBrand();
  // The same total that the head of the card shows, so the bar and the price agree.
  const { total } = balancePrice(quote);
  const balance = quote.balanceOption?.usdqBalance;
  // Anything above zero turns the bar to the accent colour and adds the note that other tokens
  // cover the rest.
  const missing = missingUsdq(total, quote);
  // The share of the price that is covered, held between 0 and 1 so that the bar never leaves its
  // track. A balance of 4 against a total of 10 gives 0.4, a bar of 40%; a balance of 25 gives 2.5
  // and is cut to 1. For a total of 0 the divisor becomes 1, which avoids dividing by zero.
  const covered = Math.min(1, Math.max(0, toAmount(balance) / (total || 1)));
  return (
    <>
      <View style={checkoutStyles.row}>
        <Text style={[checkoutStyles.text, checkoutStyles.fill]}>
          You have <Text style={styles.strong}>{formatToldUsd(balance)}</Text>
        </Text>
        <Text style={checkoutStyles.text}>{`Need ${formatUsdAmount(total)}`}</Text>
      </View>
      <View style={styles.track}>
        <View
          style={[styles.bar, { width: `${covered * 100}%`, backgroundColor: missing ? CK.accent : brand }]}
        />
      </View>
      {missing ? (
        <View style={styles.short}>
          <Ionicons name="swap-horizontal" size={18} color={CK.accentText} />
          <Text style={[checkoutStyles.text, checkoutStyles.fill, { color: CK.accentBody }]}>
            {`Short ${formatUsdAmount(missing)}, so your other tokens cover the rest.`}
          </Text>
        </View>
      ) : null}
    </>
  );
};

/**
 * Chooses the network for USDC. It is a radiogroup nested in the card of that option, which works
 * because PayOption keeps its children outside its own radio.
 */
const NetworkSwitch = ({ checkout }: { checkout: AgentCheckoutFlow }) => {
  const { chain, setChain } = checkout;
  const brand = useBrand();
  return (
    <View style={styles.networks}>
      <Text style={checkoutStyles.text}>Send on</Text>
      <View role="radiogroup" aria-label="Network" style={styles.switch}>
        {NETWORKS.map((network) => (
          <Pressable
            key={network}
            role="radio"
            aria-checked={network === chain}
            style={[styles.network, network === chain && { backgroundColor: brand }]}
            onPress={() => {
              // Unlike PayOption, this gives feedback and sets the value even when the network is
              // already the chosen one.
              tapFeedback();
              setChain(network);
            }}
          >
            <Text style={[styles.networkName, network === chain && styles.onBrand]}>
              {NETWORK_NAMES[network]}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
};

/**
 * Handles the states of the quote from top to bottom, and each early return relies on the ones
 * before it. Past them the quote is certain to exist, which the price calculations below need.
 */
const Ways = ({ checkout, onEditName, onVerify }: PayStepProps) => {
  // While the method is local, the two loading flags of fiat decide the reason given to Seen: it
  // is 'currency' until both are done and 'ways' afterwards, so it changes when the ways to pay
  // arrive.
  const { quote, quoteLoading, quoteError, method, setMethod, fiat } = checkout;
  const brand = useBrand();
  if (quoteLoading) return <Spinner />;
  // Comes before the test for a missing quote: after a failure there may be no quote either, and
  // the buyer would be told to pick a name instead of seeing the error. Picking another name is
  // offered only if the name is taken; a retry is handed over in any case.
  if (quoteError) {
    return (
      <PriceFailure
        error={quoteError}
        onPickAnother={checkout.isTaken ? onEditName : undefined}
        onRetry={checkout.refetchQuote}
      />
    );
  }
  // Nothing loads and nothing failed, so no price has been asked for yet.
  if (!quote) return <EmptyState isPart icon="pricetag-outline" title="Pick a name first" subtitle="" />;
  // Both prices are worked out up front, but each is shown only if the quote carries the matching
  // option. The fee decides the wording: the balance loses its badge as soon as it has one, and
  // USDC names the amount.
  const fromBalance = balancePrice(quote);
  const inUsdc = usdcPrice(quote);
  return (
    <>
      <Text role="heading" style={styles.title}>
        How do you want to pay?
      </Text>
      <View role="radiogroup" aria-label="How do you want to pay?" style={styles.ways}>
        {quote.balanceOption ? (
          <PayOption
            icon="wallet-outline"
            title="USDq balance"
            badge={hasFee(fromBalance) ? undefined : 'Recommended · No fees'}
            total={formatUsdAmount(fromBalance.total)}
            isChosen={method === 'balance'}
            onChoose={() => setMethod('balance')}
          >
            <BalanceCover quote={quote} />
          </PayOption>
        ) : null}
        {quote.usdcOption ? (
          <PayOption
            icon="logo-usd"
            title="USDC"
            text="From any crypto wallet on Hedera or Polygon"
            total={formatUsdAmount(inUsdc.total)}
            isChosen={method === 'usdc'}
            onChoose={() => setMethod('usdc')}
          >
            <Text style={checkoutStyles.text}>
              {hasFee(inUsdc) ? `Includes ${formatUsdAmount(inUsdc.fee)} network fee` : 'No fees'}
            </Text>
            {method === 'usdc' ? <NetworkSwitch checkout={checkout} /> : null}
          </PayOption>
        ) : null}
        <PayOption
          icon="card-outline"
          title="Local currency"
          text="Card, bank transfer or mobile money"
          isChosen={method === 'local'}
          onChoose={() => setMethod('local')}
        />
      </View>
      {method === 'local' ? (
        <Seen reason={fiat.rowsLoading || fiat.quoteLoading ? 'currency' : 'ways'}>
          <LocalPaySection fiat={fiat} brand={brand} onVerify={onVerify} />
        </Seen>
      ) : null}
    </>
  );
};

/** The step in which the buyer chooses how to pay. */
export const PayStep = ({ checkout, onEditName, onVerify }: PayStepProps) => (
  <View style={checkoutStyles.step}>
    <Chosen checkout={checkout} onEditName={onEditName} />
    <Ways checkout={checkout} onEditName={onEditName} onVerify={onVerify} />
  </View>
);

/**
 * The track clips its bar, so the bar's ends follow the rounded track. Both networks get flex 1
 * and therefore equal widths, whatever the length of their names.
 */
const styles = StyleSheet.create({
  chosen: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  name: { color: CK.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  title: { color: CK.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  ways: { gap: hp(1.2) },
  strong: { color: CK.text, fontWeight: '700' },
  track: { overflow: 'hidden', height: 6, borderRadius: 3, backgroundColor: CK.track },
  bar: { height: 6, borderRadius: 3 },
  short: { flexDirection: 'row', gap: wp(2) },
  networks: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wp(3) },
  switch: { flex: 1, flexDirection: 'row', padding: 3, borderRadius: 12, backgroundColor: CK.field },
  network: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 44, borderRadius: 10 },
  networkName: { color: CK.textMuted, fontSize: typography.sizes.base, fontWeight: '700' },
  onBrand: { color: '#FFFFFF' },
});
