/** Amounts travel as decimal text or as numbers; readers parse them leniently. */
export type Amount = string | number;

/** A holding of the user. */
export interface AgentAsset {
  tokenId: string;
  symbol?: string;
  name?: string;
  balance: Amount;
  availableBalance?: Amount;
  lockedInEscrow?: Amount;
  /** True while the holding still settles. */
  isPending?: boolean;
}

/** Units of a local currency for one dollar, by the currency's code and by its token's symbol. */
export type UsdRates = Record<string, number | undefined>;

export interface LockedFunds {
  locked?: Amount;
  available?: Amount;
}

export interface CatalogToken {
  tokenId: string;
  symbol: string;
  name?: string;
}

export interface FeeConfig {
  unit?: 'flat' | 'percent';
  value?: Amount;
  rate?: Amount;
}

export interface FeeSchedule {
  fees?: {
    transfer_fee?: FeeConfig;
    deposit_fee?: FeeConfig;
    usdc_deposit_fee?: FeeConfig;
    withdraw_fee?: FeeConfig;
    moneygram_offramp_fee?: FeeConfig;
  };
}

export interface FxRateRow {
  currency: string;
  buyRate: Amount;
  sellRate: Amount;
}

export interface TokenSwapFee {
  tokenId: string;
  /** A fraction of the amount. */
  dynamicFee: Amount;
}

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

export interface WalletBalances {
  tokens?: { tokenId: string; balance: Amount }[];
  hbarBalance?: Amount;
}
