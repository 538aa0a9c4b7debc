import { useEffect, useState } from 'react';
import { report } from '@/core/errors/reported';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useAppNavigation } from '@/core/navigation/hooks';
import { p2pApi } from '../../data/p2pApi';
import type { P2PTrade } from '../../data/tradeRecords';
import { eachOnce } from '../rules/tradeActivity';

const PAGES = [1, 2, 3];

const readPage = async (page: number): Promise<P2PTrade[]> => {
  const { status, data } = await p2pApi.getTradeList(page);
  return status === 200 ? data.p2p_trades : [];
};

/** The newest trades of the user, read whenever the screen comes to the front. */
export const useTradePages = () => {
  const navigation = useAppNavigation();
  const latest = useLatestOnly();
  const [trades, setTrades] = useState<P2PTrade[]>();
  const [isLoading, setLoading] = useState(true);
  const [load] = useState(() => async () => {
    const isWanted = latest.start();
    setLoading(true);
    try {
      const pages = await Promise.all(PAGES.map(readPage));
      if (isWanted()) setTrades(eachOnce(pages.flat()));
    } catch (failure) {
      report('Failed to fetch trades', failure);
    } finally {
      if (isWanted()) setLoading(false);
    }
  });
  useEffect(() => navigation.addListener('focus', () => void load()), [navigation, load]);
  return { trades, isLoading, reload: () => void load() };
};
