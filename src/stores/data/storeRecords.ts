import type { Amount, Id } from '@/core/data/read';
import * as read from '@/core/data/read';

/**
 * Reads a record of which at least one member is there. An empty record, or a refusal that came with a 200,
 * must not be taken for "this store has nothing".
 */
const givenRecord = <Shape extends object>(readers: Parameters<typeof read.record<Shape>>[0]) => {
  const readAll = read.record<Shape>(readers);
  return (row: read.Row): Shape => {
    if (!Object.keys(readers).some((member) => member in row)) throw read.noAnswer();
    return readAll(row);
  };
};

interface StoreWallet {
  id?: Id;
  /** Amounts by currency code. */
  available_balances?: Record<string, Amount | undefined>;
}

/** A business store of legacy mode. */
export interface Store {
  id: Id;
  name?: string;
  business_name?: string;
  /** Units of the user's alternate currency for one dollar. */
  rate_alternate_currency_usd?: Amount;
  usd_wallet_balance?: Amount;
  wallet?: StoreWallet;
  store_support_email?: string;
  store_payment_email?: string;
  store_url?: string;
  /** The handle by which customers find the store. */
  store_username?: string;
  store_address?: string;
  store_logo?: string;
}

/** Nothing is no money; only what cannot be read is unknown. */
const balance = (value: unknown) => (value === null ? 0 : read.amount(value));
const balances = read.byCode(balance);

export const readStore = read.record<Store>({
  id: read.requiredId,
  name: read.text,
  business_name: read.text,
  rate_alternate_currency_usd: read.amount,
  usd_wallet_balance: balance,
  wallet: read.part(read.record<StoreWallet>({ id: read.id, available_balances: balances })),
  store_support_email: read.text,
  store_payment_email: read.text,
  store_url: read.text,
  store_username: read.text,
  store_address: read.text,
  store_logo: read.text,
});

/** What a merchant applies for a store with. */
export interface StoreApplication {
  name: string;
  store_address: string;
  phone: string;
  store_username: string;
  store_url: string;
  store_support_email: string;
  store_payment_email: string;
  enable_pay_button: false;
  receive_partner_emails: boolean;
  instructions: string;
  business_name: string;
  hear_about_us: string;
  industry: string;
  referred_by_code: string;
  data: {
    /** The names of the programs, with a comma between them. */
    shopping_cart_softwares: string;
    other_software: string;
  };
}

/** How customers pay a store. */
export interface StorePayInfo {
  store_payment_email?: string;
  store_username?: string;
  /** The store's address for USDT on Polygon. */
  usdt_eth_address?: string;
  pay_url?: string;
}

export const readStorePayInfo = givenRecord<StorePayInfo>({
  store_payment_email: read.text,
  store_username: read.text,
  usdt_eth_address: read.text,
  pay_url: read.text,
});

export type StoreReportRange = '1D' | '1W' | '1M' | '3M' | '1Y';

export interface StoreReportData {
  gross_sales?: Amount;
  net_sales?: Amount;
  avg_sale?: Amount;
  returns?: Amount;
  number_of_sales?: Amount;
  number_of_returns?: Amount;
}

export const readStoreReport = givenRecord<StoreReportData>({
  gross_sales: read.amount,
  net_sales: read.amount,
  avg_sale: read.amount,
  returns: read.amount,
  number_of_sales: read.amount,
  number_of_returns: read.amount,
});

export interface StoreBalances {
  /** Amounts by currency code. */
  available_balances?: Record<string, Amount | undefined>;
}

export const readStoreBalances = givenRecord<StoreBalances>({ available_balances: balances });

export interface StoreInvoice {
  id: Id;
  /** The merchant's own reference for the invoice. */
  order_id?: string;
  amount?: Amount;
  currency?: string;
  status?: string;
  additional_status?: string;
  buyer_email?: string;
  /** Stands in for an empty `buyer_email`. */
  customer_email?: string;
  item_description?: string;
  invoice_type?: string;
  external_id?: string;
}

export const readStoreInvoice = read.record<StoreInvoice>({
  id: read.requiredId,
  order_id: read.text,
  amount: read.amount,
  currency: read.text,
  status: read.text,
  additional_status: read.text,
  buyer_email: read.text,
  customer_email: read.text,
  item_description: read.text,
  invoice_type: read.text,
  external_id: read.text,
});

export interface NewStoreInvoice {
  /** The id of the store. */
  id: Id;
  amount: string;
  order_id: string;
  buyer_email: string;
  item_description: string;
  currency: 'USD';
  invoice_type: 'Standard';
}

export interface StoreInvoiceEdit {
  storeId: Id;
  id: Id;
  order_id: string;
  status: string;
  additional_status: string;
  buyer_email: string;
  item_description: string;
  amount: string;
}

export interface StoreRefund {
  id: Id;
  store_invoice_id?: Id;
  amount?: Amount;
  currency?: string;
  status?: string;
  additional_status?: string;
  description?: string;
}

export const readStoreRefund = read.record<StoreRefund>({
  id: read.requiredId,
  store_invoice_id: read.id,
  amount: read.amount,
  currency: read.text,
  status: read.text,
  additional_status: read.text,
  description: read.text,
});

export interface NewStoreRefund {
  store_invoice_id: Id;
  amount: string;
  description: string;
}

export type StoreUserRole = 'owner' | 'Manager' | 'Staff';

/** Somebody who works in a store. */
export interface StoreUser {
  id: Id;
  /** A `StoreUserRole`, or another role that only the server knows. */
  role?: string;
  user_name?: string;
  email?: string;
  active?: boolean;
}

export const readStoreUser = read.record<StoreUser>({
  id: read.requiredId,
  role: read.text,
  user_name: read.text,
  email: read.text,
  active: read.flag,
});

type GivenRole = Exclude<StoreUserRole, 'owner'>;

export interface NewStoreUser {
  store_id: Id;
  invite_email: string;
  role: GivenRole;
}

export interface StoreRoleChange {
  storeId: Id;
  id: Id;
  /** The new role; a role that only the server knows may be sent back unchanged. */
  role: string;
}
