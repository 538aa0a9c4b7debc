/*
 * Signs people up and handles confirmation, password reset and unlocking by e-mailed token. Each
 * action has two halves: one route finds the person by email and mails a token for a purpose,
 * another redeems the token and changes the account. A token is redeemed for the same purpose
 * under which it was mailed.
 */
import { Hono } from 'hono';
import { mailToken, redeemToken, unlockAccount } from '../state/mailedTokens';
import { addPerson, personByEmail } from '../state/people';

const refusal = (...errors: string[]) => ({ success: false, errors });

/**
 * Sign-up errors are grouped by field, unlike the plain list of the other routes, and the sentence
 * is repeated under full_messages.
 */
const fieldRefusal = (field: string, sentence: string) => ({
  status: 'error',
  errors: { [field]: [sentence], full_messages: [sentence] },
});

/** Sign-up, and the actions that an e-mailed token allows. */
export const account = new Hono();

account.post('/', async (c) => {
  const form = await c.req.json();
  const email = String(form.email ?? '').toLowerCase();
  if (personByEmail(email)) return c.json(fieldRefusal('email', 'Email has already been taken'), 422);
  // A missing password counts as empty text and is refused here; 7 characters are too few and 8
  // are enough.
  if (String(form.password ?? '').length < 8) {
    return c.json(fieldRefusal('password', 'Password is too short (minimum is 8 characters)'), 422);
  }
  const person = addPerson({ ...form, username: email.split('@')[0], confirmed: false });
  mailToken(person, 'confirmation');
  return c.json({ status: 'success', data: { id: person.id, email } });
});

account.post('/confirmation', async (c) => {
  const { email } = await c.req.json();
  const person = personByEmail(String(email ?? ''));
  if (!person) return c.json(refusal('Unable to find a user with this email address.'), 404);
  // Somebody already confirmed gets no further token.
  if (person.isConfirmed) return c.json(refusal('Email was already confirmed, please try signing in'), 422);
  mailToken(person, 'confirmation');
  return c.json({ success: true });
});

account.get('/confirmation', (c) => {
  const person = redeemToken(c.req.query('confirmation_token'), 'confirmation');
  if (!person) return c.json(refusal('Confirmation token is invalid'), 404);
  person.isConfirmed = true;
  return c.json({ success: true });
});

account.post('/password', async (c) => {
  const { email } = await c.req.json();
  const person = personByEmail(String(email ?? ''));
  if (!person) return c.json(refusal(`Unable to find user with email '${email}'.`), 404);
  mailToken(person, 'password');
  return c.json({ success: true });
});

account.put('/reset_passwords', async (c) => {
  const { reset_password_token: token, password, password_confirmation: confirmation } = await c.req.json();
  // Compared before the token is redeemed, so a typing mistake does not reach redeemToken.
  if (password !== confirmation) return c.json(refusal("Password confirmation doesn't match Password"), 422);
  const person = redeemToken(token, 'password');
  if (!person) return c.json(refusal('Reset password token is invalid'), 422);
  person.password = password;
  return c.json({ success: true });
});

account.post('/unlock', async (c) => {
  const { email } = await c.req.json();
  const person = personByEmail(String(email ?? ''));
  if (!person) return c.json(refusal(`Unable to find user with email '${email}'.`), 404);
  // An unlock token is mailed only while the account is locked.
  if (!person.isLocked) return c.json(refusal('Email was not locked'), 422);
  mailToken(person, 'unlock');
  return c.json({ success: true });
});

account.get('/unlock', (c) =>
  unlockAccount(c.req.query('unlock_token'))
    ? c.json({ success: true })
    : c.json(refusal('Unlock token is invalid'), 422),
);
