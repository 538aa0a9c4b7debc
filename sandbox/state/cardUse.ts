import { createCipheriv, randomBytes } from 'node:crypto';
import type { CardLoad, CardLoadPreview, CardRequest, CardTransaction } from '@/cards/data/cardRecords';
import { cardNumberFor, isUsedCard, nextCardId } from './cards';
import { sendMail } from './mails';
import { shareOfPerson, type Person } from './person';
import { daysAgo } from './times';
import { walletOf } from './wallet';

const LOAD_RATES: Record<string, number | undefined> = {
  metal_gold: 0.02125,
  metal_silver: 0.02625,
  metal_black: 0.02875,
  plastic: 0.03125,
  virtual: 0.01,
};
/** How long the card's bank takes to book a load; `card_load_ms` of a person sets it. */
const LOAD_MS = 10_000;
const DAY_MS = 86_400_000;

interface LoadOrder {
  load: CardLoad;
  request: CardRequest;
  total: number;
  /** The token in the link that confirms the load by e-mail. */
  token: string;
}

interface PersonLoads {
  /** The loads that were ordered, newest first. */
  orders: LoadOrder[];
  loadMs: number;
}

const loadsOfPerson = shareOfPerson<PersonLoads>((_person, { card_load_ms }) => ({
  orders: [],
  loadMs: Number(card_load_ms ?? LOAD_MS),
}));

const round2 = (amount: number) => Math.round(amount * 100) / 100;
const feeOf = (amount: number, cardType = '') => round2(amount * (LOAD_RATES[cardType] ?? 0));

const book = ({ load, request }: LoadOrder) => {
  load.status = 'successful';
  const card = request.card_detail!;
  card.balance = (Number(card.balance) + Number(load.amount)).toFixed(2);
};

/** The loads of a card, newest first. `card_loads` of a person sets those from before the start. */
export const loadsOf = (person: Person, cardId: string): CardLoad[] => {
  const past = isUsedCard(person, cardId) ? ((person.given.card_loads as CardLoad[] | undefined) ?? []) : [];
  return [
    ...loadsOfPerson(person)
      .orders.filter(({ request }) => String(request.card_detail?.id) === cardId)
      .map(({ load }) => load),
    ...past,
  ];
};

/** All loads that a person has ordered since the start, newest first. */
export const orderedLoadsOf = (person: Person) => loadsOfPerson(person).orders.map(({ load }) => load);

export const previewLoad = (
  person: Person,
  request: CardRequest,
  amount: number,
): CardLoadPreview | string => {
  if (request.card_detail?.status !== 'active') return 'This card is not active';
  if (!(amount > 0)) return 'Amount must be greater than 0';
  const fee = feeOf(amount, request.card_type);
  const total = round2(amount + fee);
  if (total > (walletOf(person).available.USDT ?? 0))
    return 'Your balance does not cover this load and its fee';
  return { fee: fee.toFixed(2), total_amount: total.toFixed(2) };
};

/** Orders a load, which then waits for the link in its e-mail, or answers why it could not. */
export const orderLoad = (person: Person, request: CardRequest, amount: number): CardLoad | string => {
  const preview = previewLoad(person, request, amount);
  if (typeof preview === 'string') return preview;
  const load: CardLoad = {
    id: nextCardId(),
    amount: amount.toFixed(2),
    fees: preview.fee,
    status: 'unapproved',
    created_at: new Date().toISOString(),
  };
  const token = randomBytes(12).toString('hex');
  loadsOfPerson(person).orders.unshift({ load, request, total: Number(preview.total_amount), token });
  sendMail({
    to: person.email,
    subject: 'Approve your card load',
    text: `You are loading $${load.amount} onto your card. With the fee it costs $${preview.total_amount}.`,
    link: `/approve-card-load/${load.id}?to=${encodeURIComponent(person.email)}&token=${token}`,
  });
  return load;
};

/** Confirms a load, as the link in its e-mail does, or answers why it could not. */
export const approveLoad = (person: Person | undefined, id: string, token?: string): string | undefined => {
  const order = person && loadsOfPerson(person).orders.find(({ load }) => String(load.id) === id);
  if (!order || order.token !== token) return 'This link is not valid.';
  if (order.load.status !== 'unapproved') return 'This load was approved before.';
  const { available } = walletOf(person);
  if (order.total > (available.USDT ?? 0)) return 'Your balance does not cover this load any more.';
  available.USDT = round2(available.USDT! - order.total);
  order.load.status = 'processing';
  setTimeout(book, loadsOfPerson(person).loadMs, order).unref();
  return undefined;
};

const PURCHASES: [days: number, description: string, amount: string, status?: string][] = [
  [1, 'HARBOUR COFFEE', '4.50'],
  [3, 'CITY BOOKS LTD', '23.90'],
  [6, 'NIGHT BUS TICKETS', '12.00', 'declined'],
  [9, 'GREEN GROCERS MARKET STREET', '61.35'],
  [16, 'HOTEL AT THE LAKE', '1,240.00'],
  [24, 'PHONE TOP-UP', '10.00'],
  [41, 'RUNNING SHOES ONLINE', '89.99'],
];

const pastPurchases = (cardId: string): CardTransaction[] =>
  PURCHASES.map(([days, description, amount, status = 'settled'], place) => ({
    executed_at: daysAgo(days),
    trn_ref_number: `TRN${cardId}${String(place + 1).padStart(4, '0')} `,
    description,
    status,
    cr_amount: '0.00',
    dr_amount: amount,
  }));

/** A card that paid for these purchases, with its loads and what is left of them. */
export const sampleCard = (card_type: string) => {
  const loads = [1500, 150].map((amount, place): CardLoad => ({
    id: nextCardId(),
    amount: amount.toFixed(2),
    fees: feeOf(amount, card_type).toFixed(2),
    status: 'successful',
    created_at: daysAgo(20 + 25 * place),
  }));
  const spent = PURCHASES.filter(([, , , status]) => status !== 'declined');
  const left =
    loads.reduce((sum, { amount }) => sum + Number(amount), 0) -
    spent.reduce((sum, [, , amount]) => sum + Number(amount.replace(',', '')), 0);
  return {
    card_loads: loads,
    request: { card_type, created_at: daysAgo(60), card_detail: { balance: left.toFixed(2) } },
  };
};

const startOfDay = (text: string) => {
  const [day, month, year] = text.split('-').map(Number);
  return new Date(year!, month! - 1, day).getTime();
};

/**
 * The payments with a card between two days, both given as DD-MM-YYYY. `card_transactions` of a person replaces
 * them, whatever the days.
 */
export const cardTransactionsOf = (person: Person, cardId: string, start: string, end: string) => {
  const given = person.given.card_transactions as CardTransaction[] | undefined;
  const isWanted = ({ executed_at }: CardTransaction) => {
    const time = Date.parse(executed_at!);
    return time >= startOfDay(start) && time < startOfDay(end) + DAY_MS;
  };
  return given ?? (isUsedCard(person, cardId) ? pastPurchases(cardId).filter(isWanted) : []);
};

/** The key that opens the secrets of virtual cards. The app asks for it when a card is revealed. */
export const cardKey = randomBytes(32).toString('hex');

const encrypt = (text: string) => {
  const iv = randomBytes(12);
  const cipher = createCipheriv('aes-256-gcm', Buffer.from(cardKey, 'hex'), iv);
  const data = Buffer.concat([cipher.update(text, 'utf8'), cipher.final(), cipher.getAuthTag()]);
  return { data: data.toString('base64'), iv: iv.toString('base64') };
};

/** The whole number and the security code of a virtual card; its record has only the last digits. */
export const secretsOf = ({ card_detail: card }: CardRequest) => {
  const id = Number(card!.id);
  const end = card!.card_number?.slice(-4) ?? '';
  return {
    number: cardNumberFor(id).slice(0, 16 - end.length) + end,
    code: String((id * 37) % 1000).padStart(3, '0'),
  };
};

export const encryptedSecretsOf = (request: CardRequest) => {
  const { number, code } = secretsOf(request);
  return { encryptedPan: encrypt(number), encryptedCvc: encrypt(code) };
};
