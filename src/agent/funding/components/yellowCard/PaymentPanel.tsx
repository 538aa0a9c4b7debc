/*
 * Shows how to pay a placed order, or why there is nothing to pay yet. The order is first reduced
 * to a view: one with a waiting text ends in a spinner, and the others go on to the payment
 * instructions. From these comes the sum, and, where there is something to show, the countdown,
 * the code, the lines to copy and a notice.
 */
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { Group } from '@/agent/core/components/transfer/Group';
import { WizardNote } from '@/agent/core/components/wizard/WizardNote';
import type { DepositChannel, PaymentInstructions, PaymentOrder } from '@/agent/core/data/records/payments';
import {
  formatCountdown,
  hasLocalAccount,
  instructionRows,
  paymentView,
  type PaymentView,
} from '@/agent/core/rules/depositOrders';
import { fmtAmount } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import { useSecondsUntil } from '@/core/flow/countdown';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LargeSum } from '@/ui/LargeSum';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import { isMobileMoney } from '../../rules/yellowCardForm';
import { CopyLine } from '../CopyLine';

const MARK_MS = 2000;
/** A longer text is not drawn as a code for a camera. */
const LONGEST_CODE = 1000;

/**
 * A component of its own, so that a change of the seconds redraws this line and not the whole
 * panel with its code. The hook gives seconds and the formatter takes milliseconds: 90 becomes
 * 90000.
 */
const Countdown = ({ end }: { end: number }) => {
  const texts = useTexts();
  const seconds = useSecondsUntil(end);
  return <Text style={texts.lead}>{`Expires in ${formatCountdown(seconds * 1000)}`}</Text>;
};

/**
 * The order of the checks matters. A bank view needs no notice, and mobile money comes before
 * redirect, so a mobile payer is told to look at the phone even in a redirect view. What remains
 * is warned not to pay until there is a local account.
 */
const noticeFor = (view: PaymentView, channel: DepositChannel, instructions: PaymentInstructions) => {
  if (view === 'bank') return undefined;
  if (isMobileMoney(channel)) return 'Check your phone and approve the payment prompt.';
  if (view === 'redirect') {
    return "Finish paying on the partner's page. We'll credit your wallet once it's confirmed.";
  }
  return hasLocalAccount(instructions) ? undefined : "Don't send money until the account details show here.";
};

/**
 * A view with an entry here replaces the whole panel; one without gives undefined and goes on to
 * the instructions.
 */
const WAITING: Partial<Record<PaymentView, string>> = {
  provisioning:
    'We\'re setting up your payment account. This only happens on your first deposit and can take a few minutes. Tap "Try again" shortly.',
  processing: 'Your deposit is being processed. You can track it in Activity.',
};

/**
 * The partner's amount wins when it is above zero, in its own currency if it names one. If 200 was
 * typed and amountToPay is 201.5, the payer is told 201.5; without amountToPay it is 200 in the
 * channel's currency.
 */
const sumOf = ({ amountToPay, currency }: PaymentInstructions, amount: number, channel: DepositChannel) =>
  toAmount(amountToPay) > 0
    ? `${fmtAmount(amountToPay!)} ${currency ?? channel.currency}`
    : `${fmtAmount(amount)} ${channel.currency}`;

interface PaymentPanelProps {
  order: PaymentOrder;
  channel: DepositChannel;
  /** The amount that was typed; partners may want a little more or less. */
  amount: number;
}

/** Tells how to pay an order: where to, how much, until when. */
export const PaymentPanel = ({ order, channel, amount }: PaymentPanelProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // Called before the early return below, because React needs the same hooks in the same order on
  // each render. The lines to copy share this one object.
  const marks = useCopyMark(MARK_MS);
  const view = paymentView(order);
  const waiting = WAITING[view];
  if (waiting) return <Spinner text={waiting} />;

  const instructions = order.paymentInstructions ?? {};
  const { expiresAt, pixCopiaECola } = instructions;
  // A missing or unreadable time parses to NaN, which leaves out the countdown.
  const end = Date.parse(expiresAt ?? '');
  const notice = noticeFor(view, channel, instructions);
  const rows = instructionRows(instructions);
  return (
    <>
      <View style={styles.top}>
        <Text style={texts.lead}>Send exactly</Text>
        <LargeSum text={sumOf(instructions, amount, channel)} size={hp(4.4)} />
        {Number.isNaN(end) ? null : <Countdown end={end} />}
        {pixCopiaECola && pixCopiaECola.length <= LONGEST_CODE ? (
          <QrCode value={pixCopiaECola} size={wp(48)} label="Payment code" />
        ) : null}
      </View>
      {rows.length > 0 ? (
        <Group>
          {rows.map((row) => (
            <CopyLine key={row.key} label={row.label} value={row.value} marks={marks} />
          ))}
        </Group>
      ) : null}
      {notice ? <WizardNote icon="information-circle-outline">{notice}</WizardNote> : null}
    </>
  );
};

/**
 * May stand below the component because it is read only on render, after the module has run.
 */
const createStyles = themed(() => ({
  top: { alignItems: 'center', gap: hp(1), paddingVertical: hp(2.5) },
}));
