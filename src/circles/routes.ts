import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type CircleRouteParams = {
  TovikSnapchatBeta: undefined;
  TovikCircleDemo: { circleId: string };
  TovikCirclesHome: undefined;
  TovikCircleNew: undefined;
  TovikCircleReceipt: { circleId: string; kind?: 'send' | 'payout' };
};

export const circleScreens: RouteTable<CircleRouteParams> = {
  TovikSnapchatBeta: () => UnbuiltScreen,
  TovikCircleDemo: () => UnbuiltScreen,
  TovikCirclesHome: () => UnbuiltScreen,
  TovikCircleNew: () => UnbuiltScreen,
  TovikCircleReceipt: () => UnbuiltScreen,
};
