import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf, useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys, PREMIUM_NAMES } from '@/agent/core/data/keys';
import type { AgentQuote } from '@/agent/core/data/records/agents';
import { refusedNames } from '@/agent/core/data/refusedNames';
import { agentsRepository } from '@/agent/core/data/repository';
import { toAmount } from '@/agent/core/rules/numbers';
import { isNameTaken } from '@/agent/core/rules/paymentRailRules';
import { readAgain } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import { quoteError, usdqShort } from '../rules/agentCheckoutRules';
import { type CheckoutMethod, totalText, type UsdcNetwork } from '../rules/checkoutChoice';
import { useAgentName } from './useAgentName';
import { useAgentPayment } from './useAgentPayment';
import { useFiatCheckout } from './useFiatCheckout';

const PRICE_LIVES_MS = 60_000;

/**
 * Tells whether a price is the one that was there when the person made their choice, however often it has been read
 * since. One that is not counts as seen from then on: it has to be told.
 */
const useSeenPrice = (choice: string, price: string | undefined) => {
  const [seen, setSeen] = useState({ choice, price });
  if (seen.choice !== choice || (seen.price === undefined && price !== undefined)) {
    setSeen({ choice, price });
  }
  return (next: string | undefined) => {
    setSeen({ choice, price: next });
    return next === seen.price;
  };
};

/** Buying an agent: its name, its price, and the payment. */
export const useAgentCheckout = (initialName?: string) => {
  const { data: userId = null } = useAgentUserId();
  const naming = useAgentName(userId, initialName);
  const { name, dropName, ...choice } = naming;
  const [method, setMethod] = useState<CheckoutMethod>('balance');
  const [chain, setChain] = useState<UsdcNetwork>('hedera');
  const { pay, resendCode, finish, backToForm, ...payment } = useAgentPayment({
    userId,
    name,
    method,
    chain,
  });

  const price = useQuery({
    queryKey: [...agentsKeys.all, 'agent-quote', name ?? ''],
    queryFn: async () => {
      const asked = { vanityName: name!, fiatCurrency: 'USD', country: 'US' };
      const answer = await agentsRepository.getAgentQuote(userId!, asked);
      // A name without a price above 0 is no offer: its button would read "Pay $0.00".
      if (!(toAmount(answer.priceUsd) > 0)) throw noAnswer();
      return answer;
    },
    // The price is not read again once its payment has begun.
    enabled: Boolean(userId && name) && payment.phase === 'form',
    staleTime: PRICE_LIVES_MS,
    retry: false,
  });
  const quote = price.data ?? null;
  const failure = failureOf(price);
  const isTaken = Boolean(failure && isNameTaken(failure));

  const fiat = useFiatCheckout({
    userId,
    name,
    active: method === 'local' && payment.phase !== 'done',
    onCompleted: finish,
  });

  /** What "Pay" shows; nothing while that is being read. */
  const shownFor = (each: AgentQuote | null) => {
    if (!each || (method === 'local' && !fiat.rail)) return undefined;
    const total = totalText({ tier: choice.tier, quote: each, method, fiat });
    return method === 'local' ? `${fiat.rail?.paymentMethod} ${total}` : total;
  };
  const isSeen = useSeenPrice(`${name} ${method} ${fiat.chosen}`, shownFor(quote));

  /** The price, read again once it is as old as that; nothing where it is not the one that was seen. */
  const readPrice = async (livesMs: number) => {
    const isFresh = Math.abs(Date.now() - price.dataUpdatedAt) < livesMs;
    const data = isFresh ? price.data : (await price.refetch({ throwOnError: true })).data;
    return data && isSeen(shownFor(data)) ? data : undefined;
  };

  return {
    userId,
    name,
    ...choice,
    /** Leads back to the choice of a name: one that was refused has to be checked anew. */
    reviseName: () => {
      if (!name) return;
      if (isTaken) readAgain(PREMIUM_NAMES);
      if (refusedNames.delete(name) || isTaken) dropName();
    },
    /** Whether there is no price because somebody else has the name. */
    isTaken,

    quote,
    quoteLoading: price.isLoading,
    quoteError: failure ? quoteError(failure) : null,
    refetchQuote: () => void price.refetch(),
    short: quote !== null && usdqShort(quote),

    method,
    setMethod,
    chain,
    setChain,

    ...payment,
    pay: async () => {
      if (quote) await pay(() => readPrice(PRICE_LIVES_MS));
    },
    // A price that cannot be read stops no new code: the one that is shown still counts.
    resendCode: () => resendCode(() => readPrice(0).catch(() => price.data)),
    backToForm: () => {
      backToForm();
      // The new price also tells what the balance can pay, which may have changed.
      if (name) void price.refetch();
    },
    fiat: {
      ...fiat,
      start: async () => ((await payment.mayPay(() => isSeen(shownFor(quote)))) ? fiat.start() : undefined),
    },
  };
};

export type AgentCheckoutFlow = ReturnType<typeof useAgentCheckout>;
