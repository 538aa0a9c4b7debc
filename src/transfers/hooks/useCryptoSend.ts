import { useRef, useState } from 'react';
import { useDashboardData } from '@/core/data/useDashboardData';
import { logFailure } from '@/core/data/userHooks';
import { useAppNavigation } from '@/core/navigation/hooks';
import { haptics } from '@/platform/haptics';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { usePreviewTransferCrypto, useResendConfirmation } from '../data/cryptoHooks';
import { currencyLabels, getCurrencySubstring } from '../rules/currencyLabel';
import type { TransferMeta } from '../rules/transferInput';
import type { TransferStrategy } from '../rules/transferStrategies';
import { useSendActions } from './useSendActions';
import { useSendCryptoFlow } from './useSendFlow';
import { useSendCryptoForm } from './useSendForms';

const logUnsent = logFailure('Error resending confirmation');

interface CryptoSendOptions {
  strategy: TransferStrategy;
  meta: TransferMeta;
  onReset?: () => void;
}

/** A send of crypto from the user's wallet, wherever it goes. */
export const useCryptoSend = ({ strategy, meta, onReset }: CryptoSendOptions) => {
  const { dashboard } = useDashboardData({ navigation: useAppNavigation() });
  const [code, setCode] = useState('');
  const currencySheet = useRef<FixedSheetHandle>(null);
  const labels = currencyLabels(dashboard);
  // Balances change while somebody types: what was chosen is the currency, not its label.
  const currency = labels.find((label) => getCurrencySubstring(label) === code) ?? labels[0] ?? '';

  const form = useSendCryptoForm(dashboard, currency);
  const previewMutation = usePreviewTransferCrypto();
  const resendMutation = useResendConfirmation();
  const flow = useSendCryptoFlow({
    dashboard,
    form: { ...form, currency },
    meta,
    strategy,
    previewMutation,
    resendMutation,
  });
  const actions = useSendActions({
    flow,
    previewMutation,
    resendMutation,
    onRefused: haptics.medium,
    onSubmitFailed: logUnsent,
    onReset: () => {
      form.reset();
      onReset?.();
    },
  });

  return {
    form,
    flow,
    actions,
    labels,
    currency,
    currencySheet,
    isLocked: flow.preview || flow.isPreviewing,
    chooseCurrency: (label: string) => {
      setCode(getCurrencySubstring(label));
      flow.setPreview(false);
      currencySheet.current?.close();
    },
  };
};

export type CryptoSend = ReturnType<typeof useCryptoSend>;
