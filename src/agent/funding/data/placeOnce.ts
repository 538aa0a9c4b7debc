import { refreshAgents } from '@/agent/core/data/queries';
import type { OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { TOLD_WITHIN_MS, unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { isKeyUsedUp } from '@/agent/core/rules/depositOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { rememberSession } from '@/core/auth/confirmSession';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { findNew, idsBefore, sendOnce, waitToSend } from '@/core/flow/sendOnce';
import { digest } from '@/platform/digest';
import { randomId } from '@/platform/randomId';
import { noteDeposit } from './depositsBegun';

type DepositRequest = Omit<OnrampOrderRequest, 'idempotencyKey'>;

/** What a placed order tells of what was asked for. */
type Terms = Pick<DepositRequest, 'partnerKey' | 'fiatCurrency' | 'fiatAmount'>;

/** What an order is found by in the list of deposits. */
interface Sought extends Terms {
  /** The deposits that were there before it was sent. */
  before?: { id: string }[];
}

const findPlaced = async (userId: string, { before, ...asked }: Sought): Promise<PaymentOrder | undefined> =>
  findNew(
    await agentsRepository.getDepositOrders(userId),
    before,
    ({ partnerKey, fiatCurrency, fiatAmount }) =>
      partnerKey === asked.partnerKey &&
      fiatCurrency === asked.fiatCurrency &&
      toAmount(fiatAmount) === toAmount(asked.fiatAmount),
  );

/** Such a refusal proves that a first copy of the order has reached the partner. */
const hasBeenPlaced = (refusal: unknown) => isKeyUsedUp(messageOf(refusal));

/**
 * Places a deposit order under an idempotency key of its own. One without an answer may have been placed: it is
 * looked for, and asked for again with the same `content`, by whichever screen, it goes out under the same key. A
 * refusal of that further try says nothing of the first: a new key is used only once the first can no longer arrive.
 */
export const placeOnce = async (content: unknown, request: DepositRequest): Promise<PaymentOrder> => {
  const { userId, partnerKey, fiatCurrency, fiatAmount } = request;
  const isStillSignedIn = await rememberSession();
  const deposit = await digest(JSON.stringify(content));
  const sent = await unansweredOrders.of(userId, TOLD_WITHIN_MS);
  const unanswered = sent.find(({ facts }) => facts.deposit === deposit);
  const key = unanswered?.key ?? randomId();
  let sought = (unanswered?.facts.sought as Sought | undefined) ?? { partnerKey, fiatCurrency, fiatAmount };
  const readFirst = async () => {
    const before = await idsBefore(() => agentsRepository.getDepositOrders(userId));
    sought = { ...sought, before };
  };
  const reading = unanswered ? undefined : readFirst();
  await waitToSend(reading);
  /** Whether the last look has told that there is no such order. */
  let isAbsent = false;
  const find = async () => {
    isAbsent = false;
    await reading;
    const found = await findPlaced(userId, sought);
    isAbsent = !found;
    return found;
  };

  await unansweredOrders.keep({ userId, key, facts: { deposit, sought } });
  void reading?.then(() => unansweredOrders.add(key, { sought }));
  try {
    const order = await sendOnce({
      send: () => agentsRepository.createOnrampOrder({ ...request, idempotencyKey: key }),
      find,
      isSecondCopy: hasBeenPlaced,
      firstSentAt: unanswered?.time,
      isStillSignedIn,
    });
    await unansweredOrders.forget(key);
    noteDeposit();
    return order;
  } catch (failure) {
    const isKeyDead = hasBeenPlaced(failure);
    const mayBeForgotten = !mayBeCarriedOut(failure) && (isAbsent || !unanswered);
    if (isKeyDead || mayBeForgotten) await unansweredOrders.forget(key);
    // The partner knows the key of an order that it has not placed: the next try has another one.
    if (isKeyDead && isAbsent)
      throw new NormalizedError({
        code: 'KEY_USED_UP',
        message: 'Please try again.',
        status: statusOf(failure),
      });
    throw failure;
  } finally {
    // Also after a failure: the order may have been placed, and the activity shows it then.
    void refreshAgents();
  }
};
