import * as read from '@/core/data/read';

type Amount = read.Amount;

/** A transfer of a legacy wallet, as it is listed and shown. */
export interface CryptoTransfer {
  id?: string;
  /**
   * The kind as the wallet sees it: "sent transfer", "received transfer", "sent withdrawal" or "convert
   * transfer".
   */
  transfer_type?: string;
  wallet_transfer_type?: string;
  /**
   * "needs_confirmation" until the sender opens the e-mailed link, "unconfirmed" once that link has expired.
   */
  external_status?: string;
  created_at?: string;
  /** The amount that the sender entered, … */
  gross_amount?: Amount;
  gross_amount_currency?: string;
  /** … the amount without fees, … */
  net_amount?: Amount;
  /** … and the amount that arrives. */
  destination_amount?: Amount;
  source_currency?: string;
  destination_currency?: string;
  exchange_rate?: Amount;
  fees?: Amount;
  fees_currency?: string;
  first_time_withdrawal_fee?: Amount;
  total_external_fees?: Amount;
  from_description?: string;
  to_description?: string;
  blockchain_address?: string;
  blockchain_tx?: { networkTxId?: string };
  note?: string;
  source_type?: string;
}

/**
 * The server's answer to a preview: the price of a send. The transfer exists from then on, and waits for its
 * confirmation.
 */
export interface CryptoTransferPreview extends CryptoTransfer {
  transfer_id?: string;
}

export interface TransferRecipient {
  /** The wallet that the money goes to. */
  id?: string;
  name?: string;
  email?: string;
  /** The text by which a request names this recipient. */
  value?: string;
}

export interface CryptoTransferRequest {
  source_wallet_id?: read.Id;
  gross_amount: string;
  selected_currency_balance: number;
  type: 'CryptoTransfers::QsCryptoWithdrawal';
  total_type: 'total_to_withdraw';
  destination_type: 'wallet' | 'blockchain';
  destination_wallet_id: '';
  recipient?: string;
  blockchain_address?: string;
  chain: string;
  source_currency: string;
  destination_currency: string;
  note: string;
  sender_ref: string;
}

const TRANSFER = {
  id: read.text,
  transfer_type: read.text,
  wallet_transfer_type: read.text,
  external_status: read.text,
  created_at: read.time,
  gross_amount: read.amount,
  gross_amount_currency: read.text,
  net_amount: read.amount,
  destination_amount: read.amount,
  source_currency: read.text,
  destination_currency: read.text,
  exchange_rate: read.amount,
  fees: read.amount,
  fees_currency: read.text,
  first_time_withdrawal_fee: read.amount,
  total_external_fees: read.amount,
  from_description: read.text,
  to_description: read.text,
  blockchain_address: read.text,
  blockchain_tx: read.part(read.record<{ networkTxId?: string }>({ networkTxId: read.text })),
  note: read.text,
  source_type: read.text,
};

export const readCryptoTransfer = read.record<CryptoTransfer>(TRANSFER);

export const readTransferPreview = read.record<CryptoTransferPreview>({
  ...TRANSFER,
  transfer_id: read.text,
});

export const readTransferRecipient = read.record<TransferRecipient>({
  id: read.text,
  name: read.text,
  email: read.text,
  value: read.text,
});
