import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { agentQueries } from '../data/queries';
import type { SymbolFor } from '../rules/history';

/**
 * Turns a token's id into its symbol, which is missing while the catalog is read. The id of a token that the catalog
 * does not know stays as it is.
 */
export const useTokenSymbol = (): SymbolFor => {
  const { data: catalog, isPending } = useQuery(agentQueries.catalog());
  // Memoised, because lists of thousands of rows take this function as a prop.
  return useMemo(() => {
    const symbols = new Map(catalog?.map(({ tokenId, symbol }) => [tokenId, symbol]));
    return (tokenId) => symbols.get(tokenId) || (isPending ? '' : tokenId);
  }, [catalog, isPending]);
};
