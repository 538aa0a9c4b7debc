/*
 * Ties each tab of the legacy home to a function returning its page, so a page is looked up when
 * asked for. The parameter type and the table share their keys, and no tab takes parameters.
 */
import { CardPage } from '@/cards/screens/CardPage';
import type { RouteTable } from '@/core/navigation/types';
import { P2PDashboard } from '@/p2p/offers/screens/P2PDashboard';
import { AccountPage } from './screens/AccountPage';
import { CryptoWalletView } from './screens/CryptoWalletView';
import { Dashboard } from './screens/Dashboard';

export type LegacyTabParams = {
  P2P: undefined;
  Cards: undefined;
  Dashboard: undefined;
  Crypto: undefined;
  Account: undefined;
};

/** The pages of the legacy home, in the order of its tabs. */
export const legacyTabs: RouteTable<LegacyTabParams> = {
  P2P: () => P2PDashboard,
  Cards: () => CardPage,
  Dashboard: () => Dashboard,
  Crypto: () => CryptoWalletView,
  Account: () => AccountPage,
};
