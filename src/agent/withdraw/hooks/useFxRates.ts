import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { fxRatesRepository } from '../data/fxRepository';
import { barsInRange, fxStats, FX_RANGES, type FxRangeKey } from '../rules/fxChart';

const MINUTE_MS = 60_000;

export type FxSide = 'buy' | 'sell';

/**
 * The rates of one currency over a range of time. They have nothing to do with the user's money, so its
 * movements do not repeat this read.
 */
export const useFxRates = () => {
  const [currency, setCurrency] = useState('EUR');
  const [rangeKey, setRangeKey] = useState<FxRangeKey>('1W');
  const [side, setSide] = useState<FxSide>('buy');
  const range = FX_RANGES.find(({ key }) => key === rangeKey)!;

  const currencies = useQuery({
    queryKey: ['fx', 'currencies'],
    queryFn: () => fxRatesRepository.getCurrencies(),
    staleTime: 60 * MINUTE_MS,
  });
  const chart = useQuery({
    queryKey: ['fx', 'chart', currency, range.interval, range.limit],
    queryFn: () => fxRatesRepository.getChart(currency, range.interval, range.limit),
    staleTime: MINUTE_MS,
    refetchInterval: 5 * MINUTE_MS,
  });
  const bars = barsInRange(chart.data?.[side] ?? [], range.ms);

  return {
    currency,
    setCurrency,
    rangeKey,
    setRangeKey,
    side,
    setSide,
    currencies,
    bars,
    stats: fxStats(bars),
    isLoading: chart.isLoading,
    isRefetching: chart.isFetching && !chart.isLoading,
    hasFailed: chart.isLoadingError,
    reading: { ...chart, isOutdated: chart.isRefetchError },
    /** Reads the chart again, and the currencies with it if both have failed. */
    refetch: () => Promise.all([chart.refetch(), currencies.isError ? currencies.refetch() : undefined]),
  };
};
