import * as read from '@/core/data/read';

/** The details of an outside wallet that are saved; chain and coin are named by their codes. */
export interface WalletDetails {
  coin: string;
  chain: string;
  wallet_label: string;
  address: string;
  /** Memo or destination tag; empty when the address needs none. */
  tag: string;
}

/** An outside wallet that the user has saved. */
export interface ContactWalletAddress extends Partial<WalletDetails> {
  id: string;
  address: string;
}

export const readContactWalletAddress = read.record<ContactWalletAddress>({
  id: read.requiredText,
  wallet_label: read.text,
  address: read.requiredText,
  chain: read.text,
  coin: read.text,
  tag: read.text,
});

/** The outside page that buys crypto and pays it out to a bank. */
export interface WithdrawalLink {
  url?: string;
}

export const readWithdrawalLink = read.record<WithdrawalLink>({ url: read.text });
