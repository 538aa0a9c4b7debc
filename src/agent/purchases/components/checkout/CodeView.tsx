import { Text, View } from 'react-native';
import { CodeField } from '@/agent/core/components/transfer/CodeField';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { isValidOtp } from '@/core/flow/emailedCode';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { balancePrice } from '../../rules/agentCheckoutRules';
import { CK } from '../kit/colors';

/** Takes the e-mailed code that confirms a payment from the balance. */
export const CodeView = ({ checkout }: { checkout: AgentCheckoutFlow }) => {
  const { quote, start, name, otp, cooldown, busy, error } = checkout;
  const shared = useTransferStyles();
  const amount = formatUsdAmount(quote ? balancePrice(quote).total : 0);
  const canPay = isValidOtp(otp) && !busy;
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
      <Text style={shared.lead}>
        {`We sent a code to ${start?.otpSentTo || 'your email'}. Enter it to pay ${amount} from your USDq balance for ${name}.`}
      </Text>
      <CodeField code={otp} onChangeCode={checkout.setOtp} onSubmit={canPay ? pay : undefined} />
      <ErrorText message={error ?? undefined} />
      <View style={shared.linkArea}>
        <TouchableOpacity
          role="button"
          aria-disabled={cooldown > 0 || busy}
          disabled={cooldown > 0 || busy}
          style={shared.linkArea}
          onPress={() => void checkout.resendCode()}
        >
          <Text style={[shared.link, cooldown > 0 && { color: CK.textMuted }]}>
            {cooldown > 0 ? `Resend code in ${cooldown}s` : 'Resend code'}
          </Text>
        </TouchableOpacity>
      </View>
    </TransferScreen>
  );
};
