import { useEffect, useState } from 'react';
import { report } from '@/core/errors/reported';
import type { HttpResponse } from '@/core/http/HttpFailure';
import { p2pApi } from '../../data/p2pApi';
import { currencyLabel } from '../rules/filterForm';

export interface FilterOption<Item> {
  label: string;
  /** The chosen option; undefined while any will do. */
  value: Item | undefined;
}

/** The options of a filter. They are read once; when that fails, there is nothing to choose. */
const useOptions = <Body, Item>(
  request: () => Promise<HttpResponse<Body>>,
  optionsIn: (body: Body) => FilterOption<Item>[],
) => {
  const [options, setOptions] = useState<FilterOption<Item>[]>([]);
  const [read] = useState(() => async () => {
    try {
      const { status, data } = await request();
      if (status === 200) setOptions(optionsIn(data));
    } catch (failure) {
      report('Failed to fetch the choices of a filter', failure);
    }
  });
  useEffect(() => void read(), [read]);
  return options;
};

const withAny = <Item>(any: string, items: Item[], labelOf: (item: Item) => string): FilterOption<Item>[] => [
  { label: any, value: undefined },
  ...items.map((value) => ({ label: labelOf(value), value })),
];

/** The filters for offers, with their options. */
export const useFilterOptions = () => ({
  currencies: useOptions(p2pApi.getCurrencies, (items) => withAny('Any Currency', items, currencyLabel)),
  methods: useOptions(p2pApi.getPaymentMethods, ({ all_payment_methods: items }) =>
    withAny('Any Payment Method', items, ({ name }) => name),
  ),
  locations: useOptions(p2pApi.getCountries, (items) => withAny('Any Location', items, ({ name }) => name)),
});
