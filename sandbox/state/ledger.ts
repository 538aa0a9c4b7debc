import { randomUUID } from 'node:crypto';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import type { AgentTransaction } from '@/agent/core/data/records/history';
import type { HederaWallet } from '@/agent/core/data/records/ledger';
import type { ApprovalRequest } from '@/agent/profile/data/approvals';
import { allPeople } from './people';
import { shareOfPerson, type Given, type Person } from './person';
import { daysAgo } from './times';
import { CHAIN_ID, tokenBySymbol, TRANSFER_RATE } from './tokens';

type AgentFacts = Omit<GenesisWallet, 'id' | 'vanityName'>;

export interface LedgerWallet extends HederaWallet {
  owner: Person;
  /** The name of the agent that the wallet belongs to, if there is one, … */
  agentName?: string;
  /** … and other fields of this agent. */
  agent?: AgentFacts;
  balances: Map<string, number>;
}

interface Ledger {
  wallets: LedgerWallet[];
  /** The movements of all wallets, newest first. */
  movements: AgentTransaction[];
  lockedInEscrow: number;
  /** The balance of the network's own coin, which pays its fees. */
  hbar: number;
}

const START_HOLDINGS = { USDq: 250, USDC: 75.5, KESq: 12_400 };

let lastAccount = 700_000;

/** Ledger amounts have six decimals. */
export const round6 = (amount: number) => Math.round(amount * 1e6) / 1e6;

export const balancesOf = (holdings: Record<string, number>) =>
  new Map(
    Object.entries(holdings).flatMap(([symbol, amount]) => {
      const token = tokenBySymbol(symbol);
      return token ? [[token.tokenId, amount] as const] : [];
    }),
  );

export const openWallet = (
  owner: Person,
  fields: Partial<Pick<LedgerWallet, 'walletType' | 'agentName' | 'agent' | 'balances'>> = {},
): LedgerWallet => ({
  owner,
  walletId: randomUUID(),
  address: `0.0.${++lastAccount}`,
  chainId: CHAIN_ID,
  walletType: 'user_wallet',
  balances: new Map(),
  ...fields,
});

export const transactionId = (address: string) => {
  const now = Date.now();
  return `${address}@${Math.floor(now / 1000)}.${String(now % 1000).padStart(9, '0')}`;
};

type Story = Pick<
  AgentTransaction,
  'category' | 'direction' | 'amount' | 'tokenId' | 'memo' | 'sender' | 'receiver'
>;

const STORIES: Story[] = [
  { category: 'Deposit', direction: 'incoming', amount: '120', memo: 'Card deposit' },
  {
    category: 'Transfer',
    direction: 'outgoing',
    amount: '18.5',
    memo: 'Internal Transfer - Lunch',
    receiver: { fullName: 'Lena Fischer' },
  },
  {
    category: 'Transfer',
    direction: 'incoming',
    amount: '42',
    memo: 'Internal Transfer - Tickets',
    sender: { fullName: 'Tom Becker' },
  },
  { category: 'Settlement', direction: 'incoming', amount: '9.75', memo: 'Shared bill' },
  { category: 'Withdrawal', direction: 'outgoing', amount: '60', memo: 'To bank account' },
];

const pastMovement = (wallet: LedgerWallet, story: Story, time: string): AgentTransaction => ({
  tokenId: tokenBySymbol('USDq')!.tokenId,
  ...story,
  id: randomUUID(),
  transactionId: `${wallet.address}@${Math.floor(Date.parse(time) / 1000)}.000000001`,
  type: story.category === 'Settlement' ? 'settlement' : 'transfer',
  status: 'completed',
  fromAccountId: story.direction === 'incoming' ? '0.0.900' : wallet.address,
  toAccountId: story.direction === 'incoming' ? wallet.address : '0.0.900',
  createdAt: time,
  updatedAt: time,
});

/** What an agent has paid after its owner approved the request. */
const agentPayment = (wallet: LedgerWallet, request: Partial<ApprovalRequest>) => {
  const { amount, tokenSymbol = 'USDq', reason: memo, createdAt = daysAgo(0) } = request;
  const tokenId = tokenBySymbol(tokenSymbol)?.tokenId;
  return pastMovement(
    wallet,
    { category: 'Withdrawal', direction: 'outgoing', amount, tokenId, memo },
    createdAt,
  );
};

/**
 * The earlier movements of a person's wallet, newest first: the same few stories again and again, some hours
 * apart, and the payments of agents.
 */
const pastMovements = (wallet: LedgerWallet, { movements = 8, approvals = [] }: Given) =>
  [
    ...Array.from({ length: Number(movements) }, (_, place) =>
      pastMovement(wallet, STORIES[place % STORIES.length]!, daysAgo(0.8 * (place + 1))),
    ),
    ...(approvals as Partial<ApprovalRequest>[])
      .filter(({ status }) => status === 'executed')
      .map((request) => agentPayment(wallet, request)),
  ].sort((one, other) => other.createdAt!.localeCompare(one.createdAt!));

/** An agent that a person is made with: its name, or a record with more fields. */
export type GivenAgent = string | (AgentFacts & { name: string; holdings?: Record<string, number> });

export const openAgent = (person: Person, given: GivenAgent) => {
  const { name, holdings = { USDq: 20 }, ...facts } = typeof given === 'string' ? { name: given } : given;
  return openWallet(person, {
    agentName: `Agent-${name}`,
    agent: { status: 'claimed', type: 'custom', bountyAmountUsdc: 5, ...facts },
    balances: balancesOf(holdings),
  });
};

const openLedger = (person: Person, given: Given): Ledger => {
  const holdings = (given.holdings as Record<string, number> | undefined) ?? START_HOLDINGS;
  const main = openWallet(person, { balances: balancesOf(holdings) });
  const agents = ((given.agents as GivenAgent[] | undefined) ?? []).map((agent) => openAgent(person, agent));
  return {
    wallets: given.wallet === false ? [] : [main, ...agents],
    movements: pastMovements(main, given),
    lockedInEscrow: Number(given.locked ?? 0),
    hbar: Number(given.hbar ?? 5),
  };
};

/**
 * The wallets and movements of a person. `holdings` (by symbol), `movements` (their number), `agents` (their
 * names, or records), `locked` and `hbar` may set the start.
 */
export const ledgerOf = shareOfPerson<Ledger>(openLedger);

export const mainWalletOf = (person: Person) =>
  ledgerOf(person).wallets.find(({ walletType, agentName }) => walletType === 'user_wallet' && !agentName);

const findWallet = (test: (wallet: LedgerWallet) => boolean) =>
  allPeople()
    .flatMap((person) => ledgerOf(person).wallets)
    .find(test);

export const walletById = (id: string) => findWallet(({ walletId }) => walletId === id);
export const walletByAddress = (address: string) => findWallet((wallet) => wallet.address === address);

export const balanceOf = (wallet: LedgerWallet, tokenId: string) => wallet.balances.get(tokenId) ?? 0;

/** What a wallet can spend of a token; escrow holds dollars back. */
export const spendable = (wallet: LedgerWallet, tokenId: string) => {
  const isHeldBack = tokenId === tokenBySymbol('USDq')?.tokenId && wallet === mainWalletOf(wallet.owner);
  return balanceOf(wallet, tokenId) - (isHeldBack ? ledgerOf(wallet.owner).lockedInEscrow : 0);
};

export const credit = (wallet: LedgerWallet, tokenId: string, amount: number) =>
  wallet.balances.set(tokenId, round6(balanceOf(wallet, tokenId) + amount));

export const record = (person: Person, movement: Omit<AgentTransaction, 'id' | 'createdAt'>) => {
  const now = new Date().toISOString();
  ledgerOf(person).movements.unshift({ id: randomUUID(), createdAt: now, updatedAt: now, ...movement });
};

/** Divides the total that leaves a wallet into the amount that arrives and the fee. */
export const shareOut = (total: number) => {
  const amount = round6(total / (1 + TRANSFER_RATE));
  return { amount, fee: round6(total - amount) };
};

interface Transfer {
  from: LedgerWallet;
  to: LedgerWallet;
  tokenId: string;
  /** The amount that arrives. */
  amount: number;
  fee: number;
  memo: string;
}

const nameOf = ({ agentName, owner }: LedgerWallet) => ({
  fullName: agentName ?? `${owner.firstName} ${owner.lastName}`,
});

/** Moves an amount from one wallet to another and takes the fee. Both owners see the movement. */
export const transfer = ({ from, to, tokenId, amount, fee, memo }: Transfer): string => {
  credit(from, tokenId, -(amount + fee));
  credit(to, tokenId, amount);
  const id = transactionId(from.address);
  const shared = {
    transactionId: id,
    type: 'transfer',
    category: 'Transfer',
    tokenId,
    status: 'completed',
    memo,
    fromAccountId: from.address,
    toAccountId: to.address,
    sender: nameOf(from),
    receiver: nameOf(to),
  };
  record(to.owner, { ...shared, direction: 'incoming', amount: String(round6(amount)) });
  record(from.owner, {
    ...shared,
    direction: 'outgoing',
    amount: String(round6(amount + fee)),
    fee: String(round6(fee)),
  });
  return id;
};
