import type { CardDetail, CardRequest } from '@/cards/data/cardRecords';
import type { Id } from '@/core/data/read';
import { sendMail } from './mails';
import { notify } from './notifications';
import { shareOfPerson, type Person } from './person';
import { walletOf } from './wallet';

/** The time until a physical card is delivered; `card_delivery_ms` of a person sets it. */
const DELIVERY_MS = 15_000;

const FEES: Record<string, number | undefined> = {
  metal_gold: 1120,
  metal_silver: 770,
  metal_black: 620,
  plastic: 400,
};

/** The coupons, each for one type of card; upper and lower case do not matter. */
const COUPONS = [
  { coupon_code: 'GOLD-START', card_type: 'metal_gold', discounted_fee: '896.00' },
  { coupon_code: 'SILVER-25', card_type: 'metal_silver', discounted_fee: '577.50' },
  { coupon_code: 'FIRST-CARD', card_type: 'plastic', discounted_fee: '320.00' },
  { coupon_code: 'FREE-CARD', card_type: 'plastic', discounted_fee: '0.00' },
];

interface Delivery {
  request: CardRequest;
  number: string;
  arrivesAt: number;
}

interface Cards {
  requests: CardRequest[];
  /** The ids of the cards that the person has had before the start. */
  used: Id[];
  /** The physical cards that are on their way, or wait for their activation. */
  deliveries: Delivery[];
  deliveryMs: number;
}

let lastId = 8000;
export const nextCardId = () => ++lastId;

/** A card number of sixteen digits, the last of which is the check digit. */
export const cardNumberFor = (id: number) => {
  const digits = `453214${String(id).padStart(9, '0')}`;
  const sum = [...digits].reduce((total, digit, place) => {
    const value = Number(digit) * (place % 2 === 0 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
};

const newCard = (given: Partial<CardDetail> = {}): CardDetail => {
  const id = nextCardId();
  return {
    id,
    status: 'active',
    card_number: cardNumberFor(id),
    exp_month: '08',
    exp_year: String(new Date().getFullYear() + 4),
    balance: '0.00',
    ...given,
  };
};

const complete = (person: Person, { card_detail, ...given }: Partial<CardRequest>): CardRequest => ({
  id: nextCardId(),
  created_at: new Date().toISOString(),
  status: card_detail ? 'active' : 'processing',
  card_type: 'plastic',
  name_on_card: `${person.firstName} ${person.lastName}`,
  address: '12 Harbour Road',
  city: 'Accra',
  state: 'Greater Accra',
  postal_code: 'GA184',
  country: 'Ghana',
  can_activate_card: false,
  ...given,
  ...(card_detail && { card_detail: newCard(card_detail) }),
});

const cardsOf = shareOfPerson<Cards>((person, given) => {
  const requests = ((given.card_requests as Partial<CardRequest>[] | undefined) ?? []).map((request) =>
    complete(person, request),
  );
  return {
    requests,
    used: requests.flatMap(({ card_detail }) => card_detail?.id ?? []),
    deliveries: [],
    deliveryMs: Number(given.card_delivery_ms ?? DELIVERY_MS),
  };
});

/** Whether there can be loads and payments of a card from before the start. */
export const isUsedCard = (person: Person, cardId: Id) =>
  cardsOf(person).used.some((id) => String(id) === String(cardId));

export const tellOfDelivery = (person: Person) =>
  notify(person, { type: 'Cards::Delivered', params: { body: 'Your card is here. You can activate it.' } });

/** Brings a person's deliveries up to date: after `arrivesAt` the owner has the card and can activate it. */
const moveOn = (person: Person) => {
  for (const { request, number, arrivesAt } of cardsOf(person).deliveries) {
    if (request.status !== 'processing' || arrivesAt > Date.now()) continue;
    Object.assign(request, { status: 'confirmed', can_activate_card: true });
    sendMail({
      to: person.email,
      subject: 'Your card is here',
      text: 'This letter came with your new card. Activate it in the app with the number on its front.',
      code: number,
    });
    tellOfDelivery(person);
  }
};

/** A person's applications, newest first. `card_requests` of a person may set their start, in any order. */
export const cardRequestsOf = (person: Person): CardRequest[] => {
  moveOn(person);
  return cardsOf(person).requests;
};

export const findCardRequest = (person: Person, requestId: Id) =>
  cardRequestsOf(person).find(({ id }) => String(id) === String(requestId));

/** The application for an issued card, by the card's id. */
export const findIssuedCard = (person: Person, cardId: Id) =>
  cardRequestsOf(person).find(({ card_detail }) => String(card_detail?.id) === String(cardId));

export const addCardRequest = (person: Person, given: Partial<CardRequest>): CardRequest => {
  const request = complete(person, given);
  cardsOf(person).requests.unshift(request);
  return request;
};

export const issueCard = (request: CardRequest, given: Partial<CardDetail> = {}) => {
  Object.assign(request, { status: 'active', can_activate_card: false, card_detail: newCard(given) });
  return request.card_detail!;
};

export const couponFor = (code: string, cardType: string) =>
  COUPONS.find(
    ({ coupon_code, card_type }) =>
      coupon_code === code.trim().toUpperCase() && (!cardType || card_type === cardType),
  );

/** Takes the fee and sends a card, or answers why it could not. */
export const applyForCard = (
  person: Person,
  details: Partial<CardRequest>,
  couponCode = '',
): CardRequest | string => {
  const cardType = details.card_type ?? '';
  const coupon = couponFor(couponCode, cardType);
  if (couponCode && !coupon) return 'Coupon is not valid for this card';
  const fee = Number(coupon?.discounted_fee ?? FEES[cardType]);
  if (Number.isNaN(fee)) return 'Card type is not included in the list';
  const { available } = walletOf(person);
  if ((available.USDT ?? 0) < fee) return 'Insufficient balance for the application fee';
  available.USDT = Math.round((available.USDT! - fee) * 100) / 100;
  const request = addCardRequest(person, details);
  const { deliveries, deliveryMs } = cardsOf(person);
  deliveries.push({
    request,
    number: cardNumberFor(nextCardId()),
    arrivesAt: Date.now() + deliveryMs,
  });
  return request;
};

/** Activates a card, or answers why it could not. */
export const activateCard = (person: Person, requestId: Id, number: string): string | undefined => {
  const request = findCardRequest(person, requestId);
  if (!request?.can_activate_card) return 'This card cannot be activated';
  const delivered = cardsOf(person).deliveries.find((delivery) => delivery.request === request);
  if (delivered && delivered.number !== number) return 'The card number does not match your card';
  issueCard(request, { card_number: number });
  return undefined;
};
