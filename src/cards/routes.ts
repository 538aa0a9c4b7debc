import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import type { Id } from './data/cardRecords';
import { TermsAndConditionsApproval } from './screens/TermsAndConditionsApproval';
import { VirtualCardForm } from './screens/VirtualCardForm';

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
  TermsAndConditionsApproval: { cardRequestId: Id | null; redirectUrl: string | null };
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
  VirtualCardForm: () => VirtualCardForm,
  TermsAndConditionsApproval: () => TermsAndConditionsApproval,
};
