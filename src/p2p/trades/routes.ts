import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type TradeRouteParams = {
  TagList: { offerData?: unknown } | undefined;
  CreateTrade: { offerId: number | string; sellerUsername?: string };
  MyTrade: undefined;
  TradeDetail: { tradeId: number | string };
  TradeChat: {
    tradeId: number | string;
    chatTitle?: string;
    isChatDisabled?: boolean;
    recipientName?: string;
  };
};

export const tradeScreens: RouteTable<TradeRouteParams> = {
  TagList: () => UnbuiltScreen,
  CreateTrade: () => UnbuiltScreen,
  MyTrade: () => UnbuiltScreen,
  TradeDetail: () => UnbuiltScreen,
  TradeChat: () => UnbuiltScreen,
};
