import type { AgentAsset, CatalogToken, UsdRates } from '../data/records/ledger';
import { toAmount } from './numbers';

const PEGGED = ['USD', 'USDC', 'USDq'];

/** Tokens of which one unit is one dollar. */
export const isUsdPegged = (symbol: string) => PEGGED.includes(symbol);

/** The dollar value of an amount of a token, when it can be known. */
export const toUsd = (symbol: string, amount: number, rates: UsdRates): number | undefined => {
  if (isUsdPegged(symbol)) return amount;
  const rate = Object.hasOwn(rates, symbol) ? rates[symbol] : undefined;
  return rate ? amount / rate : undefined;
};

export const balanceOf = ({ balance }: Pick<AgentAsset, 'balance'>) => toAmount(balance);

/** What a holding is worth in dollars; a token without a rate counts as nothing. */
export const usdValue = (asset: AgentAsset, rates: UsdRates): number =>
  toUsd(asset.symbol ?? '', balanceOf(asset), rates) ?? 0;

/** A holding with the names from the catalog, which are better. */
export type NamedAsset = AgentAsset & { symbol: string };

export const nameAssets = (assets: AgentAsset[], catalog: CatalogToken[]): NamedAsset[] => {
  const tokens = new Map(catalog.map((token) => [token.tokenId, token]));
  return assets.map((asset) => {
    const token = tokens.get(asset.tokenId);
    return {
      ...asset,
      symbol: asset.symbol || token?.symbol || asset.tokenId,
      name: asset.name || token?.name,
    };
  });
};

/**
 * The user's holdings, the most valuable first, with their total; a holding that could not be read is not in
 * it.
 */
export const ownedAssets = (assets: NamedAsset[], rates: UsdRates) => {
  const owned = assets
    .filter((asset) => asset.balance === undefined || balanceOf(asset) !== 0)
    .sort((a, b) => usdValue(b, rates) - usdValue(a, rates));
  const needsRates = owned.some(({ symbol }) => !isUsdPegged(symbol));
  const hasRates = Object.keys(rates).length > 0;
  return {
    owned,
    totalUsd: owned.reduce((sum, asset) => sum + usdValue(asset, rates), 0),
    isPartial: owned.some(({ balance }) => balance === undefined) || (needsRates && !hasRates),
    needsRates,
  };
};
