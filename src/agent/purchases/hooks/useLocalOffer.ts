import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentsRepository } from '@/agent/core/data/repository';
import { checkoutRails, railKind } from '@/agent/core/rules/paymentRailRules';
import { useFundRows } from '@/agent/funding/hooks/useFundRows';
import { quoteError } from '../rules/agentCheckoutRules';

const FIRST_CHOICE = 'US-USD';
const LIVES_MS = 60_000;

interface LocalOfferOptions {
  userId: string | null | undefined;
  name: string | null | undefined;
  active: boolean;
}

/**
 * The countries from which a name can be paid, its price in the currency of the chosen one, and the ways to pay
 * there.
 */
export const useLocalOffer = ({ userId, name, active }: LocalOfferOptions) => {
  const [rowKey, setRowKey] = useState<string>();
  const [method, setMethod] = useState<string>();

  const countries = useFundRows({ isNeeded: active });
  const rows = countries.rows.filter(({ bankRoute }) => bankRoute !== undefined);
  const row =
    rows.find(({ key }) => key === rowKey) ?? rows.find(({ key }) => key === FIRST_CHOICE) ?? rows[0];

  const price = useQuery({
    queryKey: [...agentsKeys.all, 'agent-fiat-quote', name ?? '', row?.key ?? ''],
    queryFn: () =>
      agentsRepository.getAgentQuote(userId!, {
        vanityName: name!,
        fiatCurrency: row!.currency,
        country: row!.iso2,
      }),
    enabled: active && Boolean(userId && name && row),
    staleTime: LIVES_MS,
    retry: false,
  });
  const quote = price.data;
  const failure = failureOf(price);
  const rails = checkoutRails(quote);
  const rail = rails.find(({ paymentMethod }) => paymentMethod === method) ?? rails[0];

  return {
    rows,
    row,
    rowsLoading: countries.isLoading,
    rowsFailed: countries.hasFailed && rows.length === 0,
    refetchRows: () => void countries.refetch(),
    chooseRow: (key: string) => {
      setRowKey(key);
      setMethod(undefined);
    },
    quote,
    quoteLoading: price.isLoading,
    quoteError: failure ? quoteError(failure) : null,
    refetchQuote: () => void price.refetch(),
    rails,
    rail,
    kind: rail && railKind(rail, quote?.partnerKey),
    chooseRail: setMethod,
  };
};
