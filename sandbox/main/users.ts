import { Hono } from 'hono';
import type { DashboardRecord } from '@/core/data/DashboardRepository';
import type { KycDetails, UserProfile } from '@/core/data/userRecords';
import type { Signed } from '../session';
import { secondFactorOf } from '../state/authenticator';
import { legacyWalletOf, usdRates } from '../state/legacyWallet';
import { removePerson } from '../state/people';
import type { Person } from '../state/person';
import { profileOf } from '../state/profile';
import { closeSessionsOf } from '../state/sessions';
import { userOf } from './auth';

const settingsOf = (person: Person): UserProfile => {
  const { alternateCurrency, receivesEmails } = profileOf(person);
  return {
    id: person.id,
    first_name: person.firstName,
    last_name: person.lastName,
    email: person.email,
    preferred_username: person.username,
    alternate_currency: alternateCurrency,
    otp_required_for_login: secondFactorOf(person).isActive,
    receive_customer_emails: receivesEmails,
    country: 'KE',
  };
};

const dashboardOf = (person: Person): DashboardRecord => {
  const wallet = legacyWalletOf(person);
  const { alternateCurrency } = profileOf(person);
  return {
    wallet_id: person.id,
    wallet_addresses: wallet.addresses,
    wallet_balances: { balances: wallet.available, available_balances: wallet.available },
    escrow_balances: wallet.escrow,
    crypto_exchange_rates: { VLTRNUSDT: { USDT: 0.12 }, POLUSDT: { USDT: 0.48 } },
    alternate_currency: alternateCurrency,
    rate_alternate_currency_usd: usdRates[alternateCurrency] ?? 1,
    referral_link: `https://app.quimbelsarnix.example/register?ref=${person.referralCode}`,
    settings: { quimbelsarnix_trading_fees: { amount: 1 } },
  };
};

/** The signed-in user's own records. */
export const users = new Hono<Signed>();

users.get('/users/me', (c) => c.json({ data: userOf(c.get('person')) }));
users.get('/users/settings', (c) => c.json({ data: settingsOf(c.get('person')) }));

users.put('/users/settings', async (c) => {
  const { settings } = await c.req.json<{ settings: Partial<UserProfile> }>();
  const profile = profileOf(c.get('person'));
  profile.alternateCurrency = settings.alternate_currency ?? profile.alternateCurrency;
  profile.receivesEmails = settings.receive_customer_emails ?? profile.receivesEmails;
  return c.json({ data: settingsOf(c.get('person')) });
});

users.delete('/users/settings', async (c) => {
  const { users: given } = await c.req.json<{ users?: { current_password?: string } }>();
  const person = c.get('person');
  if (given?.current_password !== person.password) return c.json({ message: 'Password does not match' }, 404);
  closeSessionsOf(person);
  removePerson(person);
  return c.json({ success: true });
});

users.patch('/users/settings/update_password', async (c) => {
  const { password_data: change } = await c.req.json();
  const person = c.get('person');
  if (change?.current_password !== person.password)
    return c.json({ error: 'Current password is incorrect' }, 422);
  if (change.password !== change.password_confirmation)
    return c.json({ error: 'Passwords do not match' }, 422);
  person.password = change.password;
  return c.json({ success: true });
});

users.get('/dashboard', (c) => c.json({ data: dashboardOf(c.get('person')) }));

users.get('/verifications', (c) => c.json({ data: profileOf(c.get('person')).verification }));

users.get('/kyc_user_details', (c) => {
  const { kycDetails } = profileOf(c.get('person'));
  return kycDetails ? c.json({ data: kycDetails }) : c.json({ error: 'No details yet' }, 404);
});

users.post('/kyc_user_details', async (c) => {
  const { kyc_user_detail: details } = await c.req.json<{ kyc_user_detail: KycDetails }>();
  if (!details?.national_id_number) return c.json({ error: 'The national id number is missing' }, 422);
  const profile = profileOf(c.get('person'));
  profile.kycDetails = { ...details, id: c.get('person').id };
  return c.json({ data: profile.kycDetails });
});
