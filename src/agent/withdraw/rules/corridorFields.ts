import type { OfframpRequirements } from '@/agent/core/data/records/payments';
import { isRow, text, type Row } from '@/core/data/read';
import { PAYOUT_FIELDS, type PayoutField } from './payoutFields';

export type FieldGroup = 'payout' | 'beneficiary';

/** A field that only some corridors ask for. */
export interface ExtraField {
  key: string;
  label: string;
  type: string;
  required: boolean;
  /** The values to choose from; without them the field is typed. */
  enum?: string[];
  group: FieldGroup;
}

/** The details of a new recipient that a corridor asks for. */
export interface CorridorFields {
  /** The names of the fields that may be sent; undefined allows every field. */
  payoutAllowed?: ReadonlySet<string>;
  benAllowed?: ReadonlySet<string>;
  payoutRequired: ReadonlySet<string>;
  benRequired: ReadonlySet<string>;
  stateOptions?: string[];
  extras: ExtraField[];
}

/** The extra field of a corridor that pays out to a card. */
export const LINKED_CARD = 'linked_card_id';

const ABBREVIATIONS = /\b(Iban|Bic|Swift|Id|Ach|Clabe|Ifsc|Bsb)\b/g;

/** A name from a schema as words for the screen. */
export const humanizeField = (key: string): string =>
  key
    .replace(/[_-]+/g, ' ')
    .replace(/(^|\s)\S/g, (start) => start.toUpperCase())
    .replace(ABBREVIATIONS, (word) => word.toUpperCase());

const allowed = (keys: ReadonlySet<string> | undefined, key: string) => !keys || keys.has(key);

const groupOf = ({ section }: PayoutField): FieldGroup => (section === 'payout' ? 'payout' : 'beneficiary');

/** Whether a standard field may be sent. */
export const isAllowed = ({ payoutAllowed, benAllowed }: CorridorFields, field: PayoutField) =>
  allowed(groupOf(field) === 'payout' ? payoutAllowed : benAllowed, field.key);

export const isRequired = ({ payoutRequired, benRequired }: CorridorFields, field: PayoutField) =>
  (groupOf(field) === 'payout' ? payoutRequired : benRequired).has(field.key);

const rowIn = (value: unknown): Row => (isRow(value) ? value : {});
const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const wordIn = (value: unknown) => (typeof value === 'string' ? value : '');

const propertiesOf = (schema: unknown): Row | undefined => {
  const { properties } = rowIn(schema);
  return isRow(properties) ? properties : undefined;
};

const keysOf = (properties: Row | undefined) => properties && new Set(Object.keys(properties));
const requiredOf = (schema: unknown) => new Set(listIn(rowIn(schema).required).map(wordIn).filter(Boolean));

/** Fields that every bank needs, also where the schema does not ask for them. */
const ALWAYS_REQUIRED = ['account_holder_name', 'account_number'];

const isStandard = (group: FieldGroup, key: string) =>
  PAYOUT_FIELDS.some((field) => field.key === key && groupOf(field) === group);

const parseExtras = (group: FieldGroup, schema: unknown): ExtraField[] => {
  const required = requiredOf(schema);
  return Object.entries(propertiesOf(schema) ?? {})
    .map(([key, field]) => ({ key, field: rowIn(field) }))
    .filter(({ key, field }) => !isStandard(group, key) && field.type !== 'object')
    .map(({ key, field }) => ({
      key,
      label: wordIn(field.title) || humanizeField(key),
      type: wordIn(field.type) || 'string',
      required: required.has(key),
      ...(Array.isArray(field.enum) && { enum: field.enum.map(String) }),
      group,
    }));
};

const stateName = (entry: unknown): string =>
  isRow(entry) ? (text(entry.value) ?? text(entry.code) ?? '') : wordIn(entry);

/** The states to choose from. The schema has them at the address, or in a conditional branch of it. */
const statesOf = (address: unknown): string[] | undefined => {
  const branches = listIn(rowIn(address).allOf).map((branch) => rowIn(branch).then);
  const states = [address, ...branches]
    .map((schema) => listIn(rowIn(propertiesOf(schema)?.state_province).enum))
    .find((list) => list.length > 0);
  return states?.map(stateName).filter(Boolean);
};

/** Reads the schema of a corridor; without one, or with one that names no field, every standard field is open. */
export const corridorFields = (requirements?: OfframpRequirements): CorridorFields => {
  const destination = propertiesOf(propertiesOf(requirements)?.destination);
  const payout = destination?.payout_instrument;
  const beneficiary = destination?.beneficiary_info;
  const [payoutKeys, benKeys] = [keysOf(propertiesOf(payout)), keysOf(propertiesOf(beneficiary))];
  const isNamed = Boolean(payoutKeys?.size || benKeys?.size);
  const [payoutRequired, benRequired] = [requiredOf(payout), requiredOf(beneficiary)];
  // A schema that requires no field was not understood: what every bank needs is required then.
  const isTold = isNamed && payoutKeys && payoutRequired.size + benRequired.size > 0;
  return {
    payoutAllowed: isNamed ? payoutKeys : undefined,
    benAllowed: isNamed ? benKeys : undefined,
    payoutRequired: isTold ? payoutRequired : new Set([...payoutRequired, ...ALWAYS_REQUIRED]),
    benRequired,
    stateOptions: statesOf(propertiesOf(beneficiary)?.beneficiary_address),
    extras: [...parseExtras('payout', payout), ...parseExtras('beneficiary', beneficiary)],
  };
};

export const paysToCard = ({ extras }: CorridorFields) => extras.some(({ key }) => key === LINKED_CARD);
