/*
 * Ties the route `AgentTabs` to its screen through a function, and lets its parameters name a tab
 * or be left out.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { RouteTable } from '@/core/navigation/types';
import { AgentTabs } from './AgentTabs';
import type { AgentTabParams } from './core/tabs';

export type AgentRouteParams = {
  AgentTabs: NavigatorScreenParams<AgentTabParams> | undefined;
};

export const agentScreens: RouteTable<AgentRouteParams> = {
  AgentTabs: () => AgentTabs,
};
