import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';

type Amount = read.Amount;
type Text = string | undefined;

/** A card that was issued. */
export interface CardDetail {
  id: Id;
  /** "active" when it can be used. */
  status?: Text;
  /** The whole number of a physical card, the last four digits of a virtual one. */
  card_number?: Text;
  exp_month?: Text;
  exp_year?: Text;
  /** The balance of a physical card; the issuer tells that of a virtual one. */
  balance?: Amount;
}

/** The issuer's account behind a virtual card. */
export interface CardAccount {
  status?: Text;
  /** The address of the issuer's identity check. It opens an account, so it is in no log. */
  completion_link?: Text;
}

/** An application for a card. Its `id` is not that of the card that comes of it. */
export interface CardRequest {
  id: Id;
  created_at?: Text;
  status?: Text;
  card_type?: Text;
  name_on_card?: Text;
  address?: Text;
  city?: Text;
  state?: Text;
  postal_code?: Text;
  country?: Text;
  /** Whether the card can be activated; only a plain `true` says so. */
  can_activate_card?: boolean;
  card_detail?: CardDetail;
  card_account?: CardAccount;
}

export interface CardLoad {
  id: Id;
  amount?: Amount;
  fees?: Amount;
  /** "successful" once the load is done. */
  status?: Text;
  created_at?: Text;
}

export interface CardLoadPreview {
  fee?: Amount;
  total_amount?: Amount;
}

/** The body of the request for a load, and for its preview. */
export interface CardLoadRequest {
  amount: number;
}

export interface CardTransaction {
  /** A date in one of several forms, as it was sent: without an offset it is local. */
  executed_at?: Text;
  trn_ref_number?: Text;
  description?: Text;
  status?: Text;
  cr_amount?: Amount;
  dr_amount?: Amount;
}

export interface CardCouponRequest {
  coupon_code: string;
  card_type: string;
}

export interface CardCoupon {
  discounted_fee?: Amount;
  card_type?: Text;
  /** The code as the server spells it. */
  coupon_code?: Text;
}

export interface CardApplicationReceipt {
  application_id?: Id;
}

interface Encrypted {
  /** The cipher text and its tag in Base64. */
  data: string;
  iv: string;
}

/** Number and security code of a virtual card, to be opened on this device. */
export interface EncryptedCardDetails {
  encryptedPan: Encrypted;
  encryptedCvc: Encrypted;
}

export const readCardDetail = read.record<CardDetail>({
  id: read.requiredId,
  status: read.text,
  card_number: read.text,
  exp_month: read.text,
  exp_year: read.text,
  balance: read.amount,
});

export const readCardAccount = read.record<CardAccount>({
  status: read.text,
  completion_link: read.text,
});

export const readCardRequest = read.record<CardRequest>({
  id: read.requiredId,
  created_at: read.time,
  status: read.text,
  card_type: read.text,
  name_on_card: read.text,
  address: read.text,
  city: read.text,
  state: read.text,
  postal_code: read.text,
  country: read.text,
  can_activate_card: (value) => value === true,
  card_detail: read.part(readCardDetail),
  card_account: read.part(readCardAccount),
});

export const readCardLoad = read.record<CardLoad>({
  id: read.requiredId,
  amount: read.amount,
  fees: read.amount,
  status: read.text,
  created_at: read.time,
});

export const readCardLoadPreview = read.record<CardLoadPreview>({
  fee: read.amount,
  total_amount: read.amount,
});

export const readCardTransaction = read.record<CardTransaction>({
  executed_at: read.text,
  trn_ref_number: read.text,
  description: read.text,
  status: read.text,
  cr_amount: read.amount,
  dr_amount: read.amount,
});

export const readCardCoupon = read.record<CardCoupon>({
  discounted_fee: read.amount,
  card_type: read.text,
  coupon_code: read.text,
});

export const readApplicationReceipt = read.record<CardApplicationReceipt>({ application_id: read.id });

const readEncrypted = (value: unknown): Encrypted =>
  read.isRow(value)
    ? { data: read.requiredText(value.data), iv: read.requiredText(value.iv) }
    : { data: '', iv: '' };

export const readEncryptedDetails = read.record<EncryptedCardDetails>({
  encryptedPan: readEncrypted,
  encryptedCvc: readEncrypted,
});
