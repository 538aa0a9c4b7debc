/*
 * Leads the buyer through paying an order in USDC by hand: it shows the amount and the address,
 * takes the transaction hash and asks the checkout to confirm it. The order is passed in, and each
 * change of the hash goes to checkout.setTxHash and returns as order.txHash. The chain of the
 * order picks the network's name and the hints. An order that has ended loses the payment details
 * but keeps the hash field, so that money already sent can still be confirmed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CopyField } from '@/agent/core/components/CopyField';
import { CopyRow, InfoRow } from '@/agent/core/components/DetailRows';
import { LabeledInput } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { WizardNote } from '@/agent/core/components/wizard/WizardNote';
import type { UsdcOrder } from '@/agent/core/data/records/agents';
import { CODE_WIDTH } from '@/agent/funding/components/usdc/useUsdcStyles';
import { hp } from '@/core/theme/size';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Form } from '@/ui/Form';
import { QrCode } from '@/ui/QrCode';
import { Seen } from '@/ui/Seen';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { exactUsdc } from '../../rules/agentCheckoutRules';
import { NETWORK_NAMES } from '../../rules/checkoutChoice';
import { checkoutStyles } from './checkoutStyles';

/**
 * Keyed by the chain of the order. The view looks a chain up here without a fallback, so each
 * chain that an order can have needs an entry.
 */
const HASH_HINTS = {
  polygon: {
    placeholder: '0x…',
    note: "Polygon needs about 30 confirmations. If it says there aren't enough yet, wait a moment and confirm again with the same hash.",
  },
  hedera: {
    placeholder: 'Transaction id or hash',
    note: 'We check the transfer on-chain. This is usually instant.',
  },
};

/** Tells where to send how much. */
const Instructions = ({ order: { start }, network }: { order: UsdcOrder; network: string }) => {
  // One string serves both display and copying, so the two cannot differ. The unit is added for
  // display only: what lands on the clipboard is the bare amount, ready to paste into a wallet.
  const amount = exactUsdc(start.usdcAmount);
  // The QR code and the copy field get the same address, and both are left out when the order has
  // none. The warning about the network stays in either case.
  return (
    <>
      <View style={[checkoutStyles.panel, styles.card]}>
        <CopyRow label="Amount" value={amount} display={`${amount} USDC`} />
        <Text style={checkoutStyles.text}>
          {"Send all 6 decimals. A different amount can't be matched to your order."}
        </Text>
      </View>
      {start.depositAddress ? (
        <View style={[checkoutStyles.panel, styles.card]}>
          <View style={styles.code}>
            <QrCode value={start.depositAddress} size={CODE_WIDTH} label="QR code of the address" />
          </View>
          <CopyField label={`Address (${network})`} what="address" value={start.depositAddress} />
        </View>
      ) : null}
      <WizardNote icon="warning-outline">
        {`Send USDC on ${network} only. Any other token or network is lost. One payment per order.`}
      </WizardNote>
    </>
  );
};

interface UsdcViewProps {
  checkout: AgentCheckoutFlow;
  order: UsdcOrder;
  /** Whether the order must not be paid any more. What was sent before can still be confirmed. */
  hasEnded: boolean;
  onBack: () => void;
  /**
   * Offered only for an order that has ended, and disabled while a confirmation is under way.
   */
  onStartAnew: () => void;
}

/** Takes the hash of the transaction that pays for an order. */
export const UsdcView = ({ checkout, order, hasEnded, onBack, onStartAnew }: UsdcViewProps) => {
  const { busy, error } = checkout;
  const shared = useTransferStyles();
  const texts = useTexts();
  // The empty default keeps the input controlled before a hash is typed, and lets trim run without
  // a check.
  const { txHash = '', start } = order;
  // An order that carries no chain is treated as one on Hedera, for the name of the network as
  // well as for the hints.
  const { chain = 'hedera' } = start;
  const network = NETWORK_NAMES[chain];
  // A hash of nothing but spaces counts as empty. While busy the answer is no as well, which keeps
  // a second confirmation from starting during the first.
  const canConfirm = txHash.trim() !== '' && !busy;
  // Passes no hash along, since the checkout has already received it through setTxHash. The void
  // marks the result as deliberately not awaited; progress and failure show through busy and
  // error.
  const confirm = () => void checkout.confirmUsdc();
  // Footer button and form follow the same canConfirm: the button is disabled and the form gets no
  // submit handler, so the keyboard's submit key cannot get round the check. When hasEnded is set,
  // the amount is still shown, but as plain facts without address or QR code, so that nothing
  // invites a new payment.
  return (
    <TransferScreen
      title="Pay with USDC"
      step="usdc"
      busy={busy}
      isMoving={busy}
      onBack={onBack}
      footer={
        <FooterButton title="I've sent it, confirm" loading={busy} disabled={!canConfirm} onPress={confirm} />
      }
    >
      {hasEnded ? (
        <StepHeading
          title="This order has ended"
          hint="Don't send USDC for it any more. If you've sent it already, paste the transaction hash."
        />
      ) : (
        <StepHeading
          title={`Send USDC on ${network}`}
          hint="Send this exact amount, then paste the transaction hash."
        />
      )}
      <View style={styles.parts}>
        {hasEnded ? (
          <View style={[checkoutStyles.panel, styles.card]}>
            <InfoRow label="Name" value={order.vanityName} />
            <InfoRow label="Amount" value={`${exactUsdc(start.usdcAmount)} USDC`} />
          </View>
        ) : (
          <Instructions order={order} network={network} />
        )}
        <Form onSubmit={canConfirm ? confirm : undefined}>
          <LabeledInput
            label="Transaction hash"
            placeholder={HASH_HINTS[chain].placeholder}
            autoCapitalize="none"
            autoCorrect={false}
            value={txHash}
            onChangeText={checkout.setTxHash}
          />
        </Form>
        <Text style={checkoutStyles.text}>{HASH_HINTS[chain].note}</Text>
      </View>
      <Seen reason={error}>
        <ErrorText message={error} />
      </Seen>
      {hasEnded ? (
        <TouchableOpacity role="button" disabled={busy} style={shared.linkArea} onPress={onStartAnew}>
          <Text style={texts.link}>Start a new order</Text>
        </TouchableOpacity>
      ) : null}
    </TransferScreen>
  );
};

/**
 * Set after checkoutStyles.panel in the style arrays, so card narrows the panel's gap and its
 * vertical padding while the side padding stays.
 */
const styles = StyleSheet.create({
  parts: { gap: hp(1.4) },
  card: { gap: hp(0.6), paddingVertical: hp(1.2) },
  code: { alignItems: 'center' },
});
