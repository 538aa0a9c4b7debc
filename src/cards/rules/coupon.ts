import { isPage, type Amount } from '@/core/data/read';
import { failureBody } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import type { CardCoupon } from '../data/cardRecords';

/**
 * The fee that a coupon leaves to pay for a type of card; nothing if the coupon is not for that type. No coupon
 * makes a card free, and one without its code does not count: the application would take the full fee.
 */
export const acceptedFee = (
  { discounted_fee, card_type, coupon_code }: CardCoupon,
  cardType: string,
): Amount | undefined =>
  Number(discounted_fee) > 0 && card_type === cardType && coupon_code ? discounted_fee : undefined;

export const NO_COUPON = {
  title: 'Coupon Error',
  message: 'Invalid coupon or not applicable to this card type',
};

export interface CouponRefusal {
  log: string;
  title?: string;
  message?: string;
}

/**
 * The log line and the alert for a coupon check that failed; no alert when the request never left the phone.
 */
export const couponRefusal = (failure: unknown): CouponRefusal => {
  const request = failure instanceof NormalizedError ? failure.original : failure;
  const isRequest = request instanceof HttpFailure;
  if (isRequest && request.response) {
    const log = 'Error Response Data:';
    const { status, data } = request.response;
    const told = failureBody(failure)?.error;
    if (typeof told === 'string') return { log, title: 'Error', message: told };
    return status === 404 && !isPage(data) ? { log, ...NO_COUPON } : { log, title: 'Error' };
  }
  if (isRequest && request.code === NOT_SENT) return { log: 'Error setting up request:' };
  return {
    log: 'No response received:',
    title: 'Network Error',
    message: 'No response from server. Please check your internet connection.',
  };
};
