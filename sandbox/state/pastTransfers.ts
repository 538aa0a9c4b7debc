/*
 * Makes up a transfer history for a sandbox person. Each record depends on its place in the list:
 * the place picks one of five stories in turn, the currency, the amount and the age, so the same
 * place gives the same record apart from its date. The owner's full name is put on whichever side
 * of the story is theirs.
 */
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import type { Person } from './person';

const HOUR_MS = 3_600_000;
/** The time between two transfers: a hundred of them reach back half a year. */
const APART_MS = 43 * HOUR_MS;

type Story = (owner: string) => CryptoTransfer;

const STORIES: Story[] = [
  (owner) => ({
    transfer_type: 'received transfer',
    from_description: 'Lena Fischer',
    to_description: owner,
  }),
  (owner) => ({
    transfer_type: 'sent transfer',
    from_description: owner,
    to_description: 'Joana Prah',
    note: 'Lunch',
  }),
  (owner) => ({
    transfer_type: 'sent withdrawal',
    wallet_transfer_type: 'external',
    from_description: owner,
    to_description: '0x8ba1...BA72',
    blockchain_address: '0x8ba1f109551bD432803012645Ac136ddd64DBA72',
    blockchain_tx: { networkTxId: `0x${'5f3a9c'.repeat(10)}d2e1` },
  }),
  (owner) => ({
    transfer_type: 'convert transfer',
    from_description: owner,
    to_description: owner,
    source_currency: 'VLTRN',
    exchange_rate: '0.042',
  }),
  (owner) => ({
    transfer_type: 'sent transfer',
    external_status: 'unconfirmed',
    from_description: owner,
    to_description: 'Tom Becker',
  }),
];

const pastTransfer = (owner: string, place: number): CryptoTransfer => {
  const story = STORIES[place % STORIES.length]!(owner);
  // Places 6, 20, 27 and so on are in VLTRN; place 13 falls on the conversion story, which sets
  // its own source currency, and so stays out.
  const isVolatile = place % 7 === 6 && story.transfer_type !== 'convert transfer';
  const currency = isVolatile ? 'VLTRN' : 'USDT';
  // Place 1 gives 5 + 37 + 0.25, so "42.25", and as a sent transfer a fee of "0.8408".
  const amount = String(5 + ((place * 37) % 240) + (place % 4) * 0.25);
  const fees = story.transfer_type === 'sent transfer' ? (Number(amount) * 0.0199).toFixed(4) : '0';
  // The story is spread last so that its fields win over these defaults, such as "unconfirmed"
  // over "completed".
  return {
    wallet_transfer_type: 'internal',
    external_status: 'completed',
    created_at: new Date(Date.now() - HOUR_MS - place * APART_MS).toISOString(),
    gross_amount: amount,
    gross_amount_currency: currency,
    net_amount: amount,
    destination_amount: amount,
    source_currency: currency,
    destination_currency: currency,
    exchange_rate: '1',
    fees,
    fees_currency: currency,
    first_time_withdrawal_fee: '0',
    total_external_fees: '0',
    source_type: 'wallet',
    ...story,
  };
};

/**
 * A person's transfers from before the start, newest first. `given` is their number, or a list with some fields
 * of each.
 */
export const pastTransfers = (person: Person, given: unknown): CryptoTransfer[] => {
  const owner = `${person.firstName} ${person.lastName}`;
  if (Array.isArray(given))
    return given.map((fields, place) => ({ ...pastTransfer(owner, place), ...fields }));
  // Without a number the list is empty.
  return Array.from({ length: Number(given ?? 0) }, (_, place) => pastTransfer(owner, place));
};
