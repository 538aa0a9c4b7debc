import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type ReferralRouteParams = {
  MyInvites: undefined;
  CardRef: undefined;
  BusinessRef: undefined;
};

export const referralScreens: RouteTable<ReferralRouteParams> = {
  MyInvites: () => UnbuiltScreen,
  CardRef: () => UnbuiltScreen,
  BusinessRef: () => UnbuiltScreen,
};
