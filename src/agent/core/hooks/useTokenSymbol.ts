import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { agentQueries } from '../data/queries';
import type { SymbolFor } from '../rules/history';

/** Turns a token id into its symbol; one that the catalog does not know stays as it is. */
export const useTokenSymbol = (): SymbolFor => {
  const { data: catalog } = useQuery(agentQueries.catalog());
  // Lists of thousands of rows compare it from render to render.
  return useMemo(() => {
    const symbols = new Map(catalog?.map(({ tokenId, symbol }) => [tokenId, symbol]));
    return (tokenId) => symbols.get(tokenId) || tokenId;
  }, [catalog]);
};
