import * as read from '@/core/data/read';

/** An outside wallet that the user has saved. */
export interface ContactWalletAddress {
  id: string;
  wallet_label?: string;
  address: string;
  chain?: string;
  coin?: string;
  /** Memo or destination tag. */
  tag?: string;
}

export const readContactWalletAddress = read.record<ContactWalletAddress>({
  id: read.requiredText,
  wallet_label: read.text,
  address: read.requiredText,
  chain: read.text,
  coin: read.text,
  tag: read.text,
});
