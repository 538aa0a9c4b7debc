import type { PayoutRecipient } from '@/agent/core/data/records/payments';
import { unansweredOrders, type UnansweredOrder } from '@/agent/core/data/unansweredOrders';
import { parseAmount } from '@/agent/core/rules/numbers';
import { digitsOf } from '@/core/data/digitsOf';
import { digest } from '@/platform/digest';
import type { PayoutDestination } from '../rules/bankDestination';
import type { PayoutOrder } from '../rules/bankOrder';

/** An order as it is noted before it leaves. */
export interface NotedPayout extends Omit<UnansweredOrder, 'time'> {
  /** Whether it may have been carried out before. */
  isInDoubt?: boolean;
}

/** What a token of another currency is worth moves between two tries. */
const PRICE_MOVES = 0.01;

const newAccount = ({ partnerMetadata }: PayoutOrder) => {
  const destination = partnerMetadata?.destination as Partial<PayoutDestination> | undefined;
  const { payout_instrument: payout = {}, beneficiary_info: person = {} } = destination ?? {};
  const { account_holder_name: _name, ...account } = payout;
  return { ...account, phone: account.account_number ? undefined : person.beneficiary_phone_number };
};

/** A saved recipient, or what the money of somebody new goes to: the rest of their details may be mended. */
const receiverOf = (order: PayoutOrder): string => order.recipientId ?? JSON.stringify(newAccount(order));

const accountOf = (order: PayoutOrder) => {
  const { account_number: number, phone } = newAccount(order) as Record<string, unknown>;
  return number ?? phone;
};

/** What a saved recipient and the details that it was saved from have in common. */
const knownAs = (name: string | undefined, account: unknown) =>
  digest(`${name ?? ''} ${digitsOf(String(account ?? '')).slice(-4)}`);

const matterOf = ({ fiatCurrency, paymentMethod, sourceTokenId }: PayoutOrder) =>
  JSON.stringify([fiatCurrency, paymentMethod, sourceTokenId]);

/**
 * What an order is to be noted as: the same one as an earlier one that nobody knows the end of, or a new one.
 * Who is saved is unknown when the recipients could not be read.
 */
export const notedPayout = async (order: PayoutOrder, saved?: PayoutRecipient[]): Promise<NotedPayout> => {
  const { userId, recipientId, saveRecipient, recipientLabel, sourceTokenId } = order;
  const matter = matterOf(order);
  const amount = parseAmount(order.cryptoAmount);
  const receiver = await digest(receiverOf(order));
  const chosen = saved?.find(({ id }) => id === recipientId);
  const name = chosen && (await knownAs(chosen.label ?? chosen.beneficiaryName, chosen.maskedAccount));

  const isSameAmount = (earlier: number) =>
    sourceTokenId ? Math.abs(earlier - amount) <= amount * PRICE_MOVES : earlier === amount;
  const isSame = ({ facts }: UnansweredOrder) => {
    if (facts.matter !== matter || !isSameAmount(Number(facts.amount))) return false;
    if (facts.receiver === receiver) return true;
    // Its new recipient may have been saved with it, and be chosen from the list now.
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
