import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import type { OnrampQuoteOption, OnrampQuoteRequest } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';

const TYPING_MS = 500;

interface Quoted {
  asked: string;
  option?: OnrampQuoteOption;
}

/**
 * The price of a deposit, asked for once the typing rests, and again when the person comes back to the app. A
 * quote for an earlier request is never given.
 */
export const useLiveQuote = (userId: string | null | undefined, request: OnrampQuoteRequest | undefined) => {
  const [quoted, setQuoted] = useState<Quoted>();
  const asked = userId && request ? JSON.stringify([userId, request]) : undefined;
  if (quoted && quoted.asked !== asked) setQuoted(undefined);
  useEffect(() => {
    if (!asked) return undefined;
    const [owner, body] = JSON.parse(asked) as [string, OnrampQuoteRequest];
    let isWanted = true;
    const ask = async () => {
      const quote = await agentsRepository.getOnrampQuote(owner, body).catch(() => undefined);
      if (isWanted) setQuoted({ asked, option: quote?.options[0] });
    };
    const timer = setTimeout(() => void ask(), TYPING_MS);
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') void ask();
    });
    return () => {
      isWanted = false;
      clearTimeout(timer);
      subscription.remove();
    };
  }, [asked]);
  return quoted?.asked === asked ? quoted?.option : undefined;
};
