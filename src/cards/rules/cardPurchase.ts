/*
 * Turns the facts of a card application into one analytics event, leaving out the optional parts
 * that have no value instead of sending them empty.
 */
import { singularService } from '@/core/analytics/singularService';
import type { User } from '@/core/auth/session';
import type { Amount, Id } from '@/core/data/read';

interface CardPurchase {
  user: User | null;
  cardType: string;
  /**
   * Null and undefined count as a revenue of 0; a text such as '577.50' is sent as the number
   * 577.5.
   */
  fee: Amount | null | undefined;
  /**
   * Compared with undefined alone, so an id of 0 would still be sent.
   */
  applicationId: Id | undefined;
  couponCode: string | undefined;
}

/** Tells the attribution service that a card was applied for. It never fails. */
export const trackCardPurchase = ({ user, cardType, fee, applicationId, couponCode }: CardPurchase) =>
  singularService.trackPurchaseEvent({
    eventName: 'Card_Application_Purchase',
    revenue: Number(fee ?? 0),
    additionalData: {
      key: 'New card application',
      card_type: cardType,
      card_currency: 'USD',
      ...(user && { user_id: user.id }),
      ...(applicationId !== undefined && { application_id: applicationId }),
      coupon_applied: Boolean(couponCode),
      ...(couponCode && { coupon_code: couponCode }),
      ...(user?.deviceId && { device_id: user.deviceId }),
    },
  });
