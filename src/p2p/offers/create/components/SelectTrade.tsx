import type { StepProps } from './stepProps';
import { PaymentMethod } from './PaymentMethod';
import { TradeType } from './TradeType';

/** The first step: which side the broker takes, and how the offer is paid. */
export const SelectTrade = ({ draft, change, focusFor }: StepProps) => (
  <>
    <TradeType
      chosen={draft.tradeType}
      onChoose={(tradeType) => change((current) => ({ ...current, tradeType }))}
    />
    <PaymentMethod draft={draft} focusFor={focusFor('method')} />
  </>
);
