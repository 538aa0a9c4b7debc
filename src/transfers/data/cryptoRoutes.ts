import type { Id } from '@/core/data/read';
import { path } from '@/core/http/path';

export const CryptoRoutes = {
  recipientLookup: '/v1/crypto_transfers/lookup_recipients',
  addFundsCurrencies: '/v1/trades/add_funds',
  reservations: '/v1/crypto_transfers/reservations',
  preview: '/v1/crypto_transfers/preview',
  getFees: (grossAmount: Id) => path`/v1/crypto_transfers/fees?gross_amount=${grossAmount}`,
  confirmation: (id: Id, token: string) => path`/v1/crypto_transfers/${id}/confirmation?token=${token}`,
  resendConfirmation: (id: Id) => path`/v1/crypto_transfers/${id}/resend_confirmation`,
  cancel: (id: Id) => path`/v1/crypto_transfers/${id}/cancel`,
  getWalletAddresses: (chain: string) => path`/v1/crypto_transfers/chain_wallet_addresses?chain=${chain}`,
  sendUSD: '/v1/crypto_transfers/send_usd',
  transferDetails: (id: Id) => path`/v1/crypto_transfers/${id}`,
  liveRate: (token: string) => path`/v1/currency_exchanges/convert?token=${token}`,
} as const;

/** The body of a request that reserves bitcoin for dollars. */
export const BITCOIN_RESERVATION = { token_name: 'BTC', trade_type: 'fiat', chain: 'BTC' } as const;

/** A confirmation token as its path takes it; some callers hold the token as a header's value. */
export const bareToken = (token: unknown) => String(token).replace('Bearer ', '');
