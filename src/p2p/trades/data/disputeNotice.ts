import { queryClient } from '@/core/data/queryClient';
import { isRow, requiredText, type Id } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';
import { findArrived } from '@/core/flow/lateArrival';
import { pause } from '@/core/flow/pause';
import { sendOnce } from '@/core/flow/sendOnce';
import { p2pApi } from '../../data/p2pApi';
import { isSameId } from '../../data/readers';
import { readDispute, type TradeDispute } from '../../data/tradeRecords';
import { plainText } from '../rules/chatEntries';
import { disputeMessages, isFiledByOther } from '../rules/disputeMessages';
import { payee } from '../rules/paymentDetails';
import { knownOf, tradeQueries } from './tradeQueries';

const BEFORE_NOTICE_MS = 1000;

/** The trades whose dispute was opened here, and still needs its notice; the app may be closed meanwhile. */
const untold = storedList('session.untold-disputes', ({ tradeId }) => ({ tradeId: requiredText(tradeId) }));

const noteUntold = (tradeId: Id, isUntold: boolean) =>
  untold.change((trades) => [
    ...trades.filter((trade) => trade.tradeId !== String(tradeId)),
    ...(isUntold ? [{ tradeId: String(tradeId) }] : []),
  ]);

/** To be called before a dispute is opened. */
export const expectNotice = (tradeId: Id) => noteUntold(tradeId, true);
export const isUntold = async (tradeId: Id): Promise<boolean> =>
  (await untold.all()).some((trade) => trade.tradeId === String(tradeId));

interface Notice {
  /** The id of the dispute, where it is known. */
  id?: Id;
  isSent: boolean;
}

/** The latest notice of each trade; remembered until the person signs out, whichever screen asks. */
const NOTICES = ['p2p', 'dispute-notices'] as const;
queryClient.setQueryDefaults(NOTICES, { gcTime: Infinity });

const currentDispute = async (tradeId: Id): Promise<TradeDispute | undefined> =>
  (await queryClient.fetchQuery(tradeQueries.disputes(tradeId)))[0];

const write = (tradeId: Id, message: string) =>
  sendOnce<unknown>({
    send: () => p2pApi.sendMessage(tradeId, { message }),
    find: async () => {
      const { data: messages } = await p2pApi.getChatMessages(tradeId);
      return messages.find((sent) => plainText(sent.message ?? '') === plainText(message));
    },
  });

/**
 * Tells the other side in the chat that the person has filed a dispute, once for each dispute. `known` is what the
 * trade's screen held then: nothing of it is left once the person has left the screen. `answer` is that to the filing,
 * if there was one: it names both sides, which the trade's list of disputes may not.
 */
export const tellOfDispute = async (
  tradeId: Id,
  known: ReturnType<typeof knownOf>,
  answer?: unknown,
): Promise<void> => {
  await pause(BEFORE_NOTICE_MS);
  const filed = isRow(answer) ? readDispute(answer) : undefined;
  const dispute = filed?.respondent_name ? filed : await findArrived(() => currentDispute(tradeId));
  const latest = knownOf(tradeId);
  const { trade, ...seen } = latest.offer ? latest : known;
  if (!dispute || !trade) {
    // The filing and the trade that shows it both lead here: the notice may be out by now.
    if (!(await isUntold(tradeId))) return;
    throw new Error('The dispute could not be read.');
  }
  // Who has left early may not have read the offer, which names the account that was to be paid.
  const reading = seen.offer ? seen : queryClient.fetchQuery(tradeQueries.offer(tradeId, trade.offer_id));
  const { offer, bankAccount } = await Promise.resolve(reading).catch(() => seen);
  const notice = [...NOTICES, String(tradeId)];
  const told = queryClient.getQueryData<Notice>(notice);
  // The answer to a filing may lack the id: then it is the same dispute that the trade's list names.
  const isTold = told && (!told.id || !dispute.id || isSameId(told.id, dispute.id));
  const send = async () => {
    queryClient.setQueryData<Notice>(notice, { id: dispute.id, isSent: false });
    try {
      const bankAccounts = payee(trade, bankAccount);
      await write(tradeId, disputeMessages({ disputeData: dispute, tradeData: trade, offer, bankAccounts }));
      queryClient.setQueryData<Notice>(notice, { id: dispute.id, isSent: true });
      await noteUntold(tradeId, false);
    } catch (failure) {
      queryClient.removeQueries({ queryKey: notice });
      throw failure;
    }
  };
  if (isFiledByOther(dispute, trade) || (isTold && told.isSent)) await noteUntold(tradeId, false);
  else if (!isTold) await send();
};
