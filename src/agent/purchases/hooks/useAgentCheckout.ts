import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf, useAgentUserId } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentsRepository } from '@/agent/core/data/repository';
import { quoteError, usdqShort } from '../rules/agentCheckoutRules';
import type { CheckoutMethod, UsdcNetwork } from '../rules/checkoutChoice';
import { useAgentName } from './useAgentName';
import { useAgentPayment } from './useAgentPayment';
import { useFiatCheckout } from './useFiatCheckout';

const PRICE_LIVES_MS = 60_000;

/** Buying an agent: its name, its price, and the payment. */
export const useAgentCheckout = (initialName?: string) => {
  const { data: userId = null } = useAgentUserId();
  const naming = useAgentName(userId, initialName);
  const { name } = naming;
  const [method, setMethod] = useState<CheckoutMethod>('balance');
  const [chain, setChain] = useState<UsdcNetwork>('hedera');
  const { pay, finish, ...payment } = useAgentPayment({ userId, name, method, chain });

  const price = useQuery({
    queryKey: [...agentsKeys.all, 'agent-quote', name ?? ''],
    queryFn: () =>
      agentsRepository.getAgentQuote(userId!, { vanityName: name!, fiatCurrency: 'USD', country: 'US' }),
    // What is being paid does not change any more.
    enabled: Boolean(userId && name) && payment.phase === 'form',
    staleTime: PRICE_LIVES_MS,
    retry: false,
  });
  const quote = price.data ?? null;
  const failure = failureOf(price);

  const fiat = useFiatCheckout({
    userId,
    name,
    active: method === 'local' && payment.phase !== 'done',
    onCompleted: finish,
  });

  return {
    userId,
    ...naming,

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
    pay: () => pay(quote),
    fiat,
  };
};

export type AgentCheckoutFlow = ReturnType<typeof useAgentCheckout>;
