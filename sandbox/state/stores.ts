import type { AgentStore, AgentStoreMember, AgentStoreRole, StorePayment } from '@/agent/stores/data/records';
import {
  balanceOf,
  balancesOf,
  ledgerOf,
  mainWalletOf,
  openWallet,
  round6,
  type LedgerWallet,
} from './ledger';
import { addPerson } from './people';
import { shareOfPerson, type Given, type Person } from './person';
import { earnedIn, pastPayments } from './storeHistory';
import { salesOf } from './storeSales';
import { tokenBySymbol, worthIn } from './tokens';

/** The fields that a store can be made with: its own, and those that other files read. */
export type GivenStore = Partial<AgentStore> & {
  /** The role of the person in the store, "owner" unless given. */
  role?: AgentStoreRole;
  /** The person who owns the store, where the role is another one. */
  owner?: Given;
  /** The balances by symbol; by default the sum of the payments. */
  holdings?: Record<string, number>;
  /** The number of payments so far, or some fields of each. */
  payments?: number | Partial<StorePayment>[];
  [field: string]: unknown;
};

export interface StoreMember extends AgentStoreMember {
  role: AgentStoreRole;
}

export interface Store {
  id: string;
  owner: Person;
  /** The store's public details, as the owner last saved them. */
  profile: Partial<AgentStore> & { name: string; primaryCurrency: string; settlementCurrencies: string[] };
  members: StoreMember[];
  /** The money that the store has earned and not paid out. */
  wallet: LedgerWallet;
  /** The payments to the store, newest first. */
  payments: StorePayment[];
  given: GivenStore;
}

const stores: Store[] = [];
let lastId = 3000;

export const memberFor = (person: Person, role: AgentStoreRole): StoreMember => ({
  id: `member-${++lastId}`,
  role,
  status: 'active',
  userExtId: String(person.id),
  invitedEmail: person.email,
});

export const openStore = (owner: Person, given: GivenStore): Store => {
  const { role: _role, owner: _owner, holdings, payments = 0, myRole: _myRole, ...fields } = given;
  const primaryCurrency = fields.primaryCurrency ?? 'USDq';
  const past = pastPayments(payments, primaryCurrency);
  const held = holdings ?? earnedIn(past);
  const wallet = openWallet(owner, { walletType: 'store_wallet', balances: balancesOf(held) });
  const store: Store = {
    id: `store-${++lastId}`,
    owner,
    profile: {
      name: 'Harbour Books',
      status: 'active',
      storeUsername: `store${lastId}`,
      agentWalletId: mainWalletOf(owner)?.walletId,
      agentWalletName: 'Primary Account Wallet',
      defaultCurrency: primaryCurrency,
      onboardingSkipped: [],
      ...fields,
      primaryCurrency,
      settlementCurrencies: fields.settlementCurrencies ?? [
        ...new Set([primaryCurrency, ...Object.keys(held)]),
      ],
    },
    members: [memberFor(owner, 'owner')],
    wallet,
    payments: past,
    given,
  };
  ledgerOf(owner).wallets.push(wallet);
  stores.push(store);
  return store;
};

/** Creates the stores that a person is made with: `stores`, each with any fields. */
const openGiven = shareOfPerson((person, { stores: given = [] }) =>
  (given as GivenStore[]).map((fields) => {
    const { role = 'owner', owner = { first_name: 'Grace', last_name: 'Okafor' } } = fields;
    if (role === 'owner') return openStore(person, fields);
    const store = openStore(addPerson(owner), fields);
    store.members.push(memberFor(person, role));
    return store;
  }),
);

export const membershipOf = (person: Person, { members }: Store) =>
  members.find(
    ({ userExtId, invitedEmail }) => userExtId === String(person.id) || invitedEmail === person.email,
  );

/** The stores in which a person has a role. */
export const storesOf = (person: Person) => {
  openGiven(person);
  return stores.filter((store) => membershipOf(person, store));
};

export const storeByHandle = (handle: string) =>
  stores.find(({ profile }) => profile.storeUsername === handle);

export const storeById = (id: string) => stores.find((store) => store.id === id);

/** Makes a function that gives a subject's own data on a store; they are created when it is first asked for. */
export const shareOfStore = <Share>(create: (store: Store) => Share) => {
  const shares = new WeakMap<Store, Share>();
  return (store: Store): Share => {
    const share = shares.get(store) ?? create(store);
    shares.set(store, share);
    return share;
  };
};

const balancesIn = ({ wallet, profile }: Store) =>
  profile.settlementCurrencies.map((symbol) => ({
    symbol,
    balance: String(balanceOf(wallet, tokenBySymbol(symbol)?.tokenId ?? '')),
    isPrimary: symbol === profile.primaryCurrency,
  }));

/** The gross sales of the last 30 days, as the reports have them, in the store's main currency. */
const monthlySales = (store: Store) =>
  Object.entries(salesOf(store, '1m').grossByCurrency).reduce(
    (sum, [currency, sold]) => sum + worthIn(store.profile.primaryCurrency, Number(sold), currency),
    0,
  );

/** A store in the form in which one of its members gets it. */
export const storeFor = (person: Person, store: Store): AgentStore => {
  const { primaryCurrency } = store.profile;
  const balances = balancesIn(store);
  const total = (currency: string) =>
    String(
      round6(
        balances.reduce((sum, { symbol, balance }) => sum + worthIn(currency, Number(balance), symbol), 0),
      ),
    );
  return {
    cartSoftware: [],
    onboardingSkipped: [],
    balances,
    totalBalance: total(primaryCurrency),
    totalBalanceCurrency: primaryCurrency,
    balanceUsd: total('USDq'),
    sales30d: String(round6(monthlySales(store))),
    sales30dCurrency: primaryCurrency,
    ...store.profile,
    id: store.id,
    myRole: membershipOf(person, store)?.role,
  };
};
