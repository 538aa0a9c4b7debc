/*
 * Lays out a crypto send as currency, amount, slider, the caller's destination fields and the
 * costs, all inside `SendPage`. It holds no state: values, locks and handlers come from `send`,
 * where `form` carries what was entered and `flow` what the preview answered. The currency sheet
 * is opened here through a ref that `send` owns, and it sits next to whatever sheets the caller
 * adds.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { FixedBottomSheet } from '@/ui/FixedBottomSheet';
import type { CryptoSend } from '../../hooks/useCryptoSend';
import { getCurrencySubstring } from '../../rules/currencyLabel';
import { AmountInput } from './AmountInput';
import { CurrencyBottomSheet } from './CurrencyBottomSheet';
import { CurrencySelector } from './CurrencySelector';
import { FeeSummary } from './FeeSummary';
import { PercentageSlider } from './PercentageSlider';
import { SendPage } from './SendPage';

interface CryptoSendPageProps {
  send: CryptoSend;
  title?: string;
  lead: string;
  sheets?: ReactNode;
}

/** The form of a crypto send. Its children ask for the destination, between the amount and the price. */
export const CryptoSendPage = ({
  send,
  title = 'Send Crypto',
  lead,
  sheets,
  children,
}: PropsWithChildren<CryptoSendPageProps>) => {
  const { readings, form, flow, actions, labels, currency, currencySheet, isLocked, chooseCurrency } = send;
  // An empty code makes the selector read "Select Currency". With code BTC and a known balance of
  // 12.5 it reads "BTC (12.50)", and with an unknown balance "BTC (—)".
  const code = getCurrencySubstring(currency);
  // A preview needs both an amount and a known balance, and the slider also waits for the balance,
  // since a share of an unknown sum means nothing. Once the send is previewed, the amount's error
  // is no longer passed on.
  return (
    <SendPage
      title={title}
      readings={readings}
      lead={lead}
      isReady={Boolean(form.amount) && form.isBalanceKnown}
      isPreviewed={flow.preview}
      actions={actions}
      sheets={
        <>
          <FixedBottomSheet ref={currencySheet} height={300}>
            <CurrencyBottomSheet data={labels} chosen={currency} onSelect={chooseCurrency} />
          </FixedBottomSheet>
          {sheets}
        </>
      }
    >
      <CurrencySelector
        value={
          code ? `${code} (${form.isBalanceKnown ? form.maxAmount.toFixed(2) : '—'})` : 'Select Currency'
        }
        disabled={isLocked}
        onPress={() => currencySheet.current?.open()}
      />
      <AmountInput
        value={form.amount}
        error={flow.preview ? undefined : form.error}
        focusFor={actions.focusFor('amount')}
        currency={code}
        disabled={isLocked}
        onChange={form.handleAmountChange}
      />
      <PercentageSlider
        value={form.sliderValue}
        disabled={isLocked || !form.isBalanceKnown}
        onChange={form.handleSliderChange}
      />
      {children}
      <FeeSummary
        currency={currency}
        amount={form.amount}
        fee={flow.fee}
        oneTimeFee={flow.oneTimeFee}
        netAmount={flow.netAmount}
      />
    </SendPage>
  );
};
