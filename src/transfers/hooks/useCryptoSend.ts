import { useRef, useState } from 'react';
import { logFailure } from '@/core/logging/logger';
import { haptics } from '@/platform/haptics';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import type { Reading } from '@/ui/RefreshNotice';
import { usePreviewTransferCrypto, useResendConfirmation } from '../data/cryptoHooks';
import { currencyLabels, getCurrencySubstring } from '../rules/currencyLabel';
import type { DashboardBalances, TransferMeta } from '../rules/transferInput';
import type { TransferStrategy } from '../rules/transferStrategies';
import { useSendActions, type SendActionsOptions } from './useSendActions';
import { useSendCryptoFlow } from './useSendFlow';
import { useSendCryptoForm } from './useSendForms';

interface CryptoSendOptions extends Pick<SendActionsOptions, 'alertFor' | 'storeId'> {
  /** The wallet that pays. */
  wallet: DashboardBalances | undefined;
  /** How the wallet is read: its balance decides what can be sent. */
  readings: Reading[];
  /** The currencies that can be sent from this wallet. */
  codes?: string[];
  strategy: TransferStrategy;
  meta: TransferMeta;
  onReset?: () => void;
}

/** A send of crypto, wherever it goes. */
export const useCryptoSend = ({
  wallet,
  readings,
  codes,
  strategy,
  meta,
  onReset,
  ...manner
}: CryptoSendOptions) => {
  const [code, setCode] = useState('');
  const currencySheet = useRef<FixedSheetHandle>(null);
  const labels = currencyLabels(wallet, codes);
  // The balances in the labels change while somebody types, so the choice is kept as a currency code.
  const currency = labels.find((label) => getCurrencySubstring(label) === code) ?? labels[0] ?? '';

  const form = useSendCryptoForm(wallet, currency);
  const previewMutation = usePreviewTransferCrypto();
  const resendMutation = useResendConfirmation();
  const flow = useSendCryptoFlow({
    dashboard: wallet,
    form: { ...form, currency },
    meta,
    strategy,
    previewMutation,
    resendMutation,
  });
  const actions = useSendActions({
    ...manner,
    flow,
    previewMutation,
    resendMutation,
    onRefused: haptics.medium,
    onSubmitFailed: logFailure('Error resending confirmation'),
    onReset: () => {
      form.reset();
      onReset?.();
    },
  });

  return {
    readings,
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
      flow.forgetFigures();
      currencySheet.current?.close();
    },
  };
};

export type CryptoSend = ReturnType<typeof useCryptoSend>;
