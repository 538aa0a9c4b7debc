import type { BadgeTone } from '@/agent/core/components/StatusBadge';
import type { AgentPurchase, ClaimableAgentWallet, GenesisWallet } from '@/agent/core/data/records/agents';
import type { WalletBalances } from '@/agent/core/data/records/ledger';
import { formatMoney, formatToldUsd } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import { AGENTS_CHAIN_ID, HEDERA_EXPLORER_URL } from '@/core/config/appConfig';
import { formatTime } from '@/core/data/serverTime';
import { failureBody, messageText } from '@/core/errors/errorPipeline';
import { messageOf, statusOf } from '@/core/errors/failureFacts';

export type AgentType = 'premium' | 'raffle' | 'custom';

export const AGENT_TYPE_LABEL: Record<AgentType, string> = {
  premium: 'Premium',
  raffle: 'Raffle',
  custom: 'Custom',
};

interface AgentStatusInfo {
  label: string;
  tone: BadgeTone;
  hint?: string;
  /** Whether the agent cannot be used yet. */
  pending: boolean;
}

const ACTIVE: AgentStatusInfo = {
  label: 'Active',
  tone: 'success',
  hint: 'Ready to use with MCP.',
  pending: false,
};
const UNDER_REVIEW: AgentStatusInfo = {
  label: 'Under review',
  tone: 'warning',
  hint: "We're verifying your bounty. Usually done within 24 hours.",
  pending: true,
};
const BOUNTY_PENDING: AgentStatusInfo = {
  label: 'Bounty pending',
  tone: 'info',
  hint: 'Approved. Your USDq bounty is being sent on-chain.',
  pending: true,
};

const STATUSES = new Map<string | undefined, AgentStatusInfo>([
  ['claimed', ACTIVE],
  ['completed', ACTIVE],
  ['active', ACTIVE],
  [
    'reserved',
    {
      label: 'Reserved',
      tone: 'warning',
      hint: "We're provisioning the wallet. It activates shortly.",
      pending: true,
    },
  ],
  ['pending', UNDER_REVIEW],
  ['pending_review', UNDER_REVIEW],
  ['pending_airdrop', BOUNTY_PENDING],
  ['prefund_eligible', BOUNTY_PENDING],
]);

export const agentStatus = (status?: string): AgentStatusInfo =>
  STATUSES.get(status) ?? { label: status || '—', tone: 'neutral', pending: false };

export type AgentDetailState = 'claimed' | 'reserved' | 'pending_admin' | 'unavailable';

/** Which page an agent has: that of its wallet, or one that tells what it waits for. */
export const agentDetailState = (status?: string): AgentDetailState => {
  const known = STATUSES.get(status);
  if (!known) return 'unavailable';
  if (!known.pending) return 'claimed';
  return status === 'reserved' ? 'reserved' : 'pending_admin';
};

export const pendingAdminTitle = (status?: string): string => {
  if (status === 'pending_airdrop') return 'Bounty pending review';
  return status === 'prefund_eligible' ? 'Card prefund pending' : 'Claim under review';
};

export const agentType = ({ type, isPremium }: GenesisWallet): AgentType => {
  if (type === 'premium' || type === 'raffle' || type === 'custom') return type;
  return isPremium ? 'premium' : 'custom';
};

export const agentBounty = ({ bountyAmountUsdc }: GenesisWallet): number | undefined => {
  const bounty = toAmount(bountyAmountUsdc);
  return bounty > 0 ? bounty : undefined;
};

/** The account on the ledger that holds an agent's money. */
export const agentAccountId = ({ hederaAccountId, address }: GenesisWallet): string | undefined =>
  hederaAccountId || address || undefined;

/** The agents with the newest claim first; those without a date come last, in their order. */
export const sortAgents = (agents: GenesisWallet[]): GenesisWallet[] => {
  const timeOf = ({ claimedAt }: GenesisWallet) => Date.parse(claimedAt ?? '') || -Infinity;
  const times = new Map(agents.map((agent) => [agent, timeOf(agent)]));
  return [...agents].sort((a, b) => {
    const [timeA, timeB] = [times.get(a)!, times.get(b)!];
    return timeA === timeB ? 0 : timeB - timeA;
  });
};

export const matchesAgent = ({ vanityName }: GenesisWallet, search: string): boolean =>
  vanityName.toLowerCase().includes(search.trim().toLowerCase());

export const formatAgentDate = (time?: string): string | undefined =>
  formatTime(time, 'D MMM YYYY') || undefined;

export const hashscanAccountUrl = (accountId: string): string => {
  const network = AGENTS_CHAIN_ID === 295 ? 'mainnet' : 'testnet';
  return `${HEDERA_EXPLORER_URL}/${network}/account/${encodeURIComponent(accountId)}`;
};

const LONGEST_EVM = 12;

export const shortEvm = (address: string): string =>
  address.length > LONGEST_EVM ? `${address.slice(0, 6)}…${address.slice(-4)}` : address;

/** The id under which a wallet that was given to the user is claimed. */
export const claimableId = ({ walletId, id }: ClaimableAgentWallet): string | undefined =>
  (walletId ?? id) || undefined;

export const claimableAddress = ({
  hederaAccountId,
  accountId,
  address,
}: ClaimableAgentWallet): string | undefined => hederaAccountId || accountId || address || undefined;

interface CheckoutStatusInfo {
  label: string;
  tone: BadgeTone;
  /** Whether the checkout can take the purchase up again. */
  resumable: boolean;
}

const CHECKOUT_STATUSES = new Map<string | undefined, CheckoutStatusInfo>([
  ['completed', { label: 'Completed', tone: 'success', resumable: false }],
  ['provisioning', { label: 'Provisioning', tone: 'info', resumable: true }],
  ['paid', { label: 'Paid', tone: 'info', resumable: true }],
  ['pending', { label: 'Awaiting payment', tone: 'warning', resumable: true }],
  ['failed', { label: 'Failed', tone: 'danger', resumable: false }],
]);

export const checkoutStatus = (status?: string): CheckoutStatusInfo =>
  CHECKOUT_STATUSES.get(status) ?? { label: status || '—', tone: 'neutral', resumable: false };

/** A purchase on one line: its kind, price and date. */
export const checkoutLine = ({ type, priceUsd, createdAt }: AgentPurchase): string => {
  const date = formatAgentDate(createdAt);
  return [
    type ? type.charAt(0).toUpperCase() + type.slice(1) : 'Agent',
    formatToldUsd(priceUsd),
    ...(date ? [`Bought ${date}`] : []),
  ].join(' · ');
};

export interface AgentBalanceRow {
  symbol: string;
  amount: number;
}

/** The tokens in a wallet, dollars first. A token that the catalog does not know is named by its number. */
export const agentBalanceRows = (
  balances: WalletBalances | undefined,
  knownSymbol: (tokenId: string) => string | undefined,
): AgentBalanceRow[] =>
  (balances?.tokens ?? [])
    .map(({ tokenId, balance }) => ({
      symbol: knownSymbol(tokenId) ?? `…${tokenId.slice(tokenId.lastIndexOf('.') + 1)}`,
      amount: toAmount(balance),
    }))
    .filter(({ amount }) => amount > 0)
    .sort(
      (a, b) => Number(b.symbol === 'USDq') - Number(a.symbol === 'USDq') || a.symbol.localeCompare(b.symbol),
    );

const inCents = (value: number) => formatMoney(value, { decimals: 2, minDecimals: 2 });
const SHOWN_ON_CARD = 2;

/** The balances on an agent's card; a dash while they are unknown. */
export const cardBalance = (rows: AgentBalanceRow[] | undefined): string => {
  if (!rows) return '—';
  if (rows.length === 0) return '0.00 USDq';
  const shown = rows.slice(0, SHOWN_ON_CARD).map(({ symbol, amount }) => `${inCents(amount)}\u00a0${symbol}`);
  const further = rows.length - shown.length;
  return shown.join(' · ') + (further > 0 ? ` +${further}` : '');
};

export interface AgentHolding extends AgentBalanceRow {
  /** Missing where the price of the token is unknown. */
  usd?: number;
}

/** The holdings in a wallet, the most valuable first, and their worth in dollars as far as it is known. */
export const agentHoldings = (
  rows: AgentBalanceRow[],
  hbarBalance: number,
  priceOf: (symbol: string, amount: number) => number | undefined,
): { holdings: AgentHolding[]; totalUsd: number } => {
  const all = hbarBalance > 0 ? [...rows, { symbol: 'HBAR', amount: hbarBalance }] : rows;
  const holdings = all
    .map((row) => ({ ...row, usd: priceOf(row.symbol, row.amount) }))
    .sort((a, b) => (b.usd ?? -1) - (a.usd ?? -1));
  return { holdings, totalUsd: holdings.reduce((sum, { usd = 0 }) => sum + usd, 0) };
};

/** The amount of a holding. That of the network's own coin is given in small parts of it. */
export const holdingAmount = ({ symbol, amount }: AgentHolding): string => {
  if (symbol === 'HBAR') return formatMoney(amount, { decimals: 8, minDecimals: 2 });
  return amount < 0.01 ? '<0.01' : inCents(amount);
};

const serverMessage = (failure: unknown): string | undefined =>
  messageText(failureBody(failure)?.message) || messageOf(failure) || undefined;

export const claimError = (failure: unknown): string =>
  serverMessage(failure) ?? "Couldn't claim this agent. Try again.";

export const giveawayOtpRequestError = (failure: unknown): string =>
  statusOf(failure) === 429
    ? 'Too many code requests. Please wait a bit and try again.'
    : (serverMessage(failure) ?? "Couldn't send the verification code.");

interface GiveawayFailure {
  message: string;
  needsNewCode: boolean;
  remainingAttempts?: number;
}

const EXPIRED = 'Your code expired. Tap Resend to get a new one.';
const DEAD_CODES = new Map<unknown, string>([
  ['otp_locked', 'Too many attempts. Request a new code.'],
  ['otp_expired', EXPIRED],
  ['otp_not_found', EXPIRED],
]);

/** Why a give-away was refused, and whether another code is needed. */
export const giveawayFailure = (failure: unknown): GiveawayFailure => {
  const { error, message, remainingAttempts } = failureBody(failure) ?? {};
  const dead = DEAD_CODES.get(error);
  if (dead) return { message: dead, needsNewCode: true };
  if (error !== 'invalid_otp') {
    return { message: serverMessage(failure) ?? 'Transfer failed.', needsNewCode: false };
  }
  return {
    message: messageText(message) ?? "That code isn't right. Please try again.",
    needsNewCode: false,
    ...(typeof remainingAttempts === 'number' && { remainingAttempts }),
  };
};

const FEW_ATTEMPTS = 2;

/** The message of a refused give-away, with the attempts that are left once there are few. */
export const withAttemptsLeft = ({ message, remainingAttempts = Infinity }: GiveawayFailure): string =>
  remainingAttempts > FEW_ATTEMPTS
    ? message
    : `${message} ${remainingAttempts} attempt${remainingAttempts === 1 ? '' : 's'} left.`;
