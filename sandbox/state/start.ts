/*
 * Puts two sample people into the sandbox while the module loads, so importing it is enough to
 * have them. The first is built around an agent, past deposits, approvals and stores; the second
 * around balances, cards, business stores, invites and an offer. Both are added in the order in
 * which they stand here. Only then do the last two statements run, because they need the second
 * person: they give that person trades with the brokers and notifications about the past. Times
 * are given as days back, not as fixed dates.
 */
import { sampleApprovals } from './approvals';
import { sampleCard } from './cardUse';
import { brokers } from './p2pBrokers';
import { pastDeposits } from './pastDeposits';
import { tellOfPast } from './pastNotifications';
import { pastTrades } from './pastTrades';
import { addPerson } from './people';
import { sampleStores } from './storeHistory';
import { daysAgo } from './times';

/**
 * Gross and net are the same number, so these two transfers, 4.5 and 12, show no fee. They fill
 * the `transfers` of the second business store, a field that takes a plain count for the first
 * one.
 */
const COFFEES = [4.5, 12].map((amount) => ({
  gross_amount: amount,
  net_amount: amount,
  from_description: 'Ruth Ansah',
  note: 'Coffee and cake',
}));
/**
 * Shared by `agents` and `purchases` of the first person, so that the purchase names the same
 * agent (`Agent-Juno`) and carries the very time of its claim. Change the name or the time here,
 * not in one of the two places.
 */
const AGENT = { name: 'Juno', claimedAt: daysAgo(40) };
/**
 * One call yields both parts, so the request and the loads given to the second person belong to
 * the same sample card.
 */
const { request: silverCard, card_loads } = sampleCard('metal_silver');

/** The people that everybody finds at the start. */
export const demoPeople = {
  agent: addPerson({
    email: 'ada@example.com',
    password: 'Demo-1234',
    first_name: 'Ada',
    last_name: 'Moreno',
    username: 'ada',
    verification_status: 'accepted',
    orders: pastDeposits(),
    agents: [AGENT],
    purchases: [{ vanityName: `Agent-${AGENT.name}`, status: 'completed', createdAt: AGENT.claimedAt }],
    approvals: sampleApprovals(),
    referrals: 13,
    stores: sampleStores(),
  }),
  legacy: addPerson({
    email: 'kofi@example.com',
    password: 'Demo-1234',
    first_name: 'Kofi',
    last_name: 'Mensah',
    username: 'kofi',
    alternate_currency: 'GHS',
    available_balances: { USDT: 1250.5, VLTRN: 300 },
    escrow_balances: { USDT: 40 },
    token_balances: { POL: 12.5 },
    transfers: 48,
    saved_addresses: [{ wallet_label: 'Savings' }],
    card_requests: [
      { card_type: 'plastic', status: 'confirmed', can_activate_card: true, created_at: daysAgo(12) },
      silverCard,
    ],
    card_loads,
    verification_status: 'accepted',
    broker_status: 'approved',
    bank_accounts: [
      { accountHolderName: 'Kofi Mensah', bankName: 'Volta Bank', fiatCurrency: { code: 'GHS' } },
    ],
    online_wallets: [{ caption: 'Kofi pays', url: 'https://pay.example/kofi' }],
    card_referrals: 27,
    store_referrals: 5,
    business_stores: [
      {
        name: 'Harbour Books',
        store_username: 'harbour-books',
        balances: { USDT: 842.75, VLTRN: 1200, MATIC: 35.5 },
        transfers: 64,
        invoices: [
          { status: 'New', amount: '64.50', item_description: 'School readers, set of six' },
          { additional_status: 'PaidLate' },
          {},
          { status: 'Expired', amount: '1250.00', item_description: 'Shelves for the library' },
        ],
        team: [
          { role: 'Manager', user_name: 'Yaa Asantewaa' },
          { active: false, user_name: 'Nii Lartey' },
        ],
      },
      {
        name: 'Quayside Coffee',
        store_username: 'quayside-coffee',
        balances: { USDT: 96.2 },
        transfers: COFFEES,
      },
    ],
    invites: [
      {
        name: 'Kwame Adjei',
        email: 'kwame.adjei@example.com',
        message: 'Join me, then I can pay you back for lunch.',
        invited_at: daysAgo(3),
        include_referral_link: true,
      },
      {
        name: 'Ada Moreno',
        email: 'ada@example.com',
        message: 'Come on in!',
        invited_at: daysAgo(200),
        include_referral_link: false,
      },
    ],
    offers: [{ label: 'Kofi M.', currency: 'GHS', method: 'Mobile Money', amount: 300 }],
  }),
};

// Arguments are worked out before the call, so the brokers have already been added as people when
// pastTrades gets them.
pastTrades(demoPeople.legacy, brokers.map(addPerson));
tellOfPast(demoPeople.legacy);
