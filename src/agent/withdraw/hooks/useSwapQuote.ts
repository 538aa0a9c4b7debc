import { useEffect, useEffectEvent, useState } from 'react';
import type { SwapQuoteResult } from '@/agent/core/data/records/transfers';
import { agentsRepository } from '@/agent/core/data/repository';
import { isQuoteStale, QUOTE_DEBOUNCE_MS, toWireAmount } from '@/agent/core/rules/swapRules';
import { useLatestOnly } from '@/core/flow/latestOnly';

interface QuoteSubject {
  userId: string | null | undefined;
  fromTokenId: string | undefined;
  toTokenId: string | undefined;
  amount: number;
  /** Whether quotes are wanted at all. */
  enabled: boolean;
  /** When it changes, the same swap is priced again, and its last price stays until then. */
  refreshKey: unknown;
}

interface SwapQuoteEntry {
  key: string;
  result: SwapQuoteResult;
  /** When the quote came, in milliseconds since the epoch. */
  at: number;
}

/** The server's price of one swap while its amount is typed. */
export const useSwapQuote = (subject: QuoteSubject) => {
  const { userId, fromTokenId: fromToken, toTokenId: toToken, amount, enabled, refreshKey } = subject;
  const [entry, setEntry] = useState<SwapQuoteEntry>();
  const latest = useLatestOnly();

  const isPriced = enabled && userId && fromToken && toToken && fromToken !== toToken && amount > 0;
  const request = isPriced ? { fromToken, toToken, fromAmount: toWireAmount(amount) } : undefined;
  const key = request && Object.values(request).join('|');
  const held = entry?.key === key ? entry : undefined;

  const ask = async (): Promise<SwapQuoteResult | null> => {
    if (!request || !key || !userId) return null;
    const isLatest = latest.start();
    const result = await agentsRepository.getSwapQuote(userId, request);
    if (isLatest()) setEntry({ key, result, at: Date.now() });
    return result;
  };
  const askNow = useEffectEvent(ask);

  // A quote that arrives for an earlier amount or pair is dropped.
  useEffect(() => latest.drop, [latest, key, userId]);
  useEffect(() => {
    if (!key) return undefined;
    const timer = setTimeout(() => void askNow(), QUOTE_DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [key, refreshKey, userId]);

  return {
    result: held?.result ?? null,
    isQuoting: key !== undefined && !held,
    /** The quote that is held while it is fresh enough, else a new one. */
    ensureFresh: async () => (held && !isQuoteStale(held.at) ? held.result : ask()),
  };
};
