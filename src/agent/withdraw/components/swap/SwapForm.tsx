/*
 * Builds the form of a swap from the one object that `useSwap` returns. Amount, tokens, balances,
 * quote and costs are all read from it, and typing, percentages, token choices and the flip go
 * back to its functions. The only state here concerns the token sheet, a single one that serves
 * both sides: which side it was opened for, and its title. The children get the same object, so
 * the boxes and the summary show the same swap on each render.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { Summary, type SummaryRow } from '@/agent/core/components/transfer/Summary';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { UNKNOWN_AMOUNT } from '@/agent/core/rules/formats';
import { formatMoney, formatSwapAmount, groupAmountInput } from '@/agent/core/rules/money';
import { formatPriceImpact, priceImpactTone } from '@/agent/core/rules/swapRules';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT, STATUS } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { AmountLine } from '@/ui/AmountLine';
import { useFittingSize } from '@/ui/figures';
import { LargeSum } from '@/ui/LargeSum';
import type { useSwap } from '../../hooks/useSwap';
import { floor2 } from '../../rules/cents';
import type { SwapMode } from '../../rules/swapPair';
import { PercentQuickSelect } from './PercentQuickSelect';
import { AMOUNT_WIDTH, SwapBox } from './SwapBox';

const INTRO: Record<SwapMode, string> = {
  swap: 'Exchange any currency you hold for another. Swaps settle in under a minute.',
  trade: 'USDq is the platform token you swap into local currencies. Convert USDC to USDq here, or back.',
};

/**
 * Only its length is used, as the limit of the amount field. The separators count: 9 digits, 2
 * commas, a point and 6 decimals make 18 characters. It limits how much can be typed, not the
 * value.
 */
const LARGEST = '999,999,999.999999';
/**
 * Shared by the typed amount and the received one, so both start from the same size before they
 * are fitted to the width.
 */
const AMOUNT_SIZE = hp(3.4);

interface SwapPartProps {
  swap: ReturnType<typeof useSwap>;
}

/**
 * The field where the amount to pay is typed. It is locked while the swap is busy, and its text
 * turns to the error colour when the amount is too much.
 */
const AmountField = ({ swap }: SwapPartProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Serves only to measure the font size; the field itself gets the plain text and groups it. An
  // empty text is measured as '0', like the placeholder.
  const shown = groupAmountInput(swap.amountText);
  return (
    <AmountLine
      aria-label={`Amount of ${swap.fromSymbol} to pay`}
      allowFontScaling={false}
      style={[
        styles.amount,
        swap.isTooMuch && styles.tooMuch,
        { fontSize: useFittingSize(shown || '0', AMOUNT_SIZE, AMOUNT_WIDTH) },
      ]}
      returnKeyType="done"
      placeholder="0"
      placeholderTextColor={colors.lightGray}
      maxLength={LARGEST.length}
      editable={!swap.busy}
      isGrouped
      decimals={swap.decimals}
      value={swap.amountText}
      onChangeText={swap.setAmountText}
    />
  );
};

/**
 * The costs of the swap in rows. Fee and total are stated in the currency that is paid, and the
 * rate is for one unit of it.
 */
const SwapSummary = ({ swap }: SwapPartProps) => {
  const { fromSymbol: from, toSymbol: to, rate, feePercent, estimate, priceImpact } = swap;
  // Without a target token or a rate there is nothing to state, so the whole summary is left out.
  // A rate of 0 counts as none.
  if (!to || !rate) return null;
  const fee = `${formatMoney(feePercent, { decimals: 3 })}% · ${formatSwapAmount(estimate.fee)} ${from}`;
  const rows: SummaryRow[] = [
    ['Rate', `1 ${from} = ${formatMoney(rate, { decimals: 6 })} ${to}`],
    ['Fee', feePercent > 0 ? fee : 'No fee'],
  ];
  // The row is left out unless the impact is above zero. The `false` fills the third place of the
  // row so that the colour can stand in the fourth; for a tone other than 'warning' the colour is
  // undefined.
  if (priceImpact > 0) {
    const color = priceImpactTone(priceImpact) === 'warning' ? STATUS_COLORS.pending : undefined;
    rows.push(['Price impact', formatPriceImpact(priceImpact), false, color]);
  }
  // Added last so that it closes the list, and only once an amount is entered.
  if (swap.amount > 0) rows.push(['Total', `${formatSwapAmount(estimate.total)} ${from}`, true]);
  return <Summary rows={rows} />;
};

/**
 * An undefined amount means that no estimate is known, which differs from an estimate of 0: that
 * one is still shown as a figure.
 */
const estimateText = (receive: number | undefined) =>
  receive === undefined ? UNKNOWN_AMOUNT : `≈ ${formatSwapAmount(receive)}`;

type Side = 'from' | 'to';

/** The form of a swap: the token and amount to pay, the amount to receive, and the costs. */
export const SwapForm = ({ mode, swap }: SwapPartProps & { mode: SwapMode }) => {
  // The side whose token is being chosen; undefined keeps the sheet closed.
  const [picking, pick] = useState<Side>();
  // Kept apart from `picking`, which is cleared on closing. A title derived from it would change
  // from 'You pay with' to 'You receive' while the sheet is still on its way out.
  const [title, setTitle] = useState('');
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const { fromSymbol, toSymbol, amount } = swap;
  // False for a closed sheet too, which then holds the options of the receiving side out of sight.
  const isPaid = picking === 'from';
  const open = (side: Side) => {
    setTitle(side === 'from' ? 'You pay with' : 'You receive');
    pick(side);
  };
  // The notice about an unconfirmed swap waits until the form is no longer busy. A quote error
  // shows only with an amount above zero, so an empty form does not complain. The percentages are
  // disabled while busy and also for an unknown or zero balance, as there is nothing to take a
  // share of. The received figure stays at '0' until there are both an amount and a target token.
  return (
    <>
      <Text style={[texts.lead, styles.intro]}>{INTRO[mode]}</Text>
      {swap.unanswered && !swap.busy ? (
        <Text {...STATUS} style={[texts.body, styles.unanswered]}>
          {`Your swap of ${formatSwapAmount(swap.unanswered.amount)} ${swap.unanswered.fromSymbol} to ${swap.unanswered.toSymbol} isn't confirmed yet. Check Activity before you swap again.`}
        </Text>
      ) : null}
      <SwapBox
        label="You pay"
        symbol={fromSymbol}
        balance={swap.balance}
        amount={<AmountField swap={swap} />}
        onPickToken={() => open('from')}
      >
        {swap.quoteError && amount > 0 ? (
          <Text {...ALERT} style={texts.error}>
            {swap.quoteError}
          </Text>
        ) : null}
        <PercentQuickSelect
          percent={swap.percent}
          onSelect={swap.setPercent}
          disabled={swap.busy || !(swap.balance && swap.balance > 0)}
          accent={mode === 'trade' ? 'orange' : 'purple'}
        />
      </SwapBox>
      <View style={styles.between}>
        <TouchableOpacity
          role="button"
          aria-label="Swap direction"
          disabled={!toSymbol}
          style={styles.flip}
          onPress={() => {
            // Reached only with a target token chosen, since the button is disabled without one
            // and there would be nothing to turn around.
            tapFeedback();
            swap.flip();
          }}
        >
          <Ionicons
            name="swap-vertical"
            size={hp(2.4)}
            color={toSymbol ? colors.primary : colors.lightGray}
          />
        </TouchableOpacity>
      </View>
      <SwapBox
        label="You receive"
        symbol={toSymbol}
        balance={swap.toBalance}
        amount={
          <LargeSum
            text={amount > 0 && toSymbol ? estimateText(swap.receive) : '0'}
            size={AMOUNT_SIZE}
            width={AMOUNT_WIDTH}
          />
        }
        onPickToken={() => open('to')}
      />
      <SwapSummary swap={swap} />
      <PickerSheet
        visible={picking !== undefined}
        title={title}
        searchPlaceholder="Search currencies"
        selectedKey={isPaid ? fromSymbol : toSymbol}
        options={(isPaid ? swap.fromOptions : swap.toOptions).map(({ symbol, name }) => {
          // Unknown and zero balances are both falsy, so such an option carries no badge; it can
          // still be listed.
          const balance = swap.balanceOf(symbol);
          return {
            key: symbol,
            title: symbol,
            subtitle: name,
            badge: balance ? formatMoney(floor2(balance), { decimals: 2 }) : undefined,
            leading: <TokenIcon symbol={symbol} size={hp(4)} />,
          };
        })}
        onSelect={isPaid ? swap.pickFrom : swap.pickTo}
        onClose={() => pick(undefined)}
      />
    </>
  );
};

/**
 * `tooMuch` is listed after `amount` and replaces only its colour. The negative margins of
 * `between` draw both boxes over the button, which is 44 high, so that it straddles their edges;
 * its border sets it off from the two cards.
 */
const createStyles = themed(({ colors }) => ({
  intro: { marginBottom: hp(1.4) },
  unanswered: {
    overflow: 'hidden',
    marginBottom: hp(1.4),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.2),
    borderRadius: 14,
    backgroundColor: colors.surfaceAlt,
  },
  amount: { minHeight: 44, padding: 0, color: colors.text, fontFamily: 'MontserratBold' },
  tooMuch: { color: colors.error },
  // The button between the two boxes lies over their edges: on a phone, only a higher elevation does that.
  between: { zIndex: 1, elevation: 4, alignItems: 'center', marginVertical: -hp(1.2) },
  flip: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: colors.hoverBg,
    borderRadius: 22,
    backgroundColor: colors.primaryLight,
  },
}));
