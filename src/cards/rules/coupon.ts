import type { Amount } from '@/core/data/read';
import { failureBody } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import type { CardCoupon } from '../data/cardRecords';

/**
 * The fee that a coupon leaves to pay for a type of card, if it is one for that type. None makes a card free, and
 * without its code the application would take the full fee.
 */
export const acceptedFee = (
  { discounted_fee, card_type, coupon_code }: CardCoupon,
  cardType: string,
): Amount | undefined =>
  Number(discounted_fee) > 0 && card_type === cardType && coupon_code ? discounted_fee : undefined;

export interface CouponRefusal {
  log: string;
  title?: string;
  message?: string;
}

/** What is said of a coupon check that failed; nothing to the person when it never left the phone. */
export const couponRefusal = (failure: unknown): CouponRefusal => {
  const request = failure instanceof NormalizedError ? failure.original : failure;
  const isRequest = request instanceof HttpFailure;
  if (isRequest && request.response) {
    const told = failureBody(failure)?.error;
    return {
      log: 'Error Response Data:',
      title: 'Error',
      message: typeof told === 'string' ? told : undefined,
    };
  }
  if (isRequest && request.code === NOT_SENT) return { log: 'Error setting up request:' };
  return {
    log: 'No response received:',
    title: 'Network Error',
    message: 'No response from server. Please check your internet connection.',
  };
};
