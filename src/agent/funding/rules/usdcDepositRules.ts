import type { AgentAsset, Amount, FeeConfig } from '@/agent/core/data/records/ledger';
import type { PaymentOrder, UsdcChain, UsdcDeposit } from '@/agent/core/data/records/payments';
import { orderOutcome } from '@/agent/core/rules/depositOrders';
import { shortTime } from '@/agent/core/rules/formats';
import { exact, floorTo } from '@/agent/core/rules/numbers';
import { IS_PRODUCTION, STELLAR_EXPLORER_URL } from '@/core/config/appConfig';
import { serverNow } from '@/core/data/serverTime';

type Fee = FeeConfig | null | undefined;

export const USDC_MIN = 1;
export const USDC_MAX = 100_000;

export const NETWORK_NAMES: Record<UsdcChain, 'Polygon' | 'Stellar'> = {
  polygon: 'Polygon',
  stellar: 'Stellar',
};

export const isUsdcAmount = (text: string): boolean => {
  const amount = Number(text);
  return text.trim() !== '' && amount >= USDC_MIN && amount <= USDC_MAX;
};

export const hasUsdcDepositFee = (fee: Fee): fee is FeeConfig => Number(fee?.rate ?? 0) > 0;

export const usdcDepositFeeLabel = ({ unit, value = 0 }: FeeConfig): string =>
  unit === 'percent' ? `${value}%` : `$${value.toFixed(2)}`;

/** The amount of USDq that a deposit of USDC brings, in whole cents. */
export const usdcReceiveFor = (amount: number, fee: Fee): number => {
  if (!Number.isFinite(amount) || amount <= 0) return 0;
  if (!hasUsdcDepositFee(fee)) return floorTo(amount, 2);
  const charged = fee.unit === 'percent' ? exact(amount).times(exact(fee.rate)) : exact(fee.value);
  return charged.gt(amount) ? 0 : floorTo(exact(amount).minus(charged), 2);
};

/** The fee of a lasting deposit address in words; none where its value is missing or 0. */
export const addressFeeLabel = (fee: Fee): string | null => {
  const { unit, value = 0 } = fee ?? {};
  if (!(value > 0)) return null;
  if (unit === 'percent') return `${value}%`;
  return unit === 'flat' ? `$${value}` : String(value);
};

export const addressMinLine = (minimum: Amount | undefined, fee: Fee): string => {
  const label = addressFeeLabel(fee);
  return [
    Number(minimum) > 0 ? `Minimum ${minimum} USDC.` : '',
    label ? `Fee ${label}, taken from what arrives.` : '',
  ]
    .filter(Boolean)
    .join(' ');
};

/** The contract or issuer by which a wallet can tell the real USDC from tokens of the same name. */
export const usdcOrigin = (chain: UsdcChain, token: UsdcDeposit['token']): string | undefined => {
  const { contractAddress, issuer } = token ?? {};
  if (chain === 'polygon') return contractAddress && `USDC contract ${contractAddress}`;
  return issuer && `USDC issued by Circle, issuer ${issuer}`;
};

interface UsdcCredit {
  network: 'Polygon' | 'Stellar';
  received: string;
  credited: string;
  hashes: string[];
}

const CHAIN_OF_PARTNER: Record<string, UsdcChain | undefined> = {
  usdc_polygon: 'polygon',
  usdc_stellar: 'stellar',
};

/** The USDC that came in and the USDq that was credited, for an order that was paid in USDC. */
export const usdcCreditRow = ({
  partnerKey = '',
  cryptoAmount = '',
  paymentInstructions = {},
}: PaymentOrder): UsdcCredit | null => {
  const chain = CHAIN_OF_PARTNER[partnerKey];
  if (!chain) return null;
  const { receivedUsdc, creditedUsdq, transactionHashes } = paymentInstructions;
  return {
    network: NETWORK_NAMES[chain],
    received: String(receivedUsdc ?? cryptoAmount),
    credited: String(creditedUsdq ?? cryptoAmount),
    hashes: chain === 'stellar' && Array.isArray(transactionHashes) ? transactionHashes.map(String) : [],
  };
};

export const stellarTxUrl = (hash: string): string => {
  const network = IS_PRODUCTION ? 'public' : 'testnet';
  return `${STELLAR_EXPLORER_URL}/explorer/${network}/tx/${encodeURIComponent(hash)}`;
};

/** The balance of each token, by the token's id. */
export type BalanceSnapshot = Map<string, number>;

export const balanceSnapshot = (assets: AgentAsset[]): BalanceSnapshot => {
  const balances: BalanceSnapshot = new Map();
  for (const { tokenId, balance } of assets) {
    balances.set(
      tokenId,
      exact(balance)
        .plus(balances.get(tokenId) ?? 0)
        .toNumber(),
    );
  }
  return balances;
};

interface Increase {
  tokenId: string;
  amount: number;
}

const SMALLEST_STEP = '0.000001';

export const depositsSince = (before: BalanceSnapshot, after: BalanceSnapshot): Increase[] =>
  [...after]
    .map(([tokenId, balance]) => ({ tokenId, amount: exact(balance).minus(before.get(tokenId) ?? 0) }))
    .filter(({ amount }) => amount.gt(SMALLEST_STEP))
    .map(({ tokenId, amount }) => ({ tokenId, amount: amount.toNumber() }))
    .sort((a, b) => b.amount - a.amount);

export const isDepositExpired = ({ expiresAt }: UsdcDeposit, now = serverNow()): boolean =>
  Date.parse(expiresAt ?? '') <= now;

/** Why a deposit is still open after the hash of its transaction was sent. */
export const confirmationNote = (status: string): string | undefined =>
  ({
    settled: undefined,
    failed: "This deposit failed. Check the hash, or contact support if you've sent the transfer.",
    pending: 'Not confirmed yet. Wait a minute and confirm again with the same hash.',
  })[orderOutcome(status)];

/** What the person has to mind when sending a deposit, beside its address. */
export const depositWarnings = (deposit: UsdcDeposit, chain: UsdcChain, now = serverNow()): string[] => {
  const { token, expiresAt } = deposit;
  const lines = [`Send USDC on ${NETWORK_NAMES[chain]} only. Other tokens or networks can't be recovered.`];
  const origin = usdcOrigin(chain, token);
  if (origin) lines.push(origin);
  const end = shortTime(expiresAt);
  if (end) lines.push(`${isDepositExpired(deposit, now) ? 'Expired' : 'Expires'} ${end}`);
  return lines;
};
