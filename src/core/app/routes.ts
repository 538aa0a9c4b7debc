/*
 * Merges the screen tables of the features into `screens` and their parameter types into
 * `RootRoutes`, and makes that type the app-wide default for navigation. A feature takes part with
 * two halves from its routes module, and the two are joined separately: a new one needs its type
 * in the intersection and its table in the spread. The table is checked against the type, so both
 * describe the same route names.
 */
import { accountScreens, type AccountRouteParams } from '@/account/routes';
import { agentCoreScreens, type AgentCoreRouteParams } from '@/agent/core/routes';
import { fundingScreens, type FundingRouteParams } from '@/agent/funding/routes';
import { agentProfileScreens, type AgentProfileRouteParams } from '@/agent/profile/routes';
import { purchaseScreens, type PurchaseRouteParams } from '@/agent/purchases/routes';
import { agentScreens, type AgentRouteParams } from '@/agent/routes';
import { agentStoreScreens, type AgentStoreRouteParams } from '@/agent/stores/routes';
import { withdrawScreens, type WithdrawRouteParams } from '@/agent/withdraw/routes';
import { dashboardScreens, type DashboardRouteParams } from '@/app/main/dashboard/routes';
import { cardScreens, type CardRouteParams } from '@/cards/routes';
import { circleScreens, type CircleRouteParams } from '@/circles/routes';
import type { RouteTable } from '@/core/navigation/types';
import { offerScreens, type OfferRouteParams } from '@/p2p/offers/routes';
import { tradeScreens, type TradeRouteParams } from '@/p2p/trades/routes';
import { referralScreens, type ReferralRouteParams } from '@/referrals/routes';
import { storeScreens, type StoreRouteParams } from '@/stores/routes';
import { transferScreens, type TransferRouteParams } from '@/transfers/routes';

/** Every full screen of the app by route name, with the parameters it is opened with. */
export type RootRoutes = AccountRouteParams &
  AgentRouteParams &
  AgentCoreRouteParams &
  FundingRouteParams &
  WithdrawRouteParams &
  PurchaseRouteParams &
  AgentStoreRouteParams &
  AgentProfileRouteParams &
  DashboardRouteParams &
  TransferRouteParams &
  OfferRouteParams &
  TradeRouteParams &
  CardRouteParams &
  StoreRouteParams &
  ReferralRouteParams &
  CircleRouteParams;

/**
 * React Navigation reads `RootParamList` as the default for hooks such as `useNavigation`, so
 * route names and parameters are checked without a type argument at the call. The imports make
 * this a module, hence `global` is needed to reach the library's namespace.
 */
declare global {
  namespace ReactNavigation {
    // Only an interface merges into the library's own.
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type
    interface RootParamList extends RootRoutes {}
  }
}

/**
 * Route names must be unique across features: where two tables share a key, the later spread
 * replaces the earlier one without an error at run time.
 */
export const screens: RouteTable<RootRoutes> = {
  ...accountScreens,
  ...agentScreens,
  ...agentCoreScreens,
  ...fundingScreens,
  ...withdrawScreens,
  ...purchaseScreens,
  ...agentStoreScreens,
  ...agentProfileScreens,
  ...dashboardScreens,
  ...transferScreens,
  ...offerScreens,
  ...tradeScreens,
  ...cardScreens,
  ...storeScreens,
  ...referralScreens,
  ...circleScreens,
};
