import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type CardRouteParams = {
  CardOptions: undefined;
  DebitCardForm: undefined;
  CardReqDetails: undefined;
  ActivateCard: { cardId: number };
  ActiveCardDetails: undefined;
  CardLoadHistory: { cardId: number };
  CardActivities: undefined;
  NewDebitCardForm: { cardType: string; discountedFee?: number; couponCode?: string };
  VirtualCardForm: undefined;
  TermsAndConditionsApproval: { cardRequestId: number; redirectUrl: string };
};

export const cardScreens: RouteTable<CardRouteParams> = {
  CardOptions: () => UnbuiltScreen,
  DebitCardForm: () => UnbuiltScreen,
  CardReqDetails: () => UnbuiltScreen,
  ActivateCard: () => UnbuiltScreen,
  ActiveCardDetails: () => UnbuiltScreen,
  CardLoadHistory: () => UnbuiltScreen,
  CardActivities: () => UnbuiltScreen,
  NewDebitCardForm: () => UnbuiltScreen,
  VirtualCardForm: () => UnbuiltScreen,
  TermsAndConditionsApproval: () => UnbuiltScreen,
};
