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
  /** Whether it is an earlier order once more. Whoever meant a second one has to learn that only one is paid. */
  isRepeat?: boolean;
  terms: PayoutTerms;
}

/** The price of an order. A further try keeps that of the first, so that it is known what is paid out in the end. */
interface PayoutTerms extends Pick<PayoutOrder, 'externalQuoteId' | 'cryptoAmount' | 'fiatAmount'> {
  netPayout: number;
}

/** An order that is about to be sent. */
interface NextPayout {
  order: PayoutOrder;
  netPayout: number;
  /** The sum of another token than USDq, as the person chose it; its worth in dollars moves between two tries. */
  sourceLabel?: string;
  /** The saved recipients; missing where they could not be read. */
  saved?: PayoutRecipient[];
}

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
 * it is the note of that one, with its key and its price.
 */
export const notedPayout = async ({
  order,
  netPayout,
  sourceLabel,
  saved,
}: NextPayout): Promise<NotedPayout> => {
  const { userId, recipientId, saveRecipient, recipientLabel } = order;
  const { externalQuoteId, cryptoAmount, fiatAmount } = order;
  const terms = { externalQuoteId, cryptoAmount, fiatAmount, netPayout };
  const matter = matterOf(order);
  const amount = sourceLabel ?? toAmount(cryptoAmount);
  const receiver = await digest(receiverOf(order));
  const chosen = saved?.find(({ id }) => id === recipientId);
  const name = chosen && (await knownAs(chosen.label ?? chosen.beneficiaryName, chosen.maskedAccount));

  const isSame = ({ facts }: UnansweredOrder) => {
    if (facts.matter !== matter || facts.amount !== amount) return false;
    if (facts.receiver === receiver) return true;
    // The earlier order may have saved its new recipient, who is now chosen from the list.
    const wasSaved = Array.isArray(facts.savedBefore) && facts.savedBefore.includes(receiver);
    return name !== undefined && facts.savedAs === name && !wasSaved;
  };

  const earlier = (await unansweredOrders.of(userId)).find(isSame);
  if (earlier) {
    const first = (earlier.facts.terms as PayoutTerms | undefined) ?? terms;
    return {
      userId,
      key: earlier.key,
      facts: { ...earlier.facts, terms: first },
      terms: first,
      isInDoubt: true,
      isRepeat: true,
    };
  }
  const facts = {
    terms,
    matter,
    amount,
    receiver,
    ...(saveRecipient && {
      savedAs: await knownAs(recipientLabel, accountOf(order)),
      savedBefore: saved && (await Promise.all(saved.map(({ id }) => digest(id)))),
    }),
  };
  return { userId, key: order.idempotencyKey, facts, terms };
};
