/*
 * Draws the price form of an offer: the price mode, the amount, the limits, the margin and a
 * custom rate, with the resulting rate at the bottom. The values live in the draft, which comes
 * from the parent. Typing and taps go through `change` as functions from the current draft to the
 * next, and the arithmetic is left to the rules in `offerDraft`. Leaving the amount, margin or
 * rate field passes a further rule to `settle`. The fee, the balance check and the final rate are
 * not stored here but worked out on each render.
 */
import { Text, View } from 'react-native';
import { P2P_BUY_GUIDE_URL, P2P_SELL_GUIDE_URL } from '@/core/config/appConfig';
import type { Amount } from '@/core/data/read';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';
import { Ionicons } from '@/platform/Ionicons';
import { CustomTooltip } from '@/ui/CustomTooltip';
import { FactRow } from '@/ui/FactRow';
import { formatCurrency } from '@/ui/format';
import { FormField } from '@/ui/FormField';
import { InfoLink } from '@/ui/InfoLink';
import { MarginInput } from '../../components/MarginInput';
import { PriceFacts } from '../../components/PriceFacts';
import { RadioGroup } from '../../components/RadioGroup';
import * as prices from '../rules/offerDraft';
import { useCreateOfferStyles } from './createOfferStyles';
import type { StepProps } from './stepProps';

/**
 * Names no length of time, as that depends on the currency: the line beside this tooltip says 30
 * minutes for NGN and 8 hours otherwise.
 */
const TIME_LIMIT =
  'This is how much time your trade partner has to make the payment and click Paid before the trade is automatically canceled.';

/**
 * `settle` borrows its type from `change`, so the two cannot drift apart. Both take a function and
 * not a finished draft, so that an update can build on the draft as it is at that moment instead
 * of the one this render saw.
 */
interface PricingProps extends StepProps {
  /** For what is written out when its field is left. */
  settle: StepProps['change'];
  /** In USD, once it is known. */
  availableBalance: Amount | undefined;
}

/** The second step: how much, between which limits, and at which price. */
export const Pricing = ({ draft, change, focusFor, settle, availableBalance }: PricingProps) => {
  const shared = useCreateOfferStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // `amount` and `rangeMin` are numbers to reckon with, whereas the fields show texts of their
  // own, `inputValue` and `displayValueMin`. Keep the two apart, or half-typed input would be
  // rewritten under the user's fingers. `rangeMin` serves here only as a placeholder, without its
  // fraction: 1500.75 shows as "1500", and a missing one as "0".
  const { tradeType, amount, isFixedPrice, rangeMin } = draft;
  // Goes into labels and sentences, so without a chosen currency they have a blank there and not
  // the word "undefined".
  const code = draft.selectedCurrency?.code ?? '';
  // In units of the chosen currency for 1 USD: an amount of 100 at a rate of 1500 is worth 150000,
  // and that row is left out while the amount is 0. The summary shows a different rate,
  // `finalRate`. It is reckoned from a draft put through `withSettledMargin` first, so even while
  // a margin is being typed it shows what leaving that field would give. That draft is only for
  // display and is not passed to `change`.
  const rate = prices.marketRate(draft);
  // In USD like the amount, so the two can be added. The field rounds it to two decimals, 1.5
  // reading "1.50", while the balance check uses the unrounded number.
  const fee = prices.offerFee(draft);
  // Only a seller sees the fee field; for a buyer the amount has the row to itself.
  const isSelling = tradeType === 'sell';
  // A seller needs the amount and the fee on top of it. With 100 available, an amount of 99 and a
  // fee of 2 make 101, which shows the error, while a sum of exactly 100 passes. As long as the
  // balance is not known there is no error, so the field raises no false alarm during loading. The
  // result only sets the message under the amount.
  const isShort = isSelling && availableBalance !== undefined && amount + fee > Number(availableBalance);
  // An empty address leaves out the link at the bottom.
  const guide = isSelling ? P2P_SELL_GUIDE_URL : P2P_BUY_GUIDE_URL;
  // Marks the unit at the right end of the custom rate, whose label does not name the currency as
  // those of the limits do.
  const codeMark = <Text style={shared.label}>{code}</Text>;

  return (
    <>
      <Text role="heading" style={shared.heading}>
        Price Settings
      </Text>
      <Text style={shared.subHeading}>Set your limits and profit margins</Text>
      <PriceFacts availableBalance={availableBalance} rate={rate} code={code} tooltip="Global average rate.">
        {amount > 0 ? (
          <FactRow label="Fiat Equivalent" value={`${formatCurrency(amount * rate)} ${code}`} />
        ) : null}
      </PriceFacts>
      <RadioGroup
        options={[
          {
            label: 'Market Price',
            value: 'market_price',
            description: `Your price for USD to ${code} will change according to the market price.`,
          },
          {
            label: 'Fixed Price',
            value: 'fixed_price',
            description: `Your price for USD to ${code} is locked and will not change with the market price.`,
          },
        ]}
        selectedItem={isFixedPrice ? 'fixed_price' : 'market_price'}
        onSelectedItem={(mode) => change((current) => ({ ...current, isFixedPrice: mode === 'fixed_price' }))}
      />
      <View style={shared.beside}>
        <View style={styles.amount}>
          <FormField
            label="Total Amount (USD)"
            tooltip="Total trade value."
            placeholder="0.00"
            isAmount
            value={draft.inputValue}
            focusFor={focusFor('amount')}
            error={isShort ? 'Insufficient balance' : undefined}
            onChangeText={(text) => change((current) => prices.withAmount(current, text))}
            onBlur={() => settle(prices.withWrittenAmount)}
          />
        </View>
        {isSelling ? (
          <View style={shared.half}>
            <FormField label="Fee" tooltip="1.99% Platform fee." editable={false} value={fee.toFixed(2)} />
          </View>
        ) : null}
      </View>
      <View style={shared.beside}>
        <View style={shared.half}>
          <FormField
            label={`Min (${code})`}
            placeholder={String(Math.trunc(rangeMin ?? 0))}
            isAmount
            value={draft.displayValueMin}
            focusFor={focusFor('rangeMin')}
            onChangeText={(text) => change((current) => prices.withLimit(current, 'rangeMin', text))}
          />
        </View>
        <View style={shared.half}>
          <FormField
            label={`Max (${code})`}
            placeholder="0"
            isAmount
            value={draft.displayValueMax}
            focusFor={focusFor('rangeMax')}
            onChangeText={(text) => change((current) => prices.withLimit(current, 'rangeMax', text))}
          />
        </View>
      </View>
      <MarginInput
        text={prices.shownMargin(draft)}
        tooltip="Your profit over market."
        onChangeText={(text) => change((current) => prices.withTypedMargin(current, text))}
        onStep={(step) => change((current) => prices.withSteppedMargin(current, step))}
        onBlur={() => settle(prices.withSettledMargin)}
      />
      <FormField
        label="Custom Rate"
        placeholder="Enter custom rate"
        isAmount
        rightIcon={codeMark}
        value={draft.customRate}
        onChangeText={(text) => change((current) => prices.withCustomRate(current, text))}
        onBlur={() => settle(prices.withSettledRate)}
      />
      <View style={styles.summary}>
        <Capitals style={styles.summaryLabel}>Final Trading Rate</Capitals>
        <Text
          style={styles.rate}
        >{`1 USD = ${formatCurrency(prices.finalRate(prices.withSettledMargin(draft)))} ${code}`}</Text>
        <View style={styles.limit}>
          <Ionicons name="time-outline" size={16} color={colors.primary} />
          <Text style={styles.limitText}>{`Expires in ${code === 'NGN' ? '30 mins' : '8 hours'}`}</Text>
          <CustomTooltip title="Offer Time Limit" content={TIME_LIMIT} />
        </View>
      </View>
      {guide ? <InfoLink info="Learn more" url={guide} color={colors.primary} /> : null}
    </>
  );
};

/**
 * `amount` asks for two shares of its row. Its `minWidth` of 0 matters on the web, where a flex
 * item otherwise does not shrink below its content and could push the fee out of the row.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  amount: { flex: 2, minWidth: 0 },
  summary: {
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.px.lg,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.focusBg,
  },
  summaryLabel: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
    letterSpacing: typography.letterSpacing.wider,
  },
  rate: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  limit: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.xs,
    borderRadius: borderRadius.full,
    backgroundColor: colors.white,
  },
  limitText: {
    marginLeft: spacing.px.xs,
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
}));
