import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { IS_PRODUCTION, STELLAR_EXPLORER_URL } from '@/core/config/appConfig';

const NETWORKS = new Map([
  ['usdc_polygon', 'Polygon'],
  ['usdc_stellar', 'Stellar'],
]);

export const usdcCreditRow = ({ partnerKey, cryptoAmount, paymentInstructions }: PaymentOrder) => {
  const network = NETWORKS.get(partnerKey ?? '');
  if (!network) return undefined;
  return {
    network,
    received: String(paymentInstructions?.receivedUsdc ?? cryptoAmount ?? ''),
    credited: String(paymentInstructions?.creditedUsdq ?? cryptoAmount ?? ''),
    hashes: network === 'Stellar' ? (paymentInstructions?.transactionHashes ?? []) : [],
  };
};

export const stellarTxUrl = (hash: string) =>
  `${STELLAR_EXPLORER_URL}/explorer/${IS_PRODUCTION ? 'public' : 'testnet'}/tx/${encodeURIComponent(hash)}`;
