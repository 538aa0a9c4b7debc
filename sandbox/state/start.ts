import { sampleApprovals } from './approvals';
import { brokers } from './p2pBrokers';
import { pastDeposits } from './pastDeposits';
import { tellOfPast } from './pastNotifications';
import { pastTrades } from './pastTrades';
import { addPerson } from './people';
import { sampleStores } from './storeHistory';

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
      { card_type: 'plastic', status: 'confirmed', can_activate_card: true },
      { card_type: 'metal_silver', created_at: '2026-03-05T09:30:00Z', card_detail: { balance: '182.40' } },
    ],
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
        balances: { USDT: 842.75, VLTRN: 1200, MATIC: 35.5 },
        transfers: 64,
        invoices: [
          { status: 'New', amount: '64.50', item_description: 'School readers, set of six' },
          { amount: '1250.00', additional_status: 'PaidLate', item_description: 'Shelves for the library' },
          { status: 'Expired', buyer_email: 'yaa@example.com' },
        ],
        team: [
          { role: 'Manager', user_name: 'Yaa Asantewaa' },
          { active: false, user_name: 'Samuel Ortiz' },
        ],
      },
      { name: 'Quayside Coffee', balances: { USDT: 96.2 }, transfers: 3 },
    ],
    invites: [
      {
        name: 'Yaa Asantewaa',
        email: 'yaa@example.com',
        message: 'Join me, then I can pay you back for lunch.',
        include_referral_link: true,
      },
      { name: 'Ada Moreno', email: 'ada@example.com', message: 'Come on in!', include_referral_link: false },
    ],
    offers: [{ label: 'Kofi M.', currency: 'GHS', method: 'Mobile Money', amount: 300 }],
  }),
};

pastTrades(demoPeople.legacy, brokers.map(addPerson));
tellOfPast(demoPeople.legacy);
