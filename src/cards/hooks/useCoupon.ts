/*
 * Sends a typed coupon to the server, derives the new fee and stores the result in the app's
 * context by card type, where other screens can read it. A refusal, by fee or by failure, leaves
 * that context as it was.
 */
import { use } from 'react';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { AppContext } from '@/core/state/AppContext';
import { useGetCoupon } from '../data/cardMutationHooks';
import { acceptedFee, couponRefusal, NO_COUPON } from '../rules/coupon';

/** Checks coupons for one type of card, and keeps accepted ones for as long as the app runs. */
export const useCoupon = (cardType: string) => {
  const { claimedCoupons, setCouponDiscounts, setClaimedCoupons, setClaimedCouponCode } = use(AppContext);
  const { showAlert } = useScreen();
  const check = useGetCoupon();

  /** Answers whether the coupon was accepted. */
  const redeem = async (typed: string): Promise<boolean> => {
    try {
      const coupon = await check.mutateAsync({ coupon_code: typed, card_type: cardType });
      const fee = acceptedFee(coupon, cardType);
      // Compared with undefined, because a fee of 0 is falsy and would otherwise count as a
      // refusal.
      if (fee === undefined) {
        showAlert(NO_COUPON.title, NO_COUPON.message);
        return false;
      }
      // The updater form keeps the entries of the other card types.
      setCouponDiscounts((fees) => ({ ...fees, [cardType]: fee }));
      setClaimedCoupons((claimed) => ({ ...claimed, [cardType]: true }));
      setClaimedCouponCode((codes) => ({ ...codes, [cardType]: coupon.coupon_code }));
      showAlert('Coupon Redeemed', `Coupon applied successfully! Your new application fee is $${fee}`);
      return true;
    } catch (failure) {
      const { log, title, message } = couponRefusal(failure);
      logger.error(log, failure);
      // A refusal without a title is only logged.
      if (title) showAlert(title, message);
      return false;
    }
  };

  return { isRedeemed: claimedCoupons[cardType] === true, isChecking: check.isPending, redeem };
};
