import type { RouteTable } from '@/core/navigation/types';
import type { Id } from '@/p2p/data/readers';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { Chat } from './screens/Chat';
import { TradeDetail } from './screens/TradeDetail';

export type TradeRouteParams = {
  TagList: { offerData?: unknown } | undefined;
  CreateTrade: { offerId: Id; sellerUsername?: string };
  MyTrade: undefined;
  TradeDetail: { tradeId: Id };
  TradeChat: {
    tradeId: Id;
    chatTitle?: string;
    isChatDisabled?: boolean;
    recipientName?: string;
  };
};

export const tradeScreens: RouteTable<TradeRouteParams> = {
  TagList: () => UnbuiltScreen,
  CreateTrade: () => require('./screens/CreateTrade').CreateTrade,
  MyTrade: () => UnbuiltScreen,
  TradeDetail: () => TradeDetail,
  TradeChat: () => Chat,
};
