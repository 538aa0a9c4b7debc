import type { PayoutRecipient } from '@/agent/core/data/records/payments';
import { unansweredOrders, type UnansweredOrder } from '@/agent/core/data/unansweredOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { digitsOf } from '@/core/data/digitsOf';
import { digest } from '@/platform/digest';
import type { PayoutDestination } from '../rules/bankDestination';
import type { PayoutOrder } from '../rules/bankOrder';

/** A payout order as it is noted on the device before it is sent. */
export interface NotedPayout extends Omit<UnansweredOrder, 'time'> {
  /** Whether an earlier try of this order got no answer, and may have been carried out. */
  isInDoubt?: boolean;
}

/** By how much, as a share, the same order may differ at its next try: the price of its token moves. */
const PRICE_MOVES = 0.01;

const newAccount = ({ partnerMetadata }: PayoutOrder) => {
  const destination = partnerMetadata?.destination as Partial<PayoutDestination> | undefined;
  const { payout_instrument: payout = {}, beneficiary_info: person = {} } = destination ?? {};
  const { account_holder_name: _name, ...account } = payout;
  return { ...account, phone: account.account_number ? undefined : person.beneficiary_phone_number };
};

/**
 * Who is paid by an order: the id of a saved recipient, or the account of a new one. Their other details may
 * be corrected between two tries, and it is still the same receiver.
 */
const receiverOf = (order: PayoutOrder): string => order.recipientId ?? JSON.stringify(newAccount(order));

const accountOf = (order: PayoutOrder) => {
  const { account_number: number, phone } = newAccount(order) as Record<string, unknown>;
  return number ?? phone;
};

/**
 * Recognises a recipient who was saved with an order: the digest of a name and the last digits of an account,
 * which both the typed details and the list of saved recipients have.
 */
const knownAs = (name: string | undefined, account: unknown) =>
  digest(`${name ?? ''} ${digitsOf(String(account ?? '')).slice(-4)}`);

const matterOf = ({ fiatCurrency, paymentMethod, sourceTokenId }: PayoutOrder) =>
  JSON.stringify([fiatCurrency, paymentMethod, sourceTokenId]);

/**
 * The note for an order that is about to be sent. When an earlier order with the same content got no answer,
 * it is the note of that one, with its key. `saved` is missing where the recipients could not be read.
 */
export const notedPayout = async (order: PayoutOrder, saved?: PayoutRecipient[]): Promise<NotedPayout> => {
  const { userId, recipientId, saveRecipient, recipientLabel, sourceTokenId } = order;
  const matter = matterOf(order);
  const amount = toAmount(order.cryptoAmount);
  const receiver = await digest(receiverOf(order));
  const chosen = saved?.find(({ id }) => id === recipientId);
  const name = chosen && (await knownAs(chosen.label ?? chosen.beneficiaryName, chosen.maskedAccount));

  const isSameAmount = (earlier: number) =>
    sourceTokenId ? Math.abs(earlier - amount) <= amount * PRICE_MOVES : earlier === amount;
  const isSame = ({ facts }: UnansweredOrder) => {
    if (facts.matter !== matter || !isSameAmount(Number(facts.amount))) return false;
    if (facts.receiver === receiver) return true;
    // The earlier order may have saved its new recipient, who is now chosen from the list.
    const wasSaved = Array.isArray(facts.savedBefore) && facts.savedBefore.includes(receiver);
    return name !== undefined && facts.savedAs === name && !wasSaved;
  };

  const earlier = (await unansweredOrders.of(userId)).find(isSame);
  if (earlier) return { userId, key: earlier.key, facts: earlier.facts, isInDoubt: true };
  const facts = {
    matter,
    amount,
    receiver,
    ...(saveRecipient && {
      savedAs: await knownAs(recipientLabel, accountOf(order)),
      savedBefore: saved && (await Promise.all(saved.map(({ id }) => digest(id)))),
    }),
  };
  return { userId, key: order.idempotencyKey, facts };
};
