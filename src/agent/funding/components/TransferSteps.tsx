import { useEffect, type ReactNode } from 'react';
import { useIsFocused } from '@react-navigation/native';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import type { useTransferFlow } from '@/agent/core/hooks/useTransferFlow';
import { isValidOtp } from '@/agent/core/rules/transfer';
import { useAppNavigation } from '@/core/navigation/hooks';
import { onBackPress } from '@/platform/backButton';
import { Form } from '@/ui/Form';

interface TransferStepsProps {
  title: string;
  flow: ReturnType<typeof useTransferFlow>;
  /** Whether the form has what a preview needs; no button at all while it is undefined. */
  isFormReady: boolean | undefined;
  form: ReactNode;
  confirm: ReactNode;
  success: ReactNode;
}

/** The four steps of a confirmed transfer, each with its button; back leads one step back, not out. */
export const TransferSteps = ({ title, flow, isFormReady, form, confirm, success }: TransferStepsProps) => {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const { step, busy } = flow;
  const canLeave = step === 'form' || step === 'success';

  useEffect(() => {
    if (!isFocused || canLeave) return undefined;
    return onBackPress(() => {
      flow.back();
      return true;
    });
  });

  const footers = {
    form:
      isFormReady === undefined ? null : (
        <FooterButton
          title="Continue"
          loading={busy}
          disabled={!isFormReady}
          onPress={() => void flow.submitPreview()}
        />
      ),
    confirm: (
      <FooterButton title="Send verification code" loading={busy} onPress={() => void flow.requestOtp()} />
    ),
    otp: (
      <FooterButton
        title="Confirm transfer"
        loading={busy}
        disabled={flow.otpExpired || !isValidOtp(flow.otpCode)}
        onPress={() => void flow.confirmOtp()}
      />
    ),
    success: <FooterButton title="Done" onPress={() => navigation.goBack()} />,
  };

  const bodies = {
    form: <Form onSubmit={isFormReady ? () => void flow.submitPreview() : undefined}>{form}</Form>,
    confirm,
    otp: (
      <OtpStep
        code={flow.otpCode}
        onChangeCode={flow.setOtpCode}
        countdown={flow.countdown}
        expired={flow.otpExpired}
        busy={busy}
        error={flow.error}
        onResend={() => void flow.requestOtp()}
      />
    ),
    success,
  };

  return (
    <TransferScreen
      title={title}
      busy={busy}
      onBack={canLeave ? () => navigation.goBack() : flow.back}
      footer={footers[step]}
    >
      {bodies[step]}
    </TransferScreen>
  );
};
