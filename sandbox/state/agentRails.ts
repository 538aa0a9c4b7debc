/*
 * Quotes the price of a name in local currency and tells how an order is then paid. `localOffer`
 * picks the partner and the rails by country, and gives each rail a code. That code comes back in
 * the checkout request, where `paymentFor` reads from it whether the payer needs a page, bank
 * details or nothing more.
 */
import type { AgentQuote, CheckoutRail, FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { unitsPerDollar } from './wallet';

const round2 = (amount: number) => Math.round(amount * 100) / 100;

const days = (settlementTimeMin: number, settlementTimeMax: number): CheckoutRail => ({
  settlementTimeMin,
  settlementTimeMax,
  settlementTimeUnit: 'BUSINESS_DAYS',
});

const instant: CheckoutRail = { settlementTimeMin: 0, settlementTimeMax: 0, settlementTimeUnit: 'MINUTES' };

/** The partner's ways to pay in the United States; fees are in dollars. */
const UNITED_STATES: CheckoutRail[] = [
  { paymentMethod: 'WIRE', paymentMethodLabel: 'Wire transfer', harborFeeUsd: 20, ...days(1, 1) },
  { paymentMethod: 'ACH_PULL', paymentMethodLabel: 'Bank debit', harborFeeUsd: '0.10', ...days(1, 3) },
  { paymentMethod: 'ACH_PUSH', paymentMethodLabel: 'Bank transfer', ...days(1, 2) },
  {
    paymentMethod: 'DEBIT_CARD',
    paymentMethodLabel: 'Debit card',
    recommended: true,
    harborFeeUsd: '0.25',
    platformFeeUsd: 0.1,
    ...instant,
  },
];

const YELLOW_CARD = ['KE', 'NG', 'GH', 'ZA', 'UG', 'SN', 'CI'];

/** The price of a name in a country's own currency, with the ways to pay it there. */
export const localOffer = (priceUsd: number, currency: string, country: string): Partial<AgentQuote> => {
  const priceLocal = round2(priceUsd * unitsPerDollar(currency));
  const price = { currency, priceLocal };
  // `rail` is spread last, so a field that it sets itself replaces the general one.
  const quoted = (rail: CheckoutRail): CheckoutRail => ({
    externalQuoteId: `${country}-${rail.paymentMethod}-${Date.now()}`,
    railCode: rail.paymentMethod,
    sourceCurrency: currency,
    ...rail,
  });
  if (country === 'US') {
    const options = UNITED_STATES.map((rail) => {
      // Fees may be numbers, texts or absent, hence `Number` and the fallback to 0. For a price of
      // 9.95 the debit card comes to 9.95 + 0.25 + 0.1 = 10.3, and the bank transfer, which has no
      // fee, stays at 9.95.
      const total = round2(priceUsd + Number(rail.harborFeeUsd ?? 0) + Number(rail.platformFeeUsd ?? 0));
      return quoted({ ...rail, totalUsd: total, sourceAmount: total });
    });
    return { ...price, partnerKey: 'owlpay', options };
  }
  if (country === 'MX') {
    return { ...price, partnerKey: 'owlpay', options: [quoted({ paymentMethod: 'SPEI', ...instant })] };
  }
  if (YELLOW_CARD.includes(country)) {
    const options = [quoted({ paymentMethod: 'BANK', paymentMethodLabel: 'Bank or mobile money' })];
    return { ...price, partnerKey: 'yellowcard', options };
  }
  if (country === 'BW')
    return { ...price, fiatUnavailableReason: 'Payments from Botswana are paused today.' };
  // Other countries get the local price alone, with neither options nor a reason for their
  // absence.
  return price;
};

/**
 * Tells how to pay an order: on a page for a card, by the person's own transfer, or not at all when an account
 * is debited.
 */
export const paymentFor = (
  { railCode = '' }: FiatCheckoutRequest,
  order: PaymentOrder,
  page: string,
): Partial<PaymentOrder> => {
  // Matches parts of the code, so `DEBIT_CARD` leads to the page and `ACH_PULL` needs no step by
  // the payer. Every other code, and a missing one, falls through to the bank details.
  if (railCode.includes('CARD')) return { redirectUrl: page };
  if (railCode.includes('PULL')) return {};
  return {
    paymentInstructions: {
      bankName: 'Lakeside National Bank',
      accountName: 'QuimbelSarnix Collections',
      accountNumber: '4000112358',
      ...(order.fiatCurrency === 'USD' ? { routingNumber: '021000089' } : null),
      narrative: order.referenceCode,
    },
  };
};
