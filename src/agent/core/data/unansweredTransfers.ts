import { serverNow } from '@/core/data/serverTime';
import { findNew, idsBefore, waitToSend } from '@/core/flow/sendOnce';
import { outcomeOf, type Outcome } from '@/core/flow/settling';
import { digest } from '@/platform/digest';
import { toAmount } from '../rules/numbers';
import { isMovementOf } from '../rules/transfer';
import type { TransferPayload } from './records/transfers';
import { agentsRepository } from './repository';
import { TOLD_WITHIN_MS, unansweredOrders } from './unansweredOrders';

type Ids = { id: string }[];

/** Transfers arrive at once: who sends the same on another day means a second one. */
const DAY_MS = 24 * 60 * 60_000;

/** The keys of transfers whose answer is still awaited. */
const underWay = new Set<string>();

/** What makes two transfers the same to a person. */
export const subjectOf = ({ walletId, tokenId, recipientAccountId, amount }: TransferPayload) =>
  JSON.stringify([walletId, tokenId, recipientAccountId, toAmount(amount)]);

const movementsOf = async (payload: TransferPayload) =>
  (await agentsRepository.getTransactions(payload.userExtId)).filter((row) => isMovementOf(payload, row));

/** The movements like this transfer that there are before it is sent; to be read while its code is typed. */
export const movementsBefore = (payload: TransferPayload) => idsBefore(() => movementsOf(payload));

/**
 * Notes a transfer on the device, to be awaited before it is sent. It stays noted until somebody knows how it
 * ended, also when the app was closed. `code` names the code that confirms it: a code moves money once, however
 * often it is sent.
 */
export const noteTransfer = async (
  payload: TransferPayload,
  code: string,
  known = movementsBefore(payload),
) => {
  const { userExtId: userId } = payload;
  const key = `transfer:${code}`;
  underWay.add(key);
  const earlier = (await unansweredOrders.of(userId)).find((order) => order.key === key);
  const reading = earlier ? Promise.resolve(earlier.facts.before as Ids | undefined) : known;
  await waitToSend(reading);
  const facts = { ...earlier?.facts, transfer: await digest(subjectOf(payload)) };
  await unansweredOrders.keep({ userId, key, facts });
  if (!earlier) void reading.then((before) => unansweredOrders.add(key, { before }));

  let isListed = false;
  const unanswered = () => void underWay.delete(key);
  const forget = () => {
    unanswered();
    void unansweredOrders.forget(key);
  };
  return {
    /** Looks once for the movement that this transfer has made; one that still settles is none yet. */
    find: async () => {
      const before = await reading;
      const row = findNew(await movementsOf(payload), before, () => true);
      isListed ||= row !== undefined;
      return row && outcomeOf(row) !== 'pending' ? row : undefined;
    },
    /** Whether a look has found its movement, which may still settle. */
    isListed: () => isListed,
    /** Whether the same code was sent before, and got no clear answer. */
    isRepeat: earlier !== undefined,
    /** For a transfer that may still be carried out. */
    unanswered,
    forget,
    /** For a refusal of this try: it tells nothing of an earlier one without an answer. */
    refused: earlier ? unanswered : forget,
  };
};

/**
 * What has become of the same transfer, sent within a day without an answer; null where there is none. Fails
 * where there is one, and the history does not tell.
 */
export const readEarlierTransfer = async (payload: TransferPayload): Promise<Outcome | null> => {
  const transfer = await digest(subjectOf(payload));
  const earlier = (await unansweredOrders.of(payload.userExtId, DAY_MS)).find(
    ({ key, facts }) => facts.transfer === transfer && !underWay.has(key),
  );
  if (!earlier) return null;
  const row = findNew(await movementsOf(payload), earlier.facts.before as Ids | undefined, () => true);
  if (row) return outcomeOf(row);
  return serverNow() - earlier.time > TOLD_WITHIN_MS ? 'failed' : 'pending';
};
