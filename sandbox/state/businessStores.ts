import type { Store, StoreApplication } from '@/stores/data/storeRecords';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { preferencesOf } from './profile';
import { unitsPerDollar } from './wallet';

type Amounts = Record<string, number>;

/**
 * The fields that a store can be made with: its own, its balances by currency code, and those that other files
 * read.
 */
export type GivenBusinessStore = Partial<Store> & { balances?: Amounts; [field: string]: unknown };

export interface BusinessStore {
  id: number;
  owner: Person;
  /** The store's public details, as the owner last saved them. */
  profile: Partial<Store>;
  wallet: { id: number; available: Amounts };
  given: GivenBusinessStore;
}

let lastId = 600;
const FIRST_WALLET_ID = 90_000;

const openStore = (owner: Person, given: GivenBusinessStore): BusinessStore => {
  const { balances, name = 'Harbour Books', ...profile } = given;
  const id = ++lastId;
  const site = `${name.toLowerCase().replace(/\W+/g, '-')}.example`;
  return {
    id,
    owner,
    profile: {
      name,
      business_name: `${name} Ltd`,
      store_username: `shop${id}`,
      store_support_email: `help@${site}`,
      store_payment_email: `pay@${site}`,
      store_url: `https://${site}`,
      store_address: '12 Quay Street, Galway',
      store_logo: '',
      ...profile,
    },
    wallet: { id: FIRST_WALLET_ID + id, available: { USDT: 0, VLTRN: 0, MATIC: 0, ...balances } },
    given,
  };
};

/** The stores that a person owns in legacy mode, oldest first. `business_stores` sets their start. */
export const businessStoresOf = shareOfPerson<BusinessStore[]>((person, { business_stores = [] }) =>
  (business_stores as GivenBusinessStore[]).map((given) => openStore(person, given)),
);

/** Makes a function that gives a subject's own data on a store; they are created when it is first asked for. */
export const shareOfBusinessStore = <Share>(create: (store: BusinessStore) => Share) => {
  const shares = new WeakMap<BusinessStore, Share>();
  return (store: BusinessStore): Share => {
    const share = shares.get(store) ?? create(store);
    shares.set(store, share);
    return share;
  };
};

export const businessStoreByHandle = (handle: string | undefined) =>
  allPeople()
    .flatMap(businessStoresOf)
    .find(({ profile }) => profile.store_username === handle);

export const isHandleTaken = (handle: string | undefined, except?: BusinessStore) => {
  const holder = businessStoreByHandle(handle);
  return holder !== undefined && holder !== except;
};

/** Creates a store; nothing when another store has the handle. */
export const registerStore = (
  owner: Person,
  { data: _software, ...profile }: StoreApplication,
): BusinessStore | undefined => {
  if (isHandleTaken(profile.store_username)) return undefined;
  const store = openStore(owner, profile);
  businessStoresOf(owner).push(store);
  return store;
};

/** Amounts as texts, so that the app cannot count on numbers. */
export const amountTexts = (amounts: Amounts) =>
  Object.fromEntries(Object.entries(amounts).map(([code, amount]) => [code, String(amount)]));

/** A store in the form in which the back end sends it. */
export const toldStore = ({ id, owner, profile, wallet }: BusinessStore): Store => ({
  ...profile,
  id,
  rate_alternate_currency_usd: String(unitsPerDollar(preferencesOf(owner).alternate_currency)),
  usd_wallet_balance: String(wallet.available.USDT),
  wallet: { id: wallet.id, available_balances: amountTexts(wallet.available) },
});
