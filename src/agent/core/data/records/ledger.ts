import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import * as read from '@/core/data/read';

export type Amount = read.Amount;

/** A holding of the user. */
export interface AgentAsset {
  tokenId: string;
  symbol?: string;
  name?: string;
  /** Missing where the balance could not be read, which does not mean 0. */
  balance?: Amount;
  availableBalance?: Amount;
  lockedInEscrow?: Amount;
  /** True while the holding still settles. */
  isPending?: boolean;
}

export const readAsset = read.record<AgentAsset>({
  tokenId: read.requiredText,
  symbol: read.text,
  name: read.text,
  balance: read.amount,
  availableBalance: read.amount,
  lockedInEscrow: read.amount,
  isPending: read.flag,
});

/** Units of a local currency for one dollar, by the currency's code and by its token's symbol. */
export type UsdRates = Record<string, number | undefined>;

export interface LockedFunds {
  locked?: Amount;
  available?: Amount;
}

export const readLockedFunds = read.record<LockedFunds>({ locked: read.amount, available: read.amount });

export interface CatalogToken {
  tokenId: string;
  symbol: string;
  name?: string;
}

export const readCatalogToken = read.record<CatalogToken>({
  tokenId: read.requiredText,
  symbol: read.requiredText,
  name: read.text,
});

export interface FeeConfig {
  unit?: 'flat' | 'percent';
  value?: number;
  rate?: number;
}

/** A fee below 0 is not read: with it, more could be sent than there is. */
const charge = (value: unknown) => {
  const number = read.number(value);
  return number !== undefined && number >= 0 ? number : undefined;
};

export const fee = read.part(
  read.record<FeeConfig>({ unit: read.oneOf('flat', 'percent'), value: charge, rate: charge }),
);

export interface FeeSchedule {
  fees?: {
    transfer_fee?: FeeConfig;
    deposit_fee?: FeeConfig;
    usdc_deposit_fee?: FeeConfig;
    withdraw_fee?: FeeConfig;
    moneygram_offramp_fee?: FeeConfig;
  };
}

export const readFees = read.record<FeeSchedule>({
  fees: read.part(
    read.record<NonNullable<FeeSchedule['fees']>>({
      transfer_fee: fee,
      deposit_fee: fee,
      usdc_deposit_fee: fee,
      withdraw_fee: fee,
      moneygram_offramp_fee: fee,
    }),
  ),
});

export interface FxRateRow {
  currency: string;
  buyRate: Amount;
  sellRate: Amount;
}

export const readFxRate = read.record<FxRateRow>({
  currency: read.requiredText,
  buyRate: read.requiredAmount,
  sellRate: read.requiredAmount,
});

export interface TokenSwapFee {
  tokenId: string;
  /** The part of the fee that grows with the amount, as a fraction of it. Missing does not mean "no fee". */
  dynamicFee?: Amount;
}

export const readSwapFee = read.record<TokenSwapFee>({
  tokenId: read.requiredText,
  dynamicFee: read.amount,
});

/** A ledger wallet of the user or of one of the user's stores. */
export interface HederaWallet {
  walletId: string;
  /** The ledger account, "0.0." and a number. */
  address: string;
  chainId: number;
  walletType: 'user_wallet' | 'store_wallet';
  name?: string;
  storeName?: string;
}

export const readWallet = read.record<HederaWallet>({
  walletId: read.requiredText,
  address: read.requiredText,
  chainId: (value) => read.number(value) ?? AGENTS_CHAIN_ID,
  walletType: (value) => read.text(value) as HederaWallet['walletType'],
  name: read.text,
  storeName: read.text,
});

interface TokenBalance {
  tokenId: string;
  balance?: Amount;
}

export interface WalletBalances {
  tokens?: TokenBalance[];
  hbarBalance?: Amount;
}

export const readBalances = read.record<WalletBalances>({
  tokens: read.list(
    read.record<TokenBalance>({
      tokenId: read.requiredText,
      balance: read.amount,
    }),
  ),
  hbarBalance: read.amount,
});
