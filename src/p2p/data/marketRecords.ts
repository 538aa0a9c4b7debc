import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';
import { inner } from './readers';

type Amount = read.Amount;

export interface P2PPaymentMethod {
  id: Id;
  name: string;
  /** The name by which the method is known; no two methods share it. */
  slug: string;
  /** "bank-transfers" are paid to a bank account, "online-transfers" to an online wallet. */
  paymentMethodGroup: { slug?: string };
}

/** Rates are units of the currency for one USD. */
export interface P2PRates {
  rateToUsd?: Amount;
  buyRate?: Amount;
  sellRate?: Amount;
}

export interface P2PCurrency extends P2PRates {
  name: string;
  code: string;
  externalRates: { overrideRate?: Amount }[];
}

export interface P2PCountry {
  name: string;
  /** The country's code of two letters. */
  code: string;
}

/** The banks of one country, by name. */
export interface P2PCountryBanks {
  banks: string[];
}

export interface P2PTag {
  name: string;
  slug: string;
}

export const RATES = { rateToUsd: read.amount, buyRate: read.amount, sellRate: read.amount };

export const readPaymentMethod = read.record<P2PPaymentMethod>({
  id: read.requiredId,
  name: read.requiredText,
  slug: read.requiredText,
  paymentMethodGroup: inner(read.record<{ slug?: string }>({ slug: read.text })),
});

export const readCurrency = read.record<P2PCurrency>({
  ...RATES,
  name: read.requiredText,
  code: read.requiredText,
  externalRates: read.list(read.record<{ overrideRate?: Amount }>({ overrideRate: read.amount })),
});

export const readCountry = read.record<P2PCountry>({ name: read.requiredText, code: read.requiredText });

export const readCountryBanks = read.record<P2PCountryBanks>({ banks: read.texts });

export const readTag = read.record<P2PTag>({ name: read.requiredText, slug: read.requiredText });
