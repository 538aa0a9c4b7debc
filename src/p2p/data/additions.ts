import { hasTexts } from '@/core/data/hasTexts';
import { readAgain } from '@/core/data/queryClient';
import { addOnce } from '@/core/flow/addOnce';
import { notDone } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { readLatest } from '@/core/flow/withLatest';
import type { P2PBankAccount, P2PBankAccountForm, P2POnlineWalletForm } from './accountRecords';
import { withExpiry } from '../trades/rules/tradeTimes';
import { isTradingAlready } from './failureText';
import type { CreateOfferRequest, OfferHit } from './offerRecords';
import { p2pQueries } from './p2pQueries';
import { p2pQueryKeys } from './p2pQueryKeys';
import p2pRepository from './P2PRepository';
import { isSameId } from './readers';
import type { CreateTradeRequest, P2PTrade } from './tradeRecords';

/** The newest records of a list that screens read page by page. */
const listOf = <Row>(name: string, queryFn: () => Promise<Row[]>) => ({
  queryKey: ['p2p-newest', name],
  queryFn,
});

const isNear = (sum: unknown, asked: unknown) => Math.abs(Number(sum) - Number(asked)) < 0.01;

const RUNNING = ['pending_payment', 'payment_paid'];

/**
 * Opens a trade. Of its two amounts only the typed one is exact, the other may come back rounded. With one user only
 * one trade runs at a time, which the second copy of a request is told.
 */
export const openTrade = (request: CreateTradeRequest): Promise<P2PTrade> =>
  addOnce<P2PTrade>({
    list: listOf('trades', async () => (await p2pRepository.getTradeList(1)).trades),
    asked: request,
    isAskedFor: (trade) =>
      RUNNING.includes(withExpiry(trade).external_status ?? '') &&
      isSameId(trade.offer_id, request.offer_id) &&
      (isNear(trade.crypto_amount, request.crypto_amount) || isNear(trade.fiat, request.fiat)),
    isWantedOnce: true,
    send: async () => (await p2pRepository.createTrade(request)).trade,
    isSecondCopy: isTradingAlready,
  });

const ACCOUNT_GONE =
  'The account that you chose for this offer has been removed. Go back, and choose its payment method again.';

/** Fails where the broker has removed the chosen account since, such as on another phone: others would still pay there. */
const checkAccount = async ({ bank_accounts, trade_details: url }: CreateOfferRequest) => {
  const account = JSON.parse(bank_accounts) as P2PBankAccount | null;
  const accounts = account && (await readLatest(() => p2pRepository.getBankAccounts({ hadAny: true })));
  const wallets = url && (await readLatest(() => p2pRepository.getBankOnlineWallets({ hadAny: true })));
  // One that came without its id or address may be the chosen one.
  const isGone =
    accounts?.every(({ id }) => id !== '' && !isSameId(id, account?.id)) ||
    (wallets && wallets.every((wallet) => wallet.url && wallet.url !== url));
  if (!isGone) return;
  // The accounts to choose from still hold it.
  readAgain(p2pQueryKeys.bankAccounts(), p2pQueryKeys.onlineWallets());
  throw notDone(ACCOUNT_GONE);
};

export const publishOffer = async (offer: CreateOfferRequest, onSearch?: () => void) => {
  await checkAccount(offer);
  return addOnce<OfferHit, void>({
    list: listOf('offers', async () => {
      const { offer_type_field: type, fiat_currency_code: currency } = offer;
      return (await p2pRepository.getMyOffers({ type, currency })).hits;
    }),
    asked: offer,
    isAskedFor: ({ active, customOfferLabel, paymentMethod, rangeMin, rangeMax, availableAmount }) =>
      active !== false &&
      hasTexts(
        [customOfferLabel, paymentMethod.name],
        [offer.custom_offer_label, offer.payment_method_label],
      ) &&
      Number(rangeMin) === offer.range_min &&
      Number(rangeMax) === offer.range_max &&
      isNear(availableAmount, offer.amount),
    send: () => p2pRepository.createOffer(offer),
    onSearch,
  });
};

export const addBankAccount = (account: P2PBankAccountForm) =>
  addOnce({
    list: p2pQueries.getBankAccounts(),
    asked: account,
    isAskedFor: ({ accountNumber, fiatCurrency }) =>
      hasTexts([accountNumber, fiatCurrency.code], [account.account_number, account.currency]),
    send: () => p2pRepository.createBankAccount(account),
  });

export const addOnlineWallet = (wallet: P2POnlineWalletForm) =>
  addOnce({
    list: p2pQueries.getOnlineWallets(),
    asked: wallet,
    // The address of a page knows capitals: one that was corrected is another one.
    isAskedFor: ({ url = '', caption }) =>
      url.trim() === wallet.url.trim() && hasTexts({ caption }, { caption: wallet.caption }),
    isWantedOnce: true,
    send: () => p2pRepository.createOnlineWallet(wallet),
  });

/** Sends the application of a broker. It has arrived once the server says that it is under review. */
export const applyAsBroker = (application: FormData) =>
  sendOnce<unknown>({
    send: () => p2pRepository.becomeBroker(application),
    find: async () => (await p2pRepository.checkBrokerStatus()).status === 'pending' || undefined,
  });
