/*
 * Declares the params of the agent screens and maps each route name to a function that returns its
 * component, so the table hands a component over only when its entry is called.
 */
import type { RouteTable } from '@/core/navigation/types';
import type { AgentTransaction } from './data/records/history';
import { AgentTransactionDetail } from './screens/AgentTransactionDetail';
import { AgenticPaymentInterstitial } from './screens/AgenticPaymentInterstitial';

export type AgentCoreRouteParams = {
  AgenticPaymentInterstitial: undefined;
  AgentTransactionDetail: { transaction: AgentTransaction; symbol?: string };
};

export const agentCoreScreens: RouteTable<AgentCoreRouteParams> = {
  AgenticPaymentInterstitial: () => AgenticPaymentInterstitial,
  AgentTransactionDetail: () => AgentTransactionDetail,
};
