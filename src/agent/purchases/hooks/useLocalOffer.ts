import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import { checkoutRails, railKind } from '@/agent/core/rules/paymentRailRules';
import { localPrice } from '@/agent/funding/data/localPrice';
import { useFundRows } from '@/agent/funding/hooks/useFundRows';
import { quoteError } from '../rules/agentCheckoutRules';

const FIRST_CHOICE = 'US-USD';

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

  const price = useQuery({ ...localPrice(userId, name, row), enabled: active });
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
    /** What the person has chosen themselves: the rest may change with each read. */
    chosen: `${rowKey} ${method}`,
    kind: rail && railKind(rail, quote?.partnerKey),
    chooseRail: setMethod,
  };
};
