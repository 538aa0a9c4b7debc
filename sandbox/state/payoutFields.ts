/*
 * Describes, as a JSON schema, what each payout method asks about the account and its holder, and
 * checks a destination against it. The small builders at the top make the schema pieces, and a
 * table keyed by method puts them together. The published schema and the check for missing fields
 * both start from that table, so a field added there reaches both.
 */
import { corridorFields } from '@/agent/withdraw/rules/corridorFields';
import type { PayoutMethod } from './corridors';

type Fields = Record<string, object>;

/**
 * Without a title the spread adds nothing, so the property has no title key at all.
 */
const text = (title?: string) => ({ type: 'string', ...(title && { title }) });
const choice = (title: string, ...values: string[]) => ({ type: 'string', title, enum: values });

/**
 * The required list is taken from the keys of the first argument. For WIRE, swift_code is among
 * the properties but not in that list, because it comes in the second.
 */
const group = (required: Fields, optional: Fields = {}) => ({
  type: 'object',
  properties: { ...required, ...optional },
  required: Object.keys(required),
});

/**
 * No part of an address is marked as required here. Only ACH and WIRE pass states; for
 * FASTER_PAYMENTS the conditional branch is left out and the state is free text.
 */
const address = (states?: object) => ({
  type: 'object',
  properties: { street: text(), city: text(), state_province: text(), postal_code: text(), country: text() },
  // The partner lists a country's states in a conditional branch of the schema.
  ...(states && { allOf: [{ if: {}, then: { properties: { state_province: { enum: states } } } }] }),
});

const STATES = [
  { value: 'CA', label: 'California' },
  { value: 'NY', label: 'New York' },
  { value: 'TX', label: 'Texas' },
];

const account = { account_holder_name: text(), account_number: text() };

/** The fields of a new recipient that each way of paying out asks for. */
const FIELDS: Record<PayoutMethod, { payout: object; beneficiary: object }> = {
  ACH: {
    payout: group({
      ...account,
      routing_number: text(),
      account_type: choice('Account type', 'checking', 'savings'),
    }),
    beneficiary: group({
      beneficiary_name: text(),
      beneficiary_dob: text(),
      beneficiary_address: address(STATES),
    }),
  },
  WIRE: {
    payout: group({ ...account, bank_name: text(), routing_number: text() }, { swift_code: text() }),
    beneficiary: group({ beneficiary_name: text(), beneficiary_address: address(STATES) }),
  },
  BANK_TRANSFER: {
    payout: group({ ...account, bank_name: text() }, { swift_code: text() }),
    beneficiary: group({ beneficiary_name: text() }, { beneficiary_phone_number: text() }),
  },
  FASTER_PAYMENTS: {
    payout: group({ ...account, sort_code: { type: 'integer' } }),
    beneficiary: group({ beneficiary_name: text(), beneficiary_address: address() }),
  },
  MOBILE_MONEY: {
    payout: group({ mobile_network: choice('Mobile network', 'm_pesa', 'airtel_money') }),
    beneficiary: group(
      { beneficiary_name: text(), beneficiary_phone_number: text() },
      { beneficiary_id_doc_number: text() },
    ),
  },
  DEBIT_CARD: {
    payout: group({ linked_card_id: text('A card') }),
    beneficiary: group({ beneficiary_name: text(), beneficiary_dob: text() }),
  },
};

/** The schema of a way of paying out, as the partner publishes it. */
export const requirementsOf = (method: PayoutMethod) => ({
  type: 'object',
  properties: {
    destination: {
      type: 'object',
      properties: {
        payout_instrument: FIELDS[method].payout,
        beneficiary_info: FIELDS[method].beneficiary,
      },
    },
  },
});

type Destination = Partial<Record<'payout_instrument' | 'beneficiary_info', Record<string, unknown>>>;

/** The fields that a destination lacks. */
export const missingFields = (method: PayoutMethod, destination: Destination = {}): string[] => {
  const { payoutRequired, benRequired } = corridorFields(requirementsOf(method));
  // An empty string counts as missing, like an absent key. Without a destination, every required
  // field is returned, those of the payout instrument first, in one flat list that doesn't tell
  // the two groups apart.
  return [
    ...[...payoutRequired].filter((key) => !destination.payout_instrument?.[key]),
    ...[...benRequired].filter((key) => !destination.beneficiary_info?.[key]),
  ];
};
