import type { ReactNode } from 'react';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { OtpStep } from '@/agent/core/components/transfer/OtpStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import type { useTransferFlow } from '@/agent/core/hooks/useTransferFlow';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Form } from '@/ui/Form';
import { StillLooking } from '@/ui/StillLooking';

interface TransferStepsProps {
  title: string;
  flow: Omit<ReturnType<typeof useTransferFlow>, 'transfer'>;
  /** Whether the form has all that a preview needs. While it is undefined, there is no button. */
  isFormReady: boolean | undefined;
  form: ReactNode;
  confirm: ReactNode;
  success: ReactNode;
}

/** The four steps of a confirmed transfer, each with its button; back leads one step back, not out. */
export const TransferSteps = ({ title, flow, isFormReady, form, confirm, success }: TransferStepsProps) => {
  const navigation = useAppNavigation();
  const { step, busy, canConfirm } = flow;
  // The error stands above the button that led to it: on a small screen the foot of a form may be out of sight.
  const { error } = flow;
  const canLeave = step === 'form' || step === 'success';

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
        disabled={!canConfirm}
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
        {...flow.codeStep}
        busy={busy}
        onResend={() => void flow.requestOtp()}
        onSubmit={() => {
          if (canConfirm) void flow.confirmOtp();
        }}
      />
    ),
    success,
  };

  return (
    <TransferScreen
      hasCardOnTop={step !== 'otp'}
      title={title}
      step={step}
      forward={flow.forward}
      busy={busy}
      isMoving={flow.isMoving}
      onBack={canLeave ? () => navigation.goBack() : flow.back}
      footer={
        error || footers[step] ? (
          <>
            <ErrorText message={error} />
            <StillLooking isBusy={flow.isMoving} />
            {footers[step]}
          </>
        ) : null
      }
    >
      {bodies[step]}
    </TransferScreen>
  );
};
