import { useQuery } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { createLatestOnly } from '@/core/flow/latestOnly';
import { readAfter } from '@/core/flow/readAfter';
import { readLatest } from '@/core/flow/withLatest';
import { devConsole } from '@/core/logging/devConsole';
import { onFocus, type FocusSource } from '@/core/navigation/onFocus';
import { currencies, type CurrencyRecord } from './currencies';
import { codeOfLabel, entityLabel, labelOfCode } from './currencyLabels';
import { balanceOf, dashboardRepository, type DashboardRepository } from './DashboardRepository';
import { readAgain } from './queryClient';
import { noteSavedProfile, useUser, useUserVerification } from './userHooks';
import { userQueryKeys } from './userQueryKeys';
import { userRepository, type UserRepository } from './UserRepository';

const FRESH_FOR_MS = 120_000;
const REFRESH_EVERY_MS = 300_000;
/** Nothing tells on the home that a new currency is being saved: it may not take much longer for a slow read. */
const PROFILE_WITHIN_MS = 1000;
export const DASHBOARD_KEY = ['dashboard', 'data'] as const;

/** To be called after money has moved in the legacy wallet. */
export const readDashboardAgain = () => readAgain(DASHBOARD_KEY);

interface Dependencies {
  dashboardRepository?: DashboardRepository;
  userRepository?: UserRepository;
  currencyCatalog?: readonly CurrencyRecord[];
}

interface DashboardOptions {
  navigation: FocusSource;
  dependencies?: Dependencies;
}

/** The wallet summary from the cache, and what screens show of it. */
export const useDashboardSync = ({ dependencies = {} }: Pick<DashboardOptions, 'dependencies'>) => {
  const repository = dependencies.dashboardRepository ?? dashboardRepository;
  const users = dependencies.userRepository ?? userRepository;
  const catalog = dependencies.currencyCatalog ?? currencies;
  const id = useAuth().user?.id ?? null;
  const { profileQuery } = useUser({ repo: users });
  const { isVerified } = useUserVerification({ repo: users });
  const query = useQuery({
    queryKey: [...DASHBOARD_KEY, id],
    queryFn: () => repository.getDashboard(),
    enabled: id !== null,
    staleTime: FRESH_FOR_MS,
  });

  const dashboard = query.data;
  const profile = profileQuery.data;
  // An unknown balance is none of 0: that would look like lost money.
  const availableBalance = balanceOf(dashboard?.wallet_balances?.available_balances);

  const [choices] = useState(createLatestOnly);
  const updateCurrency = async (label: string): Promise<void> => {
    const isLatest = choices.start();
    const change = { alternate_currency: codeOfLabel(label) };
    try {
      const latest = (await readLatest(() => users.getProfile(), PROFILE_WITHIN_MS)) ?? profile;
      if (!isLatest()) return;
      await users.updateProfile({ ...latest, ...change });
      noteSavedProfile(id, change);
      readDashboardAgain();
    } catch (failure) {
      devConsole.error(failure);
      readAfter(failure, userQueryKeys.profile(id));
    }
  };

  const onRefresh = async (): Promise<void> => {
    // A refetch heeds no `enabled`, and after a sign-out the timer may still run.
    if (id !== null) await query.refetch({ cancelRefetch: false });
  };

  return {
    dashboard,
    /** For a `RefreshNotice`, where somebody decides by the summary; an old one stays after a failure. */
    reading: {
      isOutdated: query.isError,
      isMissing: query.isLoadingError,
      isRefetching: query.isFetching,
      refetch: onRefresh,
    },
    availableBalance,
    escrowBalance: balanceOf(dashboard?.escrow_balances),
    currencyUnit:
      availableBalance === undefined
        ? undefined
        : Number(availableBalance) * Number(dashboard?.rate_alternate_currency_usd ?? 0),
    currency: labelOfCode(catalog, dashboard?.alternate_currency || profile?.alternate_currency),
    allCurrencies: catalog.map(entityLabel),
    loading: (profileQuery.isLoading && !profileQuery.isFetched) || query.isLoading,
    refreshing: query.isFetching,
    backgroundRefreshing: query.isFetching,
    isVerified,
    updateCurrency,
    onRefresh,
  };
};

/** The wallet summary, read again every five minutes and whenever the calling screen comes to the front. */
export const useDashboardData = ({ navigation, dependencies }: DashboardOptions) => {
  const data = useDashboardSync({ dependencies });
  const refresh = useRef(data.onRefresh);
  useEffect(() => {
    refresh.current = data.onRefresh;
  });
  useEffect(() => {
    const timer = setInterval(() => void refresh.current(), REFRESH_EVERY_MS);
    const stopListening = onFocus(navigation, () => void refresh.current());
    return () => {
      clearInterval(timer);
      stopListening();
    };
  }, [navigation]);
  return data;
};

export type DashboardData = ReturnType<typeof useDashboardData>;
