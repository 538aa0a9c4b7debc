import * as read from '@/core/data/read';
import type { Amount } from './ledger';

interface Party {
  fullName?: string;
}

interface SwapDetails {
  fromTokenId?: string;
  fromAmount?: Amount;
  toTokenId?: string;
  toAmount?: Amount;
}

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
  /** Set where the amount is not in the token. */
  amountUnit?: string;
  fee?: Amount;
  status?: string;
  memo?: string;
  /** A text such as "1 0.0.11 = 1.5 0.0.22", which names both tokens by their ids. */
  exchangeRate?: string;
  fromAccountId?: string;
  toAccountId?: string;
  sender?: Party;
  receiver?: Party;
  referenceCode?: string;
  isSettlement?: boolean;
  metadata?: { swapDetails?: SwapDetails };
  createdAt?: string;
  updatedAt?: string;
  isPaymentOrder?: boolean;
  partnerKey?: string;
  fiatAmount?: Amount;
  fiatCurrency?: string;
}

const party = read.part(read.record<Party>({ fullName: read.text }));

const swapDetails = read.part(
  read.record<SwapDetails>({
    fromTokenId: read.text,
    fromAmount: read.amount,
    toTokenId: read.text,
    toAmount: read.amount,
  }),
);

export const readTransaction = read.record<AgentTransaction>({
  id: read.requiredText,
  transactionId: read.text,
  type: read.text,
  transactionType: read.text,
  category: read.text,
  direction: read.text,
  tokenId: read.text,
  amount: read.amount,
  amountUnit: read.text,
  fee: read.amount,
  status: read.text,
  memo: read.text,
  exchangeRate: read.text,
  fromAccountId: read.text,
  toAccountId: read.text,
  sender: party,
  receiver: party,
  referenceCode: read.text,
  isSettlement: read.flag,
  metadata: read.part(read.record<{ swapDetails?: SwapDetails }>({ swapDetails })),
  createdAt: read.time,
  updatedAt: read.time,
  isPaymentOrder: read.flag,
  partnerKey: read.text,
  fiatAmount: read.amount,
  fiatCurrency: read.text,
});
