import { formatTime } from '@/core/data/serverTime';
import { isSameId } from '@/p2p/data/readers';
import type { P2PTrade } from '@/p2p/data/tradeRecords';

/** The name of a currency on the screen: the market's coin is shown as the dollar that it stands for. */
export const shownCurrency = (code: string | undefined) => (code === 'USDT' ? 'USD' : (code ?? ''));

/**
 * Whether the person sells in a trade. `trade_type` is the side of who took the offer: it only counts where nothing else
 * tells.
 */
export const isSeller = ({
  seller_profile_id: seller,
  current_user_profile_id: own,
  is_buyer: isBuyer,
  trade_type: takerSide,
}: P2PTrade): boolean => {
  if (seller && own) return isSameId(seller, own);
  return isBuyer === undefined ? takerSide?.toLowerCase() === 'sell' : !isBuyer;
};

const twoDecimals = (amount: P2PTrade['fiat']) => (Number(amount) || 0).toFixed(2);

/** The day on which a trade was opened, on the phone's own calendar. */
export const openingDate = ({ created_at }: P2PTrade) => formatTime(created_at, 'MMM DD, YYYY');

/** The amounts of a trade, such as "10.00 USD for 15320.00 NGN". */
export const tradeSum = (trade: P2PTrade) => {
  const dollars = `${twoDecimals(trade.crypto_amount)} ${shownCurrency(trade.crypto_currency_code)}`;
  return `${dollars} for ${twoDecimals(trade.fiat)} ${trade.fiat_currency_code ?? ''}`;
};
