/*
 * Hands one API client down the React tree: the main one, unless another is passed in.
 */
import { createContext, useContext, type PropsWithChildren } from 'react';
import type { ApiClient } from './ApiClient';
import { apiClientV2 } from './apiClientV2';

/**
 * Null stands for a missing provider, which `useApiClient` turns into an error rather than a
 * silent fallback.
 */
export const ApiClientContext = createContext<ApiClient | null>(null);

export const ApiClientProvider = ({
  client = apiClientV2,
  children,
}: PropsWithChildren<{ client?: ApiClient }>) => (
  <ApiClientContext.Provider value={client}>{children}</ApiClientContext.Provider>
);

export const useApiClient = (): ApiClient => {
  const client = useContext(ApiClientContext);
  if (!client) throw new Error('useApiClient must be used within an ApiClientProvider');
  return client;
};
