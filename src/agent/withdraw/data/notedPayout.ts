import type { LinkedCard, PayoutRecipient } from '@/agent/core/data/records/payments';
import { TOLD_WITHIN_MS, unansweredOrders, type UnansweredOrder } from '@/agent/core/data/unansweredOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { digitsOf } from '@/core/data/digitsOf';
import { plainText } from '@/core/data/hasTexts';
import { serverNow } from '@/core/data/serverTime';
import { digest } from '@/platform/digest';
import type { PayoutDestination } from '../rules/bankDestination';
import type { PayoutOrder } from '../rules/bankOrder';
import { LINKED_CARD, type ExtraField } from '../rules/corridorFields';

/** A payout order as it is noted on the device before it is sent. */
export interface NotedPayout extends Omit<UnansweredOrder, 'time'> {
  /** Whether an earlier try of this order got no answer, and may have been carried out. */
  isUnanswered?: boolean;
  /** Whether it is an earlier order once more. Whoever meant a second one has to learn that only one is paid. */
  isRepeat?: boolean;
  /** Whether the earlier one may have been paid at another price: then nobody knows the sum. */
  isSumUnknown?: boolean;
  terms: PayoutTerms;
}

/**
 * The price of an order. A further try keeps that of the first as long as it may be good, so that it is known what is paid
 * out in the end.
 */
interface PayoutTerms extends Pick<PayoutOrder, 'externalQuoteId' | 'cryptoAmount' | 'fiatAmount'> {
  netPayout: number;
}

/** An order that is about to be sent. */
interface NextPayout {
  order: PayoutOrder;
  netPayout: number;
  /** The sum of another token than USDq, as the person chose it; its worth in dollars moves between two tries. */
  sourceLabel?: string;
  /** The saved recipients. */
  saved?: PayoutRecipient[];
  /** The person's linked cards. */
  cards?: LinkedCard[];
  /** The fields that only this corridor asks for. */
  extras?: ExtraField[];
}

/** What corridors call the account or the card. Beside it, a code such as the BIC may be corrected. */
const ACCOUNT_KEYS = ['account_number', 'iban', 'clabe', LINKED_CARD, 'upi_id'];

/**
 * The account or the card that a new recipient is paid on. Where none has a known name, all that was typed stands for
 * it, or else the phone. What is picked from a list, such as a network, names none.
 */
const accountOf = (destination: Partial<PayoutDestination>, extras: ExtraField[]): string => {
  const { payout_instrument: payout = {}, beneficiary_info: person = {} } = destination;
  const typed = extras
    .filter((extra) => extra.group === 'payout' && !extra.enum)
    .map(({ key }) => payout[key] ?? '')
    .join(' ')
    .trim();
  const account = ACCOUNT_KEYS.map((key) => payout[key]).find(Boolean);
  return String(account ?? (typed || (person.beneficiary_phone_number ?? JSON.stringify(destination))));
};

/** The end of an account's, a card's or a phone's number, which is all that is shown of a saved one. */
const endOf = (account: unknown) => digitsOf(String(account ?? '')).slice(-4);

/** The currency, and the way in which it is paid. */
const matterOf = ({ fiatCurrency, paymentMethod, sourceTokenId }: PayoutOrder) =>
  JSON.stringify([fiatCurrency, paymentMethod, sourceTokenId]);

const readMatter = ({ matter = '[]' }: UnansweredOrder['facts']) => {
  const [currency, , token] = JSON.parse(String(matter)) as unknown[];
  return { currency, token };
};

/**
 * The note for an order that is about to be sent. When an earlier order of the same sum to the same receiver got no
 * answer, it is the note of that one, with its key, and with its price where it is paid in the same way. The receiver is
 * the same when the account, the card or the phone is: all else may be corrected between two tries. Of a saved one only
 * the end of that is known, so the name has to be the same, too; each method has a record of its own for it.
 */
export const notedPayout = async ({
  order,
  netPayout,
  sourceLabel,
  saved,
  cards,
  extras = [],
}: NextPayout): Promise<NotedPayout> => {
  const { userId, recipientId, externalQuoteId, cryptoAmount, fiatAmount } = order;
  const terms = { externalQuoteId, cryptoAmount, fiatAmount, netPayout };
  const destination = (order.partnerMetadata?.destination ?? {}) as Partial<PayoutDestination>;
  const account = accountOf(destination, extras);
  const chosen = saved?.find(({ id }) => id === recipientId);
  const end = recipientId
    ? endOf(chosen?.maskedAccount)
    : endOf(cards?.find(({ uuid }) => uuid === account)?.last4_digits ?? account);
  const names = recipientId
    ? [chosen?.label, chosen?.beneficiaryName]
    : [order.recipientLabel, destination.beneficiary_info?.beneficiary_name];
  const facts = {
    terms,
    matter: matterOf(order),
    amount: sourceLabel ?? toAmount(cryptoAmount),
    dollars: toAmount(cryptoAmount),
    isSaved: recipientId !== undefined,
    receiver: await digest(recipientId ?? account.replace(/[\s-]/g, '').toUpperCase()),
    knownAs: await Promise.all(
      names.filter((name) => name && end).map((name) => digest(`${plainText(name)} ${end}`)),
    ),
  };

  const { currency, token } = readMatter(facts);
  const isSame = ({ facts: first }: UnansweredOrder) => {
    const before = readMatter(first);
    return (
      before.currency === currency &&
      (before.token === token ? first.amount === facts.amount : first.dollars === facts.dollars) &&
      (first.receiver === facts.receiver ||
        ((first.isSaved || facts.isSaved) &&
          facts.knownAs.some((each) => (first.knownAs as string[] | undefined)?.includes(each))))
    );
  };
  const earlier = (await unansweredOrders.of(userId)).find(isSame);
  if (!earlier) return { userId, key: order.idempotencyKey, facts, terms };
  const { isSaved, receiver, knownAs, matter } = earlier.facts;
  const first = earlier.facts.terms as PayoutTerms | undefined;
  const isGood = matter === facts.matter && serverNow() - earlier.time < TOLD_WITHIN_MS;
  const agreed = (isGood && first) || terms;
  const isSumUnknown = Boolean(earlier.facts.isSumUnknown) || agreed !== first;
  return {
    userId,
    key: earlier.key,
    facts: { ...facts, isSaved, receiver, knownAs, isSumUnknown, terms: agreed },
    terms: agreed,
    isUnanswered: true,
    isRepeat: true,
    isSumUnknown,
  };
};
