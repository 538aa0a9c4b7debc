/*
 * Ties the route names of the card screens to the parameters they take and the components they
 * open. `CardRouteParams` is also the type argument of the table, so a route is added or renamed
 * in both places.
 */
import type { Amount, Id } from '@/core/data/read';
import type { RouteTable } from '@/core/navigation/types';
import { ActivateCardScreen } from './screens/ActivateCardScreen';
import { ActiveCardDetails } from './screens/ActiveCardDetails';
import { CardActivities } from './screens/CardActivities';
import { CardLoadHistory } from './screens/CardLoadHistory';
import { CardOptions } from './screens/CardOptions';
import { CardRequestList } from './screens/CardRequestList';
import { DebitCardForm } from './screens/DebitCardForm';
import { NewDebitCardForm } from './screens/NewDebitCardForm';
import { TermsAndConditionsApproval } from './screens/TermsAndConditionsApproval';
import { VirtualCardForm } from './screens/VirtualCardForm';

export type CardRouteParams = {
  CardOptions: undefined;
  DebitCardForm: undefined;
  CardReqDetails: undefined;
  ActivateCard: { cardId: Id };
  /**
   * This screen can be opened with a certain card or with none, so it has to cope with missing
   * parameters.
   */
  ActiveCardDetails: { cardId: Id } | undefined;
  CardLoadHistory: { cardId: Id };
  CardActivities: undefined;
  /**
   * The object itself is required though its fields are not: `{}` is enough.
   */
  NewDebitCardForm: { cardType?: string; discountedFee?: Amount; couponCode?: string };
  VirtualCardForm: undefined;
  /**
   * Both keys must be passed, and `null` says outright that there is no value.
   */
  TermsAndConditionsApproval: { cardRequestId: Id | null; redirectUrl: string | null };
};

/**
 * The entries are functions, so a component is looked up when its entry is called and not while
 * this table is being built.
 */
export const cardScreens: RouteTable<CardRouteParams> = {
  CardOptions: () => CardOptions,
  DebitCardForm: () => DebitCardForm,
  // The name suggests the details of one request, but the route opens the list and takes no id.
  CardReqDetails: () => CardRequestList,
  ActivateCard: () => ActivateCardScreen,
  ActiveCardDetails: () => ActiveCardDetails,
  CardLoadHistory: () => CardLoadHistory,
  CardActivities: () => CardActivities,
  NewDebitCardForm: () => NewDebitCardForm,
  VirtualCardForm: () => VirtualCardForm,
  TermsAndConditionsApproval: () => TermsAndConditionsApproval,
};
