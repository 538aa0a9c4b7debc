/*
 * Ties the three referral routes to their screens. None of them takes parameters, and each entry
 * is a function that returns the component.
 */
import type { RouteTable } from '@/core/navigation/types';
import { BusinessReferrals } from './screens/BusinessReferrals';
import { CardReferrals } from './screens/CardReferrals';
import { MyInvites } from './screens/MyInvites';

export type ReferralRouteParams = {
  MyInvites: undefined;
  CardRef: undefined;
  BusinessRef: undefined;
};

export const referralScreens: RouteTable<ReferralRouteParams> = {
  MyInvites: () => MyInvites,
  CardRef: () => CardReferrals,
  BusinessRef: () => BusinessReferrals,
};
