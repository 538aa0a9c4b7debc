/*
 * Ties the route names of the trade screens to the parameters they take and the components they
 * open.
 */
import type { Id } from '@/core/data/read';
import type { RouteTable } from '@/core/navigation/types';
import type { OfferDraft } from '../offers/create/rules/offerDraft';
import { Chat } from './screens/Chat';
import { CreateTrade } from './screens/CreateTrade';
import { MyTrade } from './screens/MyTrade';
import { TagList } from './screens/TagList';
import { TradeDetail } from './screens/TradeDetail';

/**
 * A route marked `undefined` takes no parameters, and TagList can be opened with or without them.
 */
export type TradeRouteParams = {
  TagList: { offerData?: Partial<OfferDraft> } | undefined;
  CreateTrade: { offerId: Id; sellerUsername?: string };
  MyTrade: undefined;
  TradeDetail: { tradeId: Id; justOpened?: boolean };
  TradeChat: {
    tradeId: Id;
    chatTitle?: string;
    isChatDisabled?: boolean;
    recipientName?: string;
    /** What the field begins with. */
    message?: string;
  };
};

/**
 * Each entry is a function that returns the component. The keys must match those of the parameter
 * type.
 */
export const tradeScreens: RouteTable<TradeRouteParams> = {
  TagList: () => TagList,
  CreateTrade: () => CreateTrade,
  MyTrade: () => MyTrade,
  TradeDetail: () => TradeDetail,
  TradeChat: () => Chat,
};
