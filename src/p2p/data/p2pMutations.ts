/*
 * Describes the changes of the market as mutation options: what is sent, and which cached data is
 * read again afterwards. Edits, deletions and messages call `p2pRepository`, while changes that
 * create a record use the functions of `additions` and carry a `mutationKey`. `shownBy` supplies
 * the step that follows success and failure alike. The keys handed to it are prefixes from
 * `p2pQueryKeys`, so one of them can stand for lists and details together.
 */
import { mutationOptions, type QueryKey } from '@tanstack/react-query';
import type { Id } from '@/core/data/read';
import { DASHBOARD_KEY } from '@/core/data/useDashboardData';
import { readAfter } from '@/core/flow/readAfter';
import { addBankAccount, addOnlineWallet, applyAsBroker, openTrade, publishOffer } from './additions';
import type { ChangeOfferStatusRequest, CreateOfferRequest, EditOfferRequest } from './offerRecords';
import { p2pQueryKeys } from './p2pQueryKeys';
import p2pRepository from './P2PRepository';
import type { P2PTradeAction } from './tradeRecords';

/**
 * Uses `onSettled` rather than `onSuccess`, because after a refusal or a lost answer the cache may
 * be out of date too. The failure is passed on so that `readAfter` can tell the cases apart; it is
 * null after a success. React Query waits for a returned promise before the mutation settles.
 */
const shownBy = (...keys: QueryKey[]) => ({
  onSettled: (_answer: unknown, failure: unknown) => readAfter(failure, ...keys),
});

export const p2pMutations = {
  // `onSearch` is handed to `publishOffer` and is not part of the key, so forms with different
  // callbacks still share one key.
  createOffer: (onSearch?: () => void) =>
    mutationOptions({
      mutationKey: ['p2p', 'publish-offer'],
      mutationFn: (offer: CreateOfferRequest) => publishOffer(offer, onSearch),
      ...shownBy(p2pQueryKeys.offers()),
    }),
  editOffer: () =>
    mutationOptions({
      mutationFn: ({ id, params }: { id: Id; params: EditOfferRequest }) =>
        p2pRepository.editOffer(id, params),
      ...shownBy(p2pQueryKeys.offers()),
    }),
  // The key `offers()` is the start of the keys of searches and of single offers, so both are
  // covered by the one entry.
  changeOfferStatus: () =>
    mutationOptions({
      mutationFn: ({
        id,
        params,
      }: {
        id: Id;
        params: ChangeOfferStatusRequest;
        username?: string;
        type?: string;
      }) => p2pRepository.changeOfferStatus(id, params),
      ...shownBy(p2pQueryKeys.offers()),
    }),
  // The id becomes a text in the key, so 5 and "5" count as the same offer.
  createTrade: (offerId: Id) =>
    mutationOptions({
      // While one trade is looked for, the forms of other offers are free.
      mutationKey: ['p2p', 'open-trade', String(offerId)],
      mutationFn: openTrade,
      // When only the answer was lost, the escrow holds the money all the same.
      ...shownBy(p2pQueryKeys.trades(), DASHBOARD_KEY),
    }),
  // Chat keys begin with the key of the trades as well, so this prefix takes in the messages of a
  // trade along with its record.
  updateTradeStatus: () =>
    mutationOptions({
      mutationFn: ({ tradeId, action }: { tradeId: Id; action: P2PTradeAction }) =>
        p2pRepository.updateTradeStatus(tradeId, action),
      ...shownBy(p2pQueryKeys.trades()),
    }),
  sendMessage: () =>
    mutationOptions({
      mutationFn: ({ tradeId, params }: { tradeId: Id; params: { message: string } }) =>
        p2pRepository.sendMessage(tradeId, params),
      // Written out instead of using `shownBy`, because the key depends on the trade, which is
      // known only from the variables of the call.
      onSettled: (_message, failure, { tradeId }) => readAfter(failure, p2pQueryKeys.chatMessages(tradeId)),
    }),
  // Names no key to read again. An active chat query polls on its own every five seconds.
  uploadAttachment: () =>
    mutationOptions({
      mutationFn: ({ tradeId, formData }: { tradeId: Id; formData: FormData }) =>
        p2pRepository.uploadChatAttachment(tradeId, formData),
    }),
  markMessagesRead: () =>
    mutationOptions({
      mutationFn: ({ tradeId, params }: { tradeId: Id; params: object }) =>
        p2pRepository.readChatMessages(tradeId, params),
    }),
  createBankAccount: () =>
    mutationOptions({
      mutationKey: ['p2p', 'add-bank-account'],
      mutationFn: addBankAccount,
      ...shownBy(p2pQueryKeys.bankAccounts()),
    }),
  // The banks of a country are cached under this prefix too, so they belong to what is read again.
  deleteBankAccount: () =>
    mutationOptions({
      mutationFn: (id: Id) => p2pRepository.deleteBankAccount(id),
      ...shownBy(p2pQueryKeys.bankAccounts()),
    }),
  createOnlineWallet: () =>
    mutationOptions({
      mutationKey: ['p2p', 'add-online-wallet'],
      mutationFn: addOnlineWallet,
      ...shownBy(p2pQueryKeys.onlineWallets()),
    }),
  deleteOnlineWallet: () =>
    mutationOptions({
      mutationFn: (id: Id) => p2pRepository.deleteOnlineWallet(id),
      ...shownBy(p2pQueryKeys.onlineWallets()),
    }),
  // The broker status counts as fresh for five minutes, so without this step the status from
  // before the application could stay on screen for that long.
  becomeBroker: () =>
    mutationOptions({
      mutationKey: ['p2p', 'apply-as-broker'],
      mutationFn: applyAsBroker,
      ...shownBy(p2pQueryKeys.brokerStatus()),
    }),
};
