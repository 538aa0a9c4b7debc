import * as read from '@/core/data/read';

export type AgentStoreRole = 'owner' | 'manager' | 'staff';

/** An amount of a store; null where the back end says that it does not know it. */
type UncertainAmount = read.Amount | null | undefined;

const amountOrNull = (value: unknown): UncertainAmount => (value === null ? null : read.amount(value));

export interface StoreBalanceRow {
  symbol: string;
  balance?: UncertainAmount;
  /** Whether it is the store's main currency. */
  isPrimary?: boolean;
}

const readBalanceRow = read.record<StoreBalanceRow>({
  symbol: read.requiredText,
  balance: amountOrNull,
  isPrimary: read.flag,
});

interface StoreContact {
  name?: string;
  email?: string;
  phone?: string;
}

const readContact = read.record<StoreContact>({ name: read.text, email: read.text, phone: read.text });

/** The details of a store's business. */
export interface StoreProfile {
  productDescription?: string;
  businessName?: string;
  industry?: string;
  addressStreet?: string;
  addressCity?: string;
  addressState?: string;
  addressPostal?: string;
  /** The whole address on one line. */
  businessAddress?: string;
  /** The country's code by ISO 3166 alpha-2. */
  country?: string;
  primaryContactName?: string;
  primaryContactEmail?: string;
  primaryContactPhone?: string;
  /** Older stores have their contact only in this record. */
  primaryContact?: StoreContact;
  businessPhone?: string;
  websiteUrl?: string;
  mobileAppUrl?: string;
  referralCode?: string;
  howHeard?: string;
  cartSoftware: string[];
  cartSoftwareOther?: string;
  specialInstructions?: string;
  receivePartnerEmails?: boolean;
}

export interface AgentStore extends StoreProfile {
  id: string;
  name: string;
  /** "active", "inactive" once its owner has switched it off, or another state. */
  status?: string;
  /** The role of the signed-in user in the store. */
  myRole?: AgentStoreRole;
  /** The store's handle, without the "@". */
  storeUsername?: string;
  logoUrl?: string;
  /** The id of the wallet to which the store's money goes. */
  agentWalletId?: string;
  agentWalletName?: string;
  primaryCurrency?: string;
  settlementCurrencies: string[];
  /** Missing until the store's currency has been set up. */
  defaultCurrency?: string;
  balances: StoreBalanceRow[];
  totalBalance?: UncertainAmount;
  totalBalanceCurrency?: string;
  balanceUsd?: UncertainAmount;
  sales30d?: read.Amount;
  sales30dCurrency?: string;
  supportEmail?: string;
  /** The steps of the setup checklist that the store's owner has skipped. */
  onboardingSkipped: string[];
}

const role = read.oneOf('owner', 'manager', 'staff');

export const readStore = read.record<AgentStore>({
  id: read.requiredText,
  name: read.requiredText,
  status: read.text,
  myRole: role,
  storeUsername: read.text,
  logoUrl: read.text,
  agentWalletId: read.text,
  agentWalletName: read.text,
  primaryCurrency: read.text,
  settlementCurrencies: read.texts,
  defaultCurrency: read.text,
  balances: read.list(readBalanceRow),
  totalBalance: amountOrNull,
  totalBalanceCurrency: read.text,
  balanceUsd: amountOrNull,
  sales30d: read.amount,
  sales30dCurrency: read.text,
  supportEmail: read.text,
  onboardingSkipped: read.texts,
  productDescription: read.text,
  businessName: read.text,
  industry: read.text,
  addressStreet: read.text,
  addressCity: read.text,
  addressState: read.text,
  addressPostal: read.text,
  businessAddress: read.text,
  country: read.text,
  primaryContactName: read.text,
  primaryContactEmail: read.text,
  primaryContactPhone: read.text,
  primaryContact: read.part(readContact),
  businessPhone: read.text,
  websiteUrl: read.text,
  mobileAppUrl: read.text,
  referralCode: read.text,
  howHeard: read.text,
  cartSoftware: read.texts,
  cartSoftwareOther: read.text,
  specialInstructions: read.text,
  receivePartnerEmails: read.flag,
});

export interface StorePayment {
  id: string;
  /** "created", "otp_sent" (the payer has yet to confirm), "settled", "refunded", "failed", "expired", … */
  status?: string;
  /** The amount in `displayCurrency`. */
  amount?: read.Amount;
  /** Where it is missing, `payCurrency` stands in. */
  displayCurrency?: string;
  payCurrency?: string;
  /** The refunded amount in dollars. */
  refundedUsd?: read.Amount;
  payerName?: string;
  /** The payer's account; without it nothing can be refunded. */
  payerAccount?: string;
  payerUserExtId?: string;
  /** The product of the Pay Button that was used. */
  integrationProductName?: string;
  integrationDescription?: string;
  payee?: string;
  /** The payee's name as people read it. */
  payeeResolved?: string;
  /** The payer's note. */
  memo?: string;
  /** The id of the transaction on the ledger. */
  txId?: string;
  createdAt?: string;
}

export const readPayment = read.record<StorePayment>({
  id: read.requiredText,
  status: read.text,
  amount: read.amount,
  displayCurrency: read.text,
  payCurrency: read.text,
  refundedUsd: read.amount,
  payerName: read.text,
  payerAccount: read.text,
  payerUserExtId: read.text,
  integrationProductName: read.text,
  integrationDescription: read.text,
  payee: read.text,
  payeeResolved: read.text,
  memo: read.text,
  txId: read.text,
  createdAt: read.time,
});

export interface StorePaymentPage {
  /** The number of all payments that this filter lets through. */
  total: number;
  payments: StorePayment[];
}

export const readPaymentPage = read.record<StorePaymentPage>({
  total: (value) => read.number(value) ?? 0,
  payments: read.list(readPayment),
});

export interface StorePaymentRequest {
  limit: number;
  offset: number;
  status?: string;
  /** The text that is searched for. */
  q?: string;
}

export interface PaymentRefund {
  id: string;
  /** "pending" until the refund's code is confirmed, "completed", "failed", … */
  status?: string;
  /** The amount in `currency`. */
  amountPay?: read.Amount;
  amountUsd?: read.Amount;
  currency?: string;
  createdAt?: string;
  reference?: string;
  /** The reason of the refund. */
  description?: string;
  failureReason?: string;
  refundTxId?: string;
}

const readRefund = read.record<PaymentRefund>({
  id: read.requiredText,
  status: read.text,
  amountPay: read.amount,
  amountUsd: read.amount,
  currency: read.text,
  createdAt: read.time,
  reference: read.text,
  description: read.text,
  failureReason: read.text,
  refundTxId: read.text,
});

/** The refunds of a payment, and what can still be refunded. */
export interface PaymentRefundSummary {
  refunds: PaymentRefund[];
  /** The amount in `settledCurrency`. Where it is missing, the payment is refunded by its worth in dollars. */
  refundablePay?: read.Amount;
  refundedPay?: read.Amount;
  settledPay?: read.Amount;
  settledCurrency?: string;
  refundableUsd?: read.Amount;
  payCurrency?: string;
  /** A reference to propose for the next refund. */
  paymentReference?: string;
}

export const readRefundSummary = read.record<PaymentRefundSummary>({
  refunds: read.list(readRefund),
  refundablePay: read.amount,
  refundedPay: read.amount,
  settledPay: read.amount,
  settledCurrency: read.text,
  refundableUsd: read.amount,
  payCurrency: read.text,
  paymentReference: read.text,
});

/**
 * The amount of a refund, given in exactly one of three ways: in the settled currency, in dollars, or as what
 * the payer gets.
 */
export type RefundQuoteRequest = { amount: string } | { amountUsd: string } | { amountReceive: string };

export interface RefundQuote {
  /** The amount that the payer gets back. */
  theyReceive?: { amount?: read.Amount; currency?: string };
  feeUsd?: read.Amount;
  /** Whether the payer gets the same currency, so that nothing is exchanged. */
  sameCurrency?: boolean;
  amountUsd?: read.Amount;
}

export const readRefundQuote = read.record<RefundQuote>({
  theyReceive: read.part(
    read.record<{ amount?: read.Amount; currency?: string }>({ amount: read.amount, currency: read.text }),
  ),
  feeUsd: read.amount,
  sameCurrency: read.flag,
  amountUsd: read.amount,
});

export type RefundStartRequest = ({ amount: string } | { amountUsd: string }) & {
  description?: string;
  reference?: string;
};

/** The answer to the start of a refund. Its code is on the way to the store's owner. */
export interface RefundStart {
  refundId: string;
  expiresInSeconds?: number;
}

export const readRefundStart = read.record<RefundStart>({
  refundId: read.requiredText,
  expiresInSeconds: read.number,
});

export interface RefundConfirmation {
  refundId: string;
  otpCode: string;
}

/** A withdrawal from a store's balance to its owner's wallet. */
export interface StorePayout {
  id: string;
  /** "completed", "pending", "failed", … */
  status?: string;
  amount?: read.Amount;
  currency?: string;
  recipientLabel?: string;
  recipientAccount?: string;
  txId?: string;
  createdAt?: string;
}

export const readPayout = read.record<StorePayout>({
  id: read.requiredText,
  status: read.text,
  amount: read.amount,
  currency: read.text,
  recipientLabel: read.text,
  recipientAccount: read.text,
  txId: read.text,
  createdAt: read.time,
});

export interface StoreWithdrawRequest {
  /** The amount as it was typed. */
  amount: string;
  currency: string;
}

/** The answer to the start of a withdrawal. Its code is on the way to the store's owner. */
export interface StoreWithdrawStart {
  payoutId: string;
  transactionRef: string;
  expiresInSeconds?: number;
  amount?: read.Amount;
  currency?: string;
  /** The account of the owner's wallet. */
  recipientAccount?: string;
}

export const readWithdrawStart = read.record<StoreWithdrawStart>({
  payoutId: read.requiredText,
  transactionRef: read.requiredText,
  expiresInSeconds: read.number,
  amount: read.amount,
  currency: read.text,
  recipientAccount: read.text,
});

export interface StoreWithdrawConfirmation {
  payoutId: string;
  transactionRef: string;
  otpCode: string;
}

export interface AgentStoreInvoice {
  id: string;
  invoiceNumber?: string;
  /** "open", "paid", "void", … */
  status?: string;
  amount?: read.Amount;
  currency?: string;
  buyerEmail?: string;
  orderId?: string;
  /** What the customer is billed for. */
  note?: string;
  createdAt?: string;
  /** The address of the pay page; `payUrl` stands in where it is missing. */
  shortLink?: string;
  payUrl?: string;
}

export const readInvoice = read.record<AgentStoreInvoice>({
  id: read.requiredText,
  invoiceNumber: read.text,
  status: read.text,
  amount: read.amount,
  currency: read.text,
  buyerEmail: read.text,
  orderId: read.text,
  note: read.text,
  createdAt: read.time,
  shortLink: read.text,
  payUrl: read.text,
});

export interface NewInvoice {
  amount: string;
  currency: string;
  buyerEmail?: string;
  orderId?: string;
  note: string;
}

interface StorePluginAddresses {
  orderCompletionUrl?: string;
  orderPayUrl?: string;
  webhookUrl?: string;
}

/** A Pay Button, or the link to a web shop. */
export interface StoreIntegration {
  id: string;
  /** "pay_button" or "woocommerce_plugin". */
  integrationType?: string;
  /** "active", or "inactive" while it is switched off. */
  status?: string;
  /** The name of the product at the checkout. */
  description?: string;
  ctaHeading?: string;
  /** The text on the button, if the merchant has written one. */
  ctaText?: string;
  /** The price; without one the payer chooses the amount. */
  amount?: read.Amount;
  currency?: string;
  /** A note for the payer. */
  note?: string;
  returnUrl?: string;
  config?: StorePluginAddresses;
  /** The address of the button's pay page. */
  shortLink?: string;
  /** A public key, which web pages contain. */
  publishableKey?: string;
}

export const readIntegration = read.record<StoreIntegration>({
  id: read.requiredText,
  integrationType: read.text,
  status: read.text,
  description: read.text,
  ctaHeading: read.text,
  ctaText: read.text,
  amount: read.amount,
  currency: read.text,
  note: read.text,
  returnUrl: read.text,
  config: read.part(
    read.record<StorePluginAddresses>({
      orderCompletionUrl: read.text,
      orderPayUrl: read.text,
      webhookUrl: read.text,
    }),
  ),
  shortLink: read.text,
  publishableKey: read.text,
});

export interface AgentStoreMember {
  id: string;
  role?: AgentStoreRole;
  /** "active", or another state such as an open invitation. */
  status?: string;
  /** The id under which the agents back end knows the member. */
  userExtId?: string;
  invitedEmail?: string;
}

export const readMember = read.record<AgentStoreMember>({
  id: read.requiredText,
  role,
  status: read.text,
  userExtId: read.text,
  invitedEmail: read.text,
});

export interface NewMember {
  email: string;
  role: 'staff' | 'manager';
}

export type AmountsByCurrency = Record<string, read.Amount | undefined>;

const amounts = (value: unknown): AmountsByCurrency => read.byCode(read.amount)(value) ?? {};
const count = (value: unknown) => read.number(value) ?? 0;

export interface IntegrationSales {
  integrationId?: string;
  description?: string;
  count: number;
  grossByCurrency: AmountsByCurrency;
}

interface SalesMetrics {
  grossSalesByCurrency: AmountsByCurrency;
  avgSaleByCurrency: AmountsByCurrency;
  netSalesByCurrency: AmountsByCurrency;
  returnsByCurrency: AmountsByCurrency;
  noOfSales: number;
  noOfReturns: number;
}

/** The sales of a store over a range of time. */
export interface StoreSales {
  totalCount: number;
  settledCount: number;
  grossByCurrency: AmountsByCurrency;
  netByCurrency: AmountsByCurrency;
  byIntegration: IntegrationSales[];
  /** Missing in the answers of older back ends. */
  metrics?: SalesMetrics;
}

export const readSales = read.record<StoreSales>({
  totalCount: count,
  settledCount: count,
  grossByCurrency: amounts,
  netByCurrency: amounts,
  byIntegration: read.list(
    read.record<IntegrationSales>({
      integrationId: read.text,
      description: read.text,
      count,
      grossByCurrency: amounts,
    }),
  ),
  metrics: read.part(
    read.record<SalesMetrics>({
      grossSalesByCurrency: amounts,
      avgSaleByCurrency: amounts,
      netSalesByCurrency: amounts,
      returnsByCurrency: amounts,
      noOfSales: count,
      noOfReturns: count,
    }),
  ),
});

export interface SettlementCurrency {
  symbol: string;
  name?: string;
  /** The code of the currency that the token stands for. */
  currency?: string;
}

export const readSettlementCurrency = read.record<SettlementCurrency>({
  symbol: read.requiredText,
  name: read.text,
  currency: read.text,
});

export interface HandleCheck {
  available: boolean;
  /** Why the handle is not available. */
  reason?: string;
}

const isAvailable = (value: unknown): boolean => {
  const available = read.flag(value);
  if (available === undefined) throw read.noAnswer();
  return available;
};

export const readHandleCheck = read.record<HandleCheck>({ available: isAvailable, reason: read.text });

export interface RestoredStore {
  /** How many Pay Buttons were switched on again together with the store. */
  integrationsReactivated?: number;
}

export const readRestoredStore = read.record<RestoredStore>({ integrationsReactivated: read.number });
