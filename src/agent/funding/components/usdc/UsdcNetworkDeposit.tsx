/*
 * Takes a deposit of a stated amount of USDC through its stages: enter the amount, send it and
 * confirm by transaction hash, see that it was received. The state lives in `flow`, which the
 * caller gets from `useUsdcDeposit`, and its `deposit` decides the stage: none gives `AmountStep`,
 * an unsettled one `OpenDeposit`, a settled one the closing mark. The buttons call `start`,
 * `confirm`, `startAnew` and `openEarlier` of the flow, and what comes of them returns through the
 * flow's fields.
 */
import { useEffect, useReducer } from 'react';
import { AppState, Text, View } from 'react-native';
import { CopyField } from '@/agent/core/components/CopyField';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { StageMark } from '@/agent/core/components/StageMark';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { ReviewRow } from '@/agent/core/components/wizard/ReviewRow';
import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type { UsdcChain, UsdcDeposit } from '@/agent/core/data/records/payments';
import { orderOutcome } from '@/agent/core/rules/depositOrders';
import { formatMoney, groupAmountInput } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { CopyArea, type CopyMarks } from '@/ui/CopyButton';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { LargeSum } from '@/ui/LargeSum';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import type { useUsdcDeposit } from '../../hooks/useUsdcDeposit';
import {
  depositWarnings,
  hasUsdcDepositFee,
  isDepositExpired,
  isUsdcAmount,
  NETWORK_NAMES,
  USDC_MAX,
  USDC_MIN,
  usdcDepositFeeLabel,
  usdcReceiveFor,
} from '../../rules/usdcDepositRules';
import { CODE_WIDTH, useUsdcStyles } from './useUsdcStyles';
import { DepositHeading } from './DepositHeading';

interface NetworkDepositProps {
  /**
   * Has to be the flow of the same `chain` as the one below; the two are passed separately and not
   * compared here.
   */
  flow: ReturnType<typeof useUsdcDeposit>;
  chain: UsdcChain;
  /**
   * The fee for deposits in USDC; null where there is none, undefined while the fee schedule has not been read.
   */
  fee: FeeConfig | null | undefined;
}

type Flow = NetworkDepositProps['flow'];

const MARK_MS = 1500;

/**
 * Asks for two decimals at both ends, so that 5 and 4.95 stand below each other as 5.00 and 4.95.
 */
const inCents = (amount: number) => formatMoney(amount, { decimals: 2, minDecimals: 2 });

/**
 * Being a Record over `UsdcChain`, it stops compiling when a chain is added to the type without a
 * note here.
 */
const CONFIRMATION_NOTES: Record<UsdcChain, string> = {
  polygon:
    'Polygon needs about 30 confirmations. If it says not confirmed yet, wait a minute and confirm again with the same hash.',
  stellar: 'Confirmation usually takes a few seconds.',
};

const Breakdown = ({ amount, fee }: { amount: number; fee: NetworkDepositProps['fee'] }) => {
  const received = usdcReceiveFor(amount, fee);
  // Keeps 'no fee' apart from 'not known yet': where no fee is charged the line says 'Free', while
  // an undefined `fee` leaves out both the fee and the sum received, since neither can be stated.
  const isCharged = hasUsdcDepositFee(fee);
  return (
    <View>
      <ReviewRow label="You send">{`${inCents(amount)} USDC`}</ReviewRow>
      {fee === undefined ? null : (
        <>
          <ReviewRow label={isCharged ? `Fee (${usdcDepositFeeLabel(fee)})` : 'Fee'}>
            {isCharged ? `−${inCents(amount - received)} USDC` : 'Free'}
          </ReviewRow>
          <ReviewRow strong label="You'll receive" valueStyle={{ color: MONEY_IN }}>
            {`${inCents(received)} USDq`}
          </ReviewRow>
        </>
      )}
    </View>
  );
};

const AmountStep = ({ flow, chain, fee }: NetworkDepositProps) => {
  const texts = useTexts();
  // `start` is not awaited by the form; its progress and its failure come back through `busy` and
  // `error`.
  const { amountText, setAmountText, busy, error, start } = flow;
  // One test guards the form's submit, the button and the breakdown, so `Number(amountText)` is
  // reached just for a text that `isUsdcAmount` has accepted.
  const isReady = isUsdcAmount(amountText);
  return (
    <Form onSubmit={isReady ? () => void start() : undefined}>
      <LabeledInput
        label="Amount to deposit (USDC)"
        aria-label="Amount to deposit in USDC"
        decimals={2}
        placeholder="0.00"
        editable={!busy}
        value={amountText}
        onChangeText={setAmountText}
      />
      {isReady ? <Breakdown amount={Number(amountText)} fee={fee} /> : null}
      <Text style={texts.note}>{`${formatMoney(USDC_MIN)} to ${formatMoney(USDC_MAX)} USDC.`}</Text>
      <ErrorText message={error} />
      <FooterButton
        title={`Get ${NETWORK_NAMES[chain]} deposit address`}
        loading={busy}
        disabled={!isReady}
        onPress={() => void start()}
      />
    </Form>
  );
};

/** Draws the component again when the app comes back to the front, because the time has gone on. */
const useRedrawOnReturn = () => {
  // The count itself is of no use to anyone. Raising it gives React a new state value, and that
  // forces a render.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    // Without this, an address that expired while the app was in the background could still be on
    // show after the return. Other changes of state need no render.
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') redraw();
    });
    // Without the removal the listener would outlive the component, and each new mount would add
    // another.
    return () => subscription.remove();
  }, []);
};

interface ExactAmountProps {
  text: string;
  /** Missing for a sum that must no longer be sent. */
  marks?: CopyMarks;
}

/**
 * With `marks` the sum is an instruction to send; without them it stands under 'Amount' with
 * neither the copy button nor the note, so that an expired deposit can be recognised but does not
 * invite a transfer. What is copied is the bare `text`, whereas the display groups the digits and
 * adds the unit.
 */
const ExactAmount = ({ text, marks }: ExactAmountProps) => {
  const styles = useUsdcStyles();
  const texts = useTexts();
  const own = useStyles(createStyles);
  const shared = useTransferStyles();
  return (
    <View>
      <View style={own.exactHead}>
        <Text style={texts.label}>{marks ? 'Send exactly' : 'Amount'}</Text>
        {marks ? (
          <CopyArea what="amount" text={text} marks={marks} style={shared.linkArea}>
            {(isCopied) => <Text style={texts.link}>{isCopied ? 'Copied' : 'Copy'}</Text>}
          </CopyArea>
        ) : null}
      </View>
      <LargeSum
        text={`${groupAmountInput(text)} USDC`}
        size={hp(3.2)}
        width={wp(80)}
        style={{ userSelect: 'text' }}
      />
      {marks ? (
        <Text style={[styles.warningText, own.exactNote]}>
          {
            "Send this exact amount, including every decimal. A different amount can't be matched to your deposit."
          }
        </Text>
      ) : null}
    </View>
  );
};

/** Leads back to a deposit that another one has replaced. */
export const EarlierDeposit = ({ flow }: { flow: Flow }) =>
  flow.hasEarlier ? (
    <LinkLine title="Confirm an earlier deposit" disabled={flow.busy} onPress={flow.openEarlier} />
  ) : null;

const OpenDeposit = ({ flow, deposit, chain }: { flow: Flow; deposit: UsdcDeposit; chain: UsdcChain }) => {
  // The clock is read at each render, so nothing here may be memoised.
  'use no memo';
  useRedrawOnReturn();
  const styles = useUsdcStyles();
  const texts = useTexts();
  const own = useStyles(createStyles);
  // Shared by the amount and the address; the `what` given to each copy control tells them apart.
  const marks = useCopyMark(MARK_MS);
  const { hash, typeHash, busy, error, confirm } = flow;
  const { depositAddress } = deposit;
  // Expiry takes away the QR code, the address and the copying of the sum. The hash field and the
  // confirm button stay, so a transfer that has already left can still be put forward.
  const isExpired = isDepositExpired(deposit);
  // Blanks alone don't count as a hash: three spaces trim to nothing, and both the button and the
  // form's submit stay off. The trimmed text serves this test alone; the field keeps what was
  // typed.
  const hasHash = hash.trim() !== '';
  // Without a hash in the field, nothing on the screen tells whether a transfer has left, so the
  // user is warned first and Cancel leaves the deposit as it is. With a hash typed in, the new
  // deposit starts at once.
  const startAnew = () => {
    if (hasHash) {
      flow.startAnew();
      return;
    }
    showAlert(
      'Start a new deposit?',
      "A transfer you've already sent for this one can't be confirmed then.",
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Start new', style: 'destructive', onPress: flow.startAnew },
      ],
    );
  };
  return (
    <Form onSubmit={hasHash ? () => void confirm() : undefined}>
      <ExactAmount text={String(deposit.usdcAmount)} marks={isExpired ? undefined : marks} />
      {isExpired ? null : (
        <>
          <View style={styles.code}>
            <QrCode value={depositAddress} size={CODE_WIDTH} label="QR code of the address" />
          </View>
          <CopyField
            label={`Deposit address (${NETWORK_NAMES[chain]})`}
            value={depositAddress}
            what="address"
            marks={marks}
          />
        </>
      )}
      <View style={[styles.box, styles.warning]}>
        {depositWarnings(deposit, chain).map((line) => (
          <Text key={line} selectable style={styles.warningText}>
            {line}
          </Text>
        ))}
      </View>
      <LabeledInput
        label="Transaction hash"
        kind="hash"
        placeholder={chain === 'polygon' ? '0x…' : 'Transaction hash'}
        editable={!busy}
        style={own.hash}
        value={hash}
        onChangeText={typeHash}
      />
      <ErrorText message={error} />
      <FooterButton
        title="I've sent it, confirm"
        loading={busy}
        disabled={!hasHash}
        onPress={() => void confirm()}
      />
      <Text style={texts.note}>{CONFIRMATION_NOTES[chain]}</Text>
      <LinkLine title="Start a new deposit" disabled={busy} onPress={startAnew} />
    </Form>
  );
};

/**
 * A deposit of a stated amount of USDC: it goes to an address that was made for it, and is confirmed by the
 * hash of its transaction.
 */
export const UsdcNetworkDeposit = ({ flow, chain, fee }: NetworkDepositProps) => {
  const styles = useUsdcStyles();
  const { deposit, busy } = flow;
  // Returns before the guard and the heading below, so the call to send USDC is gone once the
  // deposit has settled.
  if (deposit && orderOutcome(deposit.status) === 'settled') {
    // With an undefined `fee` the credited sum can't be worked out, so the sentence opens with
    // 'Your USDq has been added' in place of, say, '99.50 USDq has been added'.
    const credit = fee === undefined ? 'Your' : inCents(usdcReceiveFor(Number(deposit.usdcAmount), fee));
    return (
      <StageMark
        icon="checkmark"
        tone="success"
        title="Deposit received"
        text={`${credit} USDq has been added to your balance.`}
      />
    );
  }
  // The deposit's id serves as the step, so `FlowGuard` is given a new step both when the first
  // deposit replaces the amount form and when one deposit takes the place of another.
  return (
    <FlowGuard step={deposit?.id ?? 'amount'} isBusy={busy}>
      <DepositHeading chain={chain} />
      <View style={styles.block}>
        {deposit ? (
          <OpenDeposit flow={flow} deposit={deposit} chain={chain} />
        ) : (
          <AmountStep flow={flow} chain={chain} fee={fee} />
        )}
        <EarlierDeposit flow={flow} />
      </View>
    </FlowGuard>
  );
};

const createStyles = themed(({ typography }) => ({
  hash: { fontFamily: 'monospace', fontSize: typography.sizes.base },
  exactHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  exactNote: { marginTop: hp(0.6) },
}));
