import type { Reading } from '@/ui/RefreshNotice';
import { usePreviewTransferUSD, useResendConfirmation } from '../data/cryptoHooks';
import type { DashboardBalances, TransferForm } from '../rules/transferInput';
import type { TransferStrategy } from '../rules/transferStrategies';
import { useRecipientSearch } from './useRecipientSearch';
import { useSendActions, type SendActionsOptions } from './useSendActions';
import { useSendPaymentFlow } from './useSendFlow';
import { useSendUSDForm } from './useSendForms';

interface USDSendOptions extends Pick<SendActionsOptions, 'storeId' | 'onRefused'> {
  /** The wallet that pays. */
  wallet: DashboardBalances | undefined;
  /** How the wallet is read: its balance decides what can be sent. */
  readings: Reading[];
  strategy: TransferStrategy;
  /** The alert for a reason, with the form as it was sent. */
  alertFor?: (reason: string, form: TransferForm) => [title: string, message: string];
}

/** A send of dollars to another user. */
export const useUSDSend = ({ wallet, readings, strategy, alertFor, ...manner }: USDSendOptions) => {
  const form = useSendUSDForm(wallet);
  const recipient = useRecipientSearch({ countBlanks: true });
  const previewMutation = usePreviewTransferUSD();
  const resendMutation = useResendConfirmation();
  const flow = useSendPaymentFlow({
    dashboard: wallet,
    form: { ...form, memo: form.note },
    meta: { destinationId: recipient.chosen },
    strategy,
    previewMutation,
    resendMutation,
  });
  const actions = useSendActions({
    ...manner,
    alertFor: alertFor && ((reason) => alertFor(reason, form)),
    flow,
    previewMutation,
    resendMutation,
    onReset: () => {
      form.reset();
      recipient.clear();
    },
  });
  return {
    readings,
    form,
    recipient,
    flow,
    actions,
    isLocked: flow.preview || flow.isPreviewing,
    // Without a wallet the user's own currency and its rate are unknown, and dollars alone can be typed.
    currency: wallet ? wallet.alternate_currency || 'EUR' : 'USD',
  };
};

export type USDSend = ReturnType<typeof useUSDSend>;
