import { createHash, randomUUID } from 'node:crypto';
import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type {
  PaymentOrder,
  UsdcChain,
  UsdcDeposit,
  UsdcDepositAddress,
} from '@/agent/core/data/records/payments';
import { MASTER_WALLET_ID } from '../addresses.mjs';
import { credit, mainWalletOf, record, round6, transactionId } from './ledger';
import { ordersOf } from './orders';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { feeSchedule, tokenBySymbol } from './tokens';

const LIVES_S = 30 * 60;
const LEAST = 1;
const MOST = 100_000;
const ADDRESS_FEE: FeeConfig = { unit: 'flat', value: 0.5, rate: 0 };

export const TOKENS: Record<UsdcChain, UsdcDepositAddress['token']> = {
  polygon: { contractAddress: '0x3c499c542cef5e3811e1192ce70d8cc03d5c3359' },
  stellar: { issuer: 'GA5ZSEJYB37JRC5AVCIA5MOP4RHTM335X2KGX3IHOJAPP5RE34K4KZVN' },
};

const digest = (seed: string) => createHash('sha256').update(seed).digest('hex');

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567';

/** An address in the form of each network. */
export const addressFor = (chain: UsdcChain, seed: string) => {
  if (chain === 'polygon') return `0x${digest(seed).slice(0, 40)}`;
  const bytes = Buffer.from(digest(seed) + digest(`${seed}+`), 'hex');
  return `G${[...bytes.subarray(0, 55)].map((byte) => LETTERS[byte % 32]).join('')}`;
};

const SHARED_STELLAR_ADDRESS = addressFor('stellar', 'everybody');

/** USDC that somebody has sent from an outside wallet. */
interface Transfer {
  hash: string;
  address: string;
  amount: number;
  sentAt: number;
  looks: number;
  /** The id of the deposit or purchase that the transfer has paid. */
  deposit?: string;
}

const transfers = new Map<string, Transfer>();

export const transferByHash = (hash: string) => transfers.get(hash.trim().toLowerCase());
export const hasReceived = (address: string) =>
  [...transfers.values()].some((transfer) => transfer.address === address);

interface Deposits {
  /** Whether the person has a lasting address; without one, each deposit gets a new address. */
  hasOwnAddress: boolean;
  livesMs: number;
  open: Map<string, UsdcDeposit & { chain: UsdcChain }>;
}

/**
 * The open deposits of a person, who may be made with `own_usdc_address: false` and with
 * `usdc_deposit_seconds`.
 */
const depositsOf = shareOfPerson<Deposits>((_person, given) => ({
  hasOwnAddress: given.own_usdc_address !== false,
  livesMs: Number(given.usdc_deposit_seconds ?? LIVES_S) * 1000,
  open: new Map(),
}));

export const ownAddressOf = (person: Person, chain: UsdcChain): UsdcDepositAddress | undefined => {
  if (!depositsOf(person).hasOwnAddress) return undefined;
  const shared = { minAmount: String(LEAST), fee: ADDRESS_FEE, token: TOKENS[chain] };
  return chain === 'polygon'
    ? { address: addressFor(chain, person.email), ...shared }
    : { address: SHARED_STELLAR_ADDRESS, memo: String(8_000_000 + person.id), ...shared };
};

/** The USDq for an amount of USDC. */
const creditFor = (amount: number, fee: FeeConfig) => {
  const charged = fee.unit === 'percent' ? amount * (fee.rate ?? 0) : (fee.value ?? 0);
  return Math.floor(round6(Math.max(0, amount - charged) * 100)) / 100;
};

/** The order that tells of a settled deposit. */
export const settledOrder = (
  chain: UsdcChain,
  amount: number,
  fee: FeeConfig,
  hashes: string[],
): Omit<PaymentOrder, 'createdAt'> => ({
  id: randomUUID(),
  direction: 'on_ramp',
  status: 'settled',
  partnerKey: `usdc_${chain}`,
  cryptoToken: 'USDC',
  cryptoAmount: String(amount),
  cryptoChain: chain,
  paymentInstructions: {
    receivedUsdc: String(amount),
    creditedUsdq: String(creditFor(amount, fee)),
    transactionHashes: hashes,
  },
});

/** Credits USDC that has come in: as USDq in the balance, less the fee, and as an order in the history. */
const settle = (person: Person, chain: UsdcChain, amount: number, fee: FeeConfig, hash: string) => {
  const wallet = mainWalletOf(person);
  if (!wallet) return;
  const credited = creditFor(amount, fee);
  const { tokenId } = tokenBySymbol('USDq')!;
  credit(wallet, tokenId, credited);
  record(person, {
    transactionId: transactionId(wallet.address),
    type: 'transfer',
    category: 'Deposit',
    direction: 'incoming',
    amount: String(credited),
    tokenId,
    status: 'completed',
    memo: `USDC on ${chain}`,
    fromAccountId: MASTER_WALLET_ID,
    toAccountId: wallet.address,
  });
  ordersOf(person).list.unshift({
    ...settledOrder(chain, amount, fee, [hash]),
    createdAt: new Date().toISOString(),
  });
};

/** The hash of a new transaction, in the form of each network. */
const newHash = (address: string) => {
  if (address.startsWith('0.0.')) return transactionId('0.0.4711');
  return (address.startsWith('0x') ? '0x' : '') + digest(randomUUID());
};

/**
 * Sends USDC as an outside wallet would, and answers the hash. Without the memo nobody could tell whose money
 * it is.
 */
export const sendUsdc = (address: string, sum: string, memo?: string): string => {
  const amount = Number(sum);
  const chain = address.startsWith('0x') ? 'polygon' : 'stellar';
  const hash = newHash(address);
  transfers.set(hash.toLowerCase(), { hash, address, amount, sentAt: Date.now(), looks: 0 });
  const owner = allPeople().find((person) => {
    const own = ownAddressOf(person, chain);
    return own?.address === address && (own.memo ?? '') === (memo ?? '');
  });
  if (owner && amount >= LEAST) settle(owner, chain, amount, ADDRESS_FEE, hash);
  return hash;
};

export const openDeposit = (person: Person, chain: UsdcChain, sum: string): UsdcDeposit | undefined => {
  const amount = Number(sum);
  if (!(amount >= LEAST && amount <= MOST)) return undefined;
  const { open, livesMs } = depositsOf(person);
  const id = randomUUID();
  const deposit = {
    id,
    chain,
    // The last decimals are different for each deposit, so that a transfer can be told from others.
    usdcAmount: (amount + (100 + open.size) / 1e6).toFixed(6),
    depositAddress: addressFor(chain, id),
    expiresAt: new Date(Date.now() + livesMs).toISOString(),
    status: 'awaiting_payment',
    token: TOKENS[chain],
  };
  open.set(id, deposit);
  return deposit;
};

type Confirmation = { deposit: UsdcDeposit } | { status: 404 | 409 | 410 | 422; message: string };

/** Checks whether a transaction pays a deposit. The same hash may be sent again, but pays only once. */
export const confirmDeposit = (person: Person, id: string, hash: string): Confirmation => {
  const deposit = depositsOf(person).open.get(id);
  if (!deposit) return { status: 404, message: 'Unknown deposit' };
  const transfer = transferByHash(hash);
  if (deposit.status === 'settled' && transfer?.deposit === id) return { deposit };
  // What was sent in time can be confirmed later.
  if (Date.parse(deposit.expiresAt!) <= (transfer?.sentAt ?? Date.now()))
    return { status: 410, message: 'This deposit has expired' };
  if (!transfer) return { status: 422, message: "We couldn't find this transaction" };
  if (transfer.deposit && transfer.deposit !== id) {
    return { status: 409, message: 'This transaction has paid another deposit' };
  }
  if (transfer.address !== deposit.depositAddress || transfer.amount !== Number(deposit.usdcAmount)) {
    return { status: 422, message: "This transaction doesn't match the deposit" };
  }
  transfer.looks += 1;
  // On Polygon a transaction counts only at the second look.
  if (deposit.chain === 'polygon' && transfer.looks === 1) {
    deposit.status = 'confirming';
    return { deposit };
  }
  transfer.deposit = id;
  deposit.status = 'settled';
  settle(person, deposit.chain, transfer.amount, feeSchedule.fees!.usdc_deposit_fee!, transfer.hash);
  return { deposit };
};
