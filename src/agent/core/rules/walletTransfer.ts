import type { GenesisWallet } from '../data/records/agents';
import type { FeeConfig, HederaWallet } from '../data/records/ledger';
import type { TransferPayload, TransferPreview } from '../data/records/transfers';
import { exact } from './numbers';
import { feeRate, flatFee } from './transfer';

export type WalletKind = 'main' | 'store' | 'agent';

export const WALLET_KIND_LABELS: Record<WalletKind, string> = {
  main: 'Main Wallet',
  store: 'Store Wallet',
  agent: 'Agent Wallet',
};

/** A wallet that the user can move money from or to. */
export interface WalletOption {
  walletId: string;
  address: string;
  label: string;
  kind: WalletKind;
  isGenesis: boolean;
  vanityName?: string;
}

const HELD = ['claimed', 'pending_review', 'pending_airdrop', 'prefund_eligible', 'completed'];

const kindOf = (wallet: HederaWallet, vanityName: string | undefined): WalletKind => {
  if (vanityName) return 'agent';
  return wallet.walletType === 'store_wallet' ? 'store' : 'main';
};

export const buildWalletOptions = (wallets: HederaWallet[], agents: GenesisWallet[]): WalletOption[] => {
  const names = new Map(
    agents
      .filter(({ status = '', hederaAccountId }) => HELD.includes(status) && hederaAccountId)
      .map(({ hederaAccountId, vanityName }) => [hederaAccountId, vanityName]),
  );
  return wallets.map((wallet) => {
    const vanityName = names.get(wallet.address);
    const kind = kindOf(wallet, vanityName);
    return {
      walletId: wallet.walletId,
      address: wallet.address,
      label: vanityName || WALLET_KIND_LABELS[kind],
      kind,
      isGenesis: kind === 'agent',
      vanityName,
    };
  });
};

/** The ids of the two wallets of a move. */
export interface WalletPair {
  source?: string;
  destination?: string;
}

/** The wallets to begin with: the one that was asked for receives; otherwise the first one pays. */
export const firstWallets = (wallets: WalletOption[], toAddress?: string): WalletPair => {
  if (!toAddress) return { source: wallets[0]?.walletId, destination: wallets[1]?.walletId };
  // While the list lacks the wallet that was asked for, no other one may take its place.
  const target = wallets.find(({ address }) => address === toAddress);
  return { source: wallets.find((wallet) => wallet !== target)?.walletId, destination: target?.walletId };
};

/** The amount that arrives: the fee is taken out of what is sent. */
export const recipientReceives = (amount: number, fee?: FeeConfig): number => {
  if (!(amount > 0)) return 0;
  const flat = flatFee(fee);
  if (flat !== undefined) return Math.max(0, exact(amount).minus(flat).toNumber());
  return exact(amount)
    .div(exact(feeRate(fee)).plus(1))
    .toNumber();
};

export const moveFee = (amount: number, fee?: FeeConfig): number =>
  exact(amount).minus(recipientReceives(amount, fee)).toNumber();

export const formatFeeLabel = (fee?: FeeConfig): string => {
  const flat = flatFee(fee);
  if (flat !== undefined) return `$${flat.toFixed(2)}`;
  // Some percent fees lack `value`, the figure to show: it is worked out from the rate that is charged.
  return `${fee?.value ?? exact(feeRate(fee)).times(100).toFixed()}%`;
};

export const buildWalletTransferPayload = (
  { executionPayload, transfer }: TransferPreview,
  note: string,
  userExtId: string,
  tokenSymbol: string,
  { vanityName }: WalletOption,
): TransferPayload | undefined =>
  executionPayload && {
    walletId: executionPayload.walletId,
    tokenId: executionPayload.tokenId,
    recipientAccountId: executionPayload.recipientAccountId,
    amount: transfer?.amount ?? 0,
    chainId: executionPayload.chainId,
    memo: note.trim() ? `Wallet Transfer - ${note.trim()}` : (executionPayload.memo ?? ''),
    fee: transfer?.platformFee ?? 0,
    userExtId,
    tokenSymbol,
    ...(vanityName && { recipientName: vanityName }),
  };
