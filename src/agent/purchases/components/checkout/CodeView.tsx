/*
 * Asks for the code sent by e-mail and pays from the balance once it can be confirmed. All state,
 * including the typed code and the countdown to the next one, belongs to `checkout`; this view
 * derives from it what may be pressed. The footer button and the code field lead to the same
 * `pay`, and going back returns to the checkout form.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { CodeField } from '@/agent/core/components/transfer/CodeField';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import type { AgentCheckoutStart } from '@/agent/core/data/records/agents';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { balancePrice } from '../../rules/agentCheckoutRules';
import { CK } from '../kit/colors';

interface CodeViewProps {
  checkout: AgentCheckoutFlow;
  start: AgentCheckoutStart;
}

/** Takes the e-mailed code that confirms a payment from the balance. */
export const CodeView = ({ checkout, start }: CodeViewProps) => {
  const { quote, name, code, busy, isSearching, error } = checkout;
  const { nextIn } = code;
  const shared = useTransferStyles();
  const texts = useTexts();
  // Priced by `balancePrice`, as the payment comes from the balance. Without a quote the amount
  // reads as zero. The text and the button share this value, so they cannot disagree.
  const amount = formatUsdAmount(quote ? balancePrice(quote).total : 0);
  // Guards both the button and the field's submit, so a code entered again during a running
  // payment does not start another.
  const canPay = code.canConfirm && !busy;
  // With `nextIn` at 12 the link reads "Resend code in 12s" and is disabled. At 0 the countdown
  // goes, but the link stays grey while a payment or search runs.
  const canResend = nextIn === 0 && !busy && !isSearching;
  const pay = () => void checkout.confirmBalance();
  return (
    <TransferScreen
      title="Confirm payment"
      step="otp"
      busy={busy}
      isMoving={busy}
      onBack={checkout.backToForm}
      footer={<FooterButton title={`Pay ${amount}`} loading={busy} disabled={!canPay} onPress={pay} />}
    >
      <Text style={texts.lead}>
        {`We sent a code to ${start.otpSentTo || 'your email'}. Enter it to pay ${amount} from your USDq balance for ${name}.`}
      </Text>
      <CodeField
        code={code.step.code}
        onChangeCode={code.step.onChangeCode}
        onSubmit={canPay ? pay : undefined}
      />
      <ErrorText message={error} />
      <View style={shared.linkArea}>
        <TouchableOpacity
          role="button"
          aria-disabled={!canResend}
          disabled={!canResend}
          style={shared.linkArea}
          onPress={() => void checkout.resendCode()}
        >
          <Text style={[texts.link, !canResend && { color: CK.textMuted }]}>
            {nextIn > 0 ? `Resend code in ${nextIn}s` : 'Resend code'}
          </Text>
        </TouchableOpacity>
      </View>
    </TransferScreen>
  );
};
