/*
 * Puts a trade and its offer into the sentences that a user reads: titles, the exchange rate and
 * what to do or expect in each state. Amounts, currency code and payment method are formatted in
 * one place, `tradeValues`, and the titles and `tradeTold` build their sentences from these pieces
 * for the buyer or the seller. Missing records or fields turn into empty pieces instead of errors.
 * Nothing is stored, so the same records give the same texts.
 */
import type { Amount } from '@/core/data/read';
import type { OfferDetail } from '../../data/offerRecords';
import type { P2PTrade } from '../../data/tradeRecords';

/** The text under the instruction of the action card; one of the kind "done" has a check mark. */
export type TradeDescription = { kind: 'text' | 'done' | 'received'; text: string };

interface Told {
  instruction: string;
  description: TradeDescription;
}

/**
 * USDT is shown as USD; another code stays as it is, and a missing one becomes an empty text.
 */
const dollars = (code: string | undefined) => (code === 'USDT' ? 'USD' : (code ?? ''));

/**
 * Takes numbers and numeric texts alike: "1250.5" becomes "1250.50". What is missing or not a
 * number becomes an empty text, so that "NaN" never shows up in a sentence.
 */
const withCents = (amount: Amount | undefined) =>
  amount === undefined || Number.isNaN(Number(amount)) ? '' : Number(amount).toFixed(2);

/** The values in the texts about a trade; empty while they are unknown. */
export const tradeValues = (trade: P2PTrade | undefined, offer: OfferDetail | undefined) => ({
  amount: withCents(trade?.crypto_amount),
  code: dollars(trade?.crypto_currency_code),
  total: `${withCents(trade?.fiat)} ${trade?.fiat_currency_code ?? ''}`.trim(),
  method: offer?.paymentMethod.name ?? trade?.payment_method_name ?? '',
});

export const tradeTitle = (trade: P2PTrade | undefined, offer: OfferDetail | undefined, isBuyer: boolean) => {
  // The flow type only tells whether the offer is known well enough for a title; the side named in
  // the title comes from `isBuyer`.
  if (!offer?.flowType) return '';
  const { amount, code, total, method } = tradeValues(trade, offer);
  return `${isBuyer ? 'Buy' : 'Sell'} ${amount} ${code} for ${total} - ${method}`;
};

export const chatTitle = (trade: P2PTrade | undefined, offer: OfferDetail | undefined, isBuyer: boolean) => {
  const { amount, code, method } = tradeValues(trade, offer);
  return isBuyer
    ? `Chat with ${trade?.seller_username ?? ''} - You are buying ${amount} ${code} using ${method}`
    : `Chat with ${trade?.buyer_username ?? ''} - You are selling ${amount} ${code} using ${method}`;
};

/** The present rate of the offer, such as "1532.40 NGN/USD". */
export const exchangeRate = (offer: OfferDetail | undefined) =>
  offer
    ? `${withCents(offer.tradeRate)} ${offer.fiatCurrency.code}/${dollars(offer.cryptoCurrency.code)}`
    : '';

const plain = (text: string): TradeDescription => ({ kind: 'text', text });

/** The instruction for the user's next step, with a line on the state of the trade. */
export const tradeTold = (trade: P2PTrade, offer: OfferDetail | undefined, isBuyer: boolean): Told => {
  const { amount, code, total, method } = tradeValues(trade, offer);
  // The description comes first because most states have no instruction.
  const told = (description: TradeDescription, instruction = ''): Told => ({ instruction, description });
  // Built ahead of the switch because the accepted and the completed states both tell it to the
  // buyer.
  const received: TradeDescription = {
    kind: 'received',
    text: `USD released to your wallet. You received $${amount} (${total}) to your QuimbelSarnix wallet.`,
  };
  switch (trade.external_status) {
    case 'pending_payment':
      return isBuyer
        ? told(plain(''), `Please make a payment of ${total} using ${method}`)
        : told(plain('The buyer has not paid yet.'), `You are selling ${amount} ${code} using ${method}`);
    case 'payment_paid':
      return isBuyer
        ? told(plain(''), `You have made a payment of ${total} using ${method}`)
        : told(
            plain(
              "The buyer has paid. Ensure to check your account balance to confirm that you've received the funds.",
            ),
          );
    case 'payment_accepted':
      return told(isBuyer ? received : plain(`You sold ${amount} USD`));
    case 'completed':
    case 'payment_completed':
      if (isBuyer) return told(received);
      // After a dispute the seller reads the amount as recorded, with its code: "You sold 1250.5
      // USD". Without one it is rounded to cents: "You sold $1250.50".
      return told({
        kind: 'done',
        text: trade.disputed ? `You sold ${trade.crypto_amount ?? ''} ${code}` : `You sold $${amount}`,
      });
    case 'expired':
      return told(
        plain(
          isBuyer
            ? `Want to start another trade? You can always start new trade or simply find a new one from our list of ${method} offers`
            : `Want to start another trade? you can always start new trade or reopen this trade again with ${method} - ${offer?.fiatCurrency.code ?? ''} or simply find a new one from our list of ${method} offer`,
        ),
      );
    // Cancelled trades and unknown states end here, with both texts empty.
    default:
      return told(plain(''));
  }
};
