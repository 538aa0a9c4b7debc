import type { AgentQuote } from '@/agent/core/data/records/agents';

/** How a name can be paid for in a country's own money. */
export const localOffer = (_priceUsd: number, currency: string, _country: string): Partial<AgentQuote> => ({
  currency,
});
