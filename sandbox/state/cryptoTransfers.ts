import { randomBytes } from 'node:crypto';
import type {
  CryptoTransfer,
  CryptoTransferPreview,
  CryptoTransferRequest,
} from '@/transfers/data/cryptoTransferRecords';
import { activityOfStore } from './businessStoreActivity';
import { businessStoresOf } from './businessStores';
import { sendMail } from './mails';
import { notify } from './notifications';
import { pastTransfers } from './pastTransfers';
import { personByName } from './people';
import { shareOfPerson, type Person } from './person';
import { newsOfTransfer } from './transferNews';
import { walletOf } from './wallet';

/** How long a link in an e-mail is valid; `confirmation_seconds` of a person sets it. */
const LINK_LIFETIME_S = 86_400;
/** How long a transfer takes on an outside network. */
const SETTLES_AFTER_MS = 15_000;

const DOLLAR_RATE = 0.0199;
const NETWORK_FEES: Record<string, number> = { USDT: 0.3, VLTRN: 2, MATIC: 0.05 };
/** The one-time fee for the first send to an outside address. */
const SETUP_FEES: Record<string, number> = { USDT: 0.5, VLTRN: 5, MATIC: 0.5 };

/** A wallet that a person can send from: their own, or that of one of their stores. */
interface Purse {
  walletId: number;
  name: string;
  available: Record<string, number>;
  /** The transfers of the wallet, newest first. */
  history: CryptoTransfer[];
}

interface Order {
  owner: Person;
  purse: Purse;
  transfer: CryptoTransfer;
  receiver?: Person;
  currency: string;
  /** The amount that leaves the wallet, … */
  total: number;
  /** … and the amount that arrives. */
  arriving: number;
  /** The token in the link that confirms the transfer by e-mail. */
  token: string;
  expiresAt: number;
  settlesAt?: number;
}

const orders: Order[] = [];
let lastId = 500_000;
const nextId = () => String(++lastId);

/** Crypto amounts have eight decimals. */
const round8 = (amount: number) => Math.round(amount * 1e8) / 1e8;
/** An amount as a text, so that the app cannot count on numbers. */
const amountText = (amount: number) => String(round8(amount));

/**
 * A person's transfers, newest first. `transfers` of a person sets how many there were before, or some fields
 * of each.
 */
const historyOf = shareOfPerson<CryptoTransfer[]>((person, { transfers }) =>
  pastTransfers(person, transfers).map((transfer) => ({ id: nextId(), ...transfer })),
);

const moveOn = () => {
  const now = Date.now();
  for (const { transfer, expiresAt, settlesAt = Infinity } of orders) {
    if (transfer.external_status === 'needs_confirmation' && expiresAt <= now) {
      transfer.external_status = 'unconfirmed';
    }
    if (transfer.external_status === 'pending' && settlesAt <= now) transfer.external_status = 'completed';
  }
};

const fullName = ({ firstName, lastName }: Person) => `${firstName} ${lastName}`;

const ownPurse = (person: Person): Purse => {
  const { id, available } = walletOf(person);
  return { walletId: id, name: fullName(person), available, history: historyOf(person) };
};

const pursesOf = (person: Person): Purse[] => [
  ownPurse(person),
  ...businessStoresOf(person).map((store) => ({
    walletId: store.wallet.id,
    name: store.profile.name ?? '',
    available: store.wallet.available,
    history: activityOfStore(store),
  })),
];

/** A person's transfers as they stand now. */
export const transfersOf = (person: Person): CryptoTransfer[] => {
  moveOn();
  return historyOf(person);
};

/** A transfer of the person, or of one of their stores. */
export const findTransfer = (person: Person, wantedId: string): CryptoTransfer | undefined => {
  moveOn();
  return pursesOf(person)
    .flatMap(({ history }) => history)
    .find(({ id }) => id === wantedId);
};

interface Price {
  fees: number;
  setupFee: number;
  total: number;
  arriving: number;
  /** The total that the app shows. */
  told: number;
}

const priceOf = (history: CryptoTransfer[], request: CryptoTransferRequest): Price => {
  const amount = Number(request.gross_amount) || 0;
  const currency = request.source_currency;
  if (request.destination_type === 'wallet') {
    // Only a send of dollars has a `blockchain_address`, an empty one. Its fee comes on top of the amount.
    const fees = 'blockchain_address' in request ? round8(amount * DOLLAR_RATE) : 0;
    const total = round8(amount + fees);
    return { fees, setupFee: 0, total, arriving: amount, told: total };
  }
  const isFirst = !history.some(
    ({ transfer_type, external_status }) =>
      transfer_type === 'sent withdrawal' && ['pending', 'completed'].includes(external_status ?? ''),
  );
  const fees = NETWORK_FEES[currency] ?? 0;
  const setupFee = isFirst ? (SETUP_FEES[currency] ?? 0) : 0;
  const arriving = round8(amount - fees - setupFee);
  return { fees, setupFee, total: amount, arriving, told: Math.max(0, arriving) };
};

const refusal = (
  purse: Purse | undefined,
  request: CryptoTransferRequest,
  price: Price,
): string | undefined => {
  if (!purse) return 'This is not your wallet';
  if (!(price.total > 0)) return 'Amount must be greater than 0';
  if (price.total > (purse.available[request.source_currency] ?? 0)) return 'Insufficient balance';
  if (price.arriving <= 0) return 'The amount does not cover the network fee';
  if (request.destination_type === 'blockchain') {
    return request.blockchain_address ? undefined : 'Blockchain address is missing';
  }
  const receiver = personByName(request.recipient ?? '');
  if (!receiver) return 'We found nobody with this email or username';
  return walletOf(receiver).id === purse.walletId ? 'You cannot send money to yourself' : undefined;
};

/** Prices a transfer and creates it; it waits for the link in the confirmation e-mail. */
export const previewTransfer = (
  person: Person,
  request: CryptoTransferRequest,
): { preview: CryptoTransferPreview } | { reason: string; estimate: object } => {
  const purse = pursesOf(person).find(
    ({ walletId }) => String(walletId) === String(request.source_wallet_id),
  );
  const price = priceOf(purse?.history ?? [], request);
  const reason = refusal(purse, request, price);
  const isOutside = request.destination_type === 'blockchain';
  const estimate = {
    fees: amountText(price.fees),
    first_time_withdrawal_fee: amountText(price.setupFee),
    destination_amount: amountText(price.told),
  };
  if (!purse || reason) return { reason: reason ?? '', estimate };

  const receiver = isOutside ? undefined : personByName(request.recipient ?? '');
  const currency = request.source_currency;
  const address = request.blockchain_address ?? '';
  const transfer: CryptoTransfer = {
    id: nextId(),
    transfer_type: isOutside ? 'sent withdrawal' : 'sent transfer',
    wallet_transfer_type: isOutside ? 'external' : 'internal',
    external_status: 'needs_confirmation',
    created_at: new Date().toISOString(),
    gross_amount: request.gross_amount,
    gross_amount_currency: currency,
    net_amount: amountText(price.arriving),
    destination_amount: amountText(price.arriving),
    source_currency: currency,
    destination_currency: currency,
    exchange_rate: 1,
    fees: amountText(round8(price.fees + price.setupFee)),
    fees_currency: currency,
    first_time_withdrawal_fee: amountText(price.setupFee),
    total_external_fees: isOutside ? amountText(price.fees) : '0',
    from_description: purse.name,
    to_description: receiver ? fullName(receiver) : `${address.slice(0, 6)}...${address.slice(-4)}`,
    blockchain_address: isOutside ? address : undefined,
    note: request.note,
    source_type: 'wallet',
  };
  purse.history.unshift(transfer);
  orders.push({
    owner: person,
    purse,
    transfer,
    receiver,
    currency,
    total: price.total,
    arriving: price.arriving,
    token: randomBytes(12).toString('hex'),
    expiresAt: Date.now() + Number(person.given.confirmation_seconds ?? LINK_LIFETIME_S) * 1000,
  });
  return { preview: { ...transfer, ...estimate, id: undefined, transfer_id: transfer.id } };
};

const orderOf = (id: string) => {
  moveOn();
  return orders.find(({ transfer }) => transfer.id === id);
};

const waitingOrder = (id: string, owner: Person) => {
  const order = orderOf(id);
  return order?.owner === owner && order.transfer.external_status === 'needs_confirmation'
    ? order
    : undefined;
};

/** Mails the link that carries a transfer out; false when it waits for none. */
export const mailConfirmation = (person: Person, id: string): boolean => {
  const order = waitingOrder(id, person);
  if (!order) return false;
  const { transfer, token } = order;
  sendMail({
    to: person.email,
    subject: 'Confirm your transfer',
    text: `You are sending ${transfer.gross_amount} ${order.currency} to ${transfer.to_description}.`,
    link: `/confirm-transfer/${id}?token=${token}`,
  });
  notify(person, { type: 'CryptoTransfers::ConfirmTransferNotifier', params: { resource_id: id } });
  return true;
};

export const cancelTransfer = (person: Person, id: string): CryptoTransfer | undefined => {
  const transfer = waitingOrder(id, person)?.transfer;
  if (transfer) transfer.external_status = 'cancelled';
  return transfer;
};

/** Notes money that came from an outside partner; an amount below 0 went there. */
export const bookPartnerDeal = (person: Person, partner: string, amount: number) => {
  const { available } = walletOf(person);
  available.USDT = round8((available.USDT ?? 0) + amount);
  const isBought = amount > 0;
  const moved = amountText(Math.abs(amount));
  historyOf(person).unshift({
    id: nextId(),
    transfer_type: isBought ? 'received transfer' : 'sent withdrawal',
    wallet_transfer_type: 'external',
    external_status: 'completed',
    created_at: new Date().toISOString(),
    gross_amount: moved,
    gross_amount_currency: 'USDT',
    net_amount: moved,
    destination_amount: moved,
    source_currency: 'USDT',
    destination_currency: 'USDT',
    exchange_rate: 1,
    fees: '0',
    fees_currency: 'USDT',
    first_time_withdrawal_fee: '0',
    total_external_fees: '0',
    from_description: isBought ? partner : fullName(person),
    to_description: isBought ? fullName(person) : partner,
    source_type: 'wallet',
  });
};

const receive = (receiver: Person, { transfer, currency, arriving }: Order) => {
  const wallet = walletOf(receiver);
  wallet.available[currency] = round8((wallet.available[currency] ?? 0) + arriving);
  const received: CryptoTransfer = {
    ...transfer,
    id: nextId(),
    transfer_type: 'received transfer',
    created_at: new Date().toISOString(),
    gross_amount: amountText(arriving),
    fees: '0',
  };
  historyOf(receiver).unshift(received);
  notify(receiver, newsOfTransfer(received));
};

/** Carries out a transfer, as the link in its e-mail does, or answers why it could not. */
export const confirmTransfer = (id: string, token: string | undefined): string | undefined => {
  const order = orderOf(id);
  if (!order || order.token !== token) return 'This link is not valid.';
  const { owner, purse, transfer, receiver, currency, total } = order;
  if (transfer.external_status === 'unconfirmed') return 'This link has expired.';
  if (transfer.external_status !== 'needs_confirmation') return 'This transfer was answered before.';
  const { available } = purse;
  if (total > (available[currency] ?? 0)) return 'Your balance does not cover this transfer any more.';

  available[currency] = round8(available[currency]! - total);
  if (receiver) {
    transfer.external_status = 'completed';
    receive(receiver, order);
  } else {
    transfer.external_status = 'pending';
    transfer.blockchain_tx = { networkTxId: `0x${randomBytes(32).toString('hex')}` };
    order.settlesAt = Date.now() + SETTLES_AFTER_MS;
  }
  notify(owner, newsOfTransfer(transfer));
  return undefined;
};
