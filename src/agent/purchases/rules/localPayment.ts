import type {
  AgentQuote,
  CheckoutRail,
  FiatCheckoutRequest,
  PendingCheckout,
} from '@/agent/core/data/records/agents';
import { orderRedirectUrl } from '@/agent/core/rules/depositOrders';
import { formatMoney } from '@/agent/core/rules/money';
import { checkoutInstructions, paymentReference, type RailKind } from '@/agent/core/rules/paymentRailRules';
import type { FundRow } from '@/agent/funding/rules/fundRows';
import { yellowCardParams } from '@/agent/funding/rules/yellowCardForm';

/** A person's choices for a payment in local currency. */
export interface LocalChoice {
  name: string;
  quote: AgentQuote;
  row: FundRow;
  rail: CheckoutRail;
  kind: RailKind;
  cardId?: string;
  bankId?: string;
}

/** Whether the choices are complete. YellowCard asks for the account and the identity itself. */
export const isReadyToPay = (
  { kind, cardId, bankId }: Pick<LocalChoice, 'kind' | 'cardId' | 'bankId'>,
  needsVerification: boolean,
): boolean => {
  if (kind === 'yellowcard') return true;
  if (needsVerification) return false;
  if (kind === 'card') return cardId !== undefined;
  return kind === 'push' || bankId !== undefined;
};

export const fiatCheckoutRequest = (choice: LocalChoice): FiatCheckoutRequest => {
  const { row, kind, cardId, bankId } = choice;
  return {
    ...yellowCardParams(choice),
    paymentMethod: 'fiat',
    fiatCurrency: row.currency,
    country: row.iso2,
    ...(kind === 'card' && cardId ? { linkedCardId: cardId } : null),
    ...(kind === 'bank_pull' && bankId ? { linkedBankAccountId: bankId } : null),
  };
};

const amountText = ({ amountLocal, currency }: PendingCheckout) => {
  if (amountLocal === undefined || amountLocal === null || amountLocal === '') return undefined;
  return `${formatMoney(amountLocal, { decimals: 2, minDecimals: 2 })} ${currency}`.trim();
};

/** How to pay a checkout that was started: the amount, the receiver, and the reference. */
export const paymentDetails = (checkout: PendingCheckout) => {
  const { order } = checkout;
  const instructions = checkout.paymentInstructions ?? order?.paymentInstructions;
  return {
    amount: amountText(checkout),
    rows: instructions ? checkoutInstructions(instructions) : [],
    reference: paymentReference(instructions),
    page: orderRedirectUrl(checkout) ?? (order && orderRedirectUrl(order)),
    supportReference: order?.externalRef || undefined,
  };
};

/** Whether the partner has the money; the agent may still be on its way. */
export const isPaid = (status: string | undefined) =>
  status === 'paid' || status === 'provisioning' || status === 'completed';
