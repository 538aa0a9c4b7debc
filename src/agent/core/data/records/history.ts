import type { Amount } from './ledger';

/** A row of the activity history: a movement on the ledger, or a partner's order in the same shape. */
export interface AgentTransaction {
  id: string;
  transactionId?: string;
  type?: string;
  transactionType?: string;
  category?: string;
  direction?: string;
  tokenId?: string;
  amount?: Amount;
  fee?: Amount;
  status?: string;
  memo?: string;
  /** "1", a token id, "=", a rate and a second token id. */
  exchangeRate?: string;
  fromAccountId?: string;
  toAccountId?: string;
  sender?: { fullName?: string };
  receiver?: { fullName?: string };
  referenceCode?: string;
  isSettlement?: boolean;
  metadata?: {
    swapDetails?: { fromTokenId?: string; fromAmount?: Amount; toTokenId?: string; toAmount?: Amount };
  };
  createdAt?: string;
  updatedAt?: string;
  isPaymentOrder?: boolean;
  partnerKey?: string;
  fiatAmount?: Amount;
  fiatCurrency?: string;
}
