import { useQuery } from '@tanstack/react-query';
import type { HttpResponse } from '@/core/http/HttpFailure';
import { answerOf } from '../../data/answerOf';
import { p2pApi } from '../../data/p2pApi';
import { currencyLabel } from '../rules/filterForm';

export interface FilterOption<Item> {
  label: string;
  /** The chosen option; undefined while any will do. */
  value: Item | undefined;
}

/** The options of a filter, read once for each visit of the page. */
const useOptions = <Body, Item>(
  name: string,
  request: () => Promise<HttpResponse<Body>>,
  optionsIn: (body: Body) => FilterOption<Item>[],
) =>
  useQuery({
    queryKey: ['p2p', 'filter-options', name],
    queryFn: async () => optionsIn(await answerOf('Failed to fetch the choices of a filter', request)),
    gcTime: 0,
    retry: false,
  });

const withAny = <Item>(any: string, items: Item[], labelOf: (item: Item) => string): FilterOption<Item>[] => [
  { label: any, value: undefined },
  ...items.map((value) => ({ label: labelOf(value), value })),
];

/** The filters for offers, with their options. */
export const useFilterOptions = () => ({
  currencies: useOptions('currencies', p2pApi.getCurrencies, (items) =>
    withAny('Any Currency', items, currencyLabel),
  ),
  methods: useOptions('methods', p2pApi.getPaymentMethods, ({ all_payment_methods: items }) =>
    withAny('Any Payment Method', items, ({ name }) => name),
  ),
  locations: useOptions('locations', p2pApi.getCountries, (items) =>
    withAny('Any Location', items, ({ name }) => name),
  ),
});
