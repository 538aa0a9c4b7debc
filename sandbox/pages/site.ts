/*
 * Answers any path with a short text page, chosen by a known word somewhere in the path, or with
 * the home page if there is none. The handler takes the path apart, picks the page, adds a
 * referral sentence or a number where one belongs, and escapes everything before it goes into the
 * frame.
 */
import { Hono } from 'hono';
import { escapeHtml, page } from './html';

/**
 * The title comes first, followed by any number of sentences, each of which becomes a paragraph of
 * its own.
 */
type Page = [title: string, ...sentences: string[]];

/**
 * Three addresses share this one object, and the handler recognises a sign-up page by comparing
 * with it. A copy with the same words would not be recognised.
 */
const SIGN_UP: Page = ['Sign up', 'Install the app on your phone, and create your account there.'];

/** The pages to which the app leads, by a part of their address: a title, and what they say. */
const PAGES: Record<string, Page | undefined> = {
  'contact-us': [
    'Contact us',
    'In agent mode, open Profile, then Support: there you can chat with us or write an e-mail.',
    'We never ask for your password or for a code that we have sent you.',
  ],
  privacy: [
    'Privacy',
    'We ask for what is needed to move your money and to know who you are.',
    'In the app you choose which e-mails you get from us.',
  ],
  terms: [
    'Terms',
    'Money leaves your account only when you confirm it.',
    'The app shows each fee before you confirm a payment.',
  ],
  'partner-program': [
    'Partner program',
    'Shops and brokers can work with us. Tell us about your business, and we will write back.',
  ],
  'referral-program': [
    'Referral program',
    'Share your link. Once a friend is verified and has activated a debit card, you get $10.',
  ],
  'qs-debit-card': [
    'The debit card',
    'Order the card in the app, load it from your balance, and pay where cards are taken.',
  ],
  'vltrn-airdrop': ['VLTRN', 'VLTRN is one of the tokens that you can hold in your account.'],
  'card-activation': [
    'How to activate a card',
    'Choose “Activate Card”, add a picture of yourself with the card, and type its number.',
  ],
  'loading-process': [
    'How to load a card',
    'Choose “Load/Fund Card”, type an amount, and confirm it with the link that we mail to you.',
  ],
  'funding-your-account': [
    'How to fund your account',
    'Choose “Add Funds” on the home. You can buy USD from people on the market or from a partner, or send them from a wallet of your own.',
  ],
  'withdrawing-your-funds': [
    'How to withdraw money',
    'Choose “Withdraw” on the home. Your money can go to a card, to people on the market, to a bank or to a wallet.',
    'We mail you a link to confirm what goes to a wallet.',
  ],
  'how-to-receive-crypto': [
    'How to receive crypto',
    'Copy your address, and send the token to it on the network that stands beside it.',
    'What is sent on another network cannot be brought back.',
  ],
  'how-to-add-funds-with-an-external-wallet-or-crypto-exchange': [
    'How to add money from another wallet',
    'Copy your address in the app, and paste it where your money is. Send a small amount first.',
  ],
  'how-to-verify-your-account': [
    'How to verify your account',
    'Have your passport or identity card at hand, and fill in your name as it stands there.',
  ],
  'electronic-sign': [
    'Electronic signatures',
    'When you accept our terms in the app, this counts like your signature on paper.',
  ],
  'quimbelsarnix-spend-card-terms': [
    'Card terms',
    'The card spends what you have loaded onto it, and never more.',
  ],
  'card-issuer-privacy': [
    'Privacy at the card issuer',
    'The company that issues your card checks your passport, and keeps your name and address.',
  ],
  verifications: ['Verification', 'The app shows the result as soon as there is one.'],
  sign_up: SIGN_UP,
  signup: SIGN_UP,
  register: SIGN_UP,
  'authenticator-app': [
    'Authenticator app',
    'This app shows the six digits that you type when you sign in with two factors.',
  ],
  'help-desk': [
    'Help desk',
    'Tell us what has happened, with the name of your store or the number of your trade.',
  ],
  'buy-offers': [
    'How to buy USD with an offer',
    'When somebody takes your offer, their USD are held. Pay them, and they release the USD to you.',
  ],
  'sell-offers': [
    'How to sell USD with an offer',
    'When somebody takes your offer, your USD are held. Release them once the money is in your account.',
  ],
  'cash-locations': ['Where to pay in cash', 'Go to a shop of our cash partner, and have your ID with you.'],
  transaction: ['Transaction', 'On the public ledger everybody can look it up by this number:'],
  account: ['Account', 'On the public ledger everybody can look it up by this number:'],
  tx: ['Stellar transaction', 'On the Stellar network everybody can look it up by this number:'],
  snap: ['Savings circles', 'In the app, open Profile, then “Snapchat (beta)”.'],
  join: [
    'Join a savings circle',
    'In the app, open Profile, then “Snapchat (beta)”. The code of the circle:',
  ],
  checkout: ['Thank you', 'You can close this page and go back to the app.'],
};

/**
 * Also the fallback for a path in which no part is known.
 */
const HOME: Page = ['QuimbelSarnix', 'Digital dollars and local money, in one app.'];

/** The pages about one thing, whose number or code ends their address. */
const NUMBERED = ['transaction', 'account', 'tx', 'join'];

/** Stands in for the maker's web site and web apps, and for the outside sites that the app links to. */
export const site = new Hono().get('/*', (c) => {
  // Empty parts from leading, doubled or closing slashes are dropped. Decoding follows the split,
  // so an encoded slash stays inside its part. The order is reversed to put the end of the path
  // first: `/tx/abc` becomes `abc`, `tx`.
  const parts = c.req.path.split('/').filter(Boolean).map(decodeURIComponent).reverse();
  // Because of the reversed order, the known part nearest the end wins: `/privacy/terms` shows the
  // terms. `Object.hasOwn` keeps out names that every object inherits, such as `constructor`,
  // which would otherwise pass for a page.
  const name = parts.find((part) => Object.hasOwn(PAGES, part)) ?? '';
  // The rest pattern makes a new array, so the sentence pushed below belongs to this answer alone
  // and does not pile up in `PAGES`.
  const [title, ...sentences] = PAGES[name] ?? HOME;
  // `ref` is used only when `referral` is absent. If both are given, `referral` wins, and an empty
  // `referral` means that no sentence about a code is added.
  const { ref, referral = ref } = c.req.query();
  if (PAGES[name] === SIGN_UP && referral) sentences.push(`Your friend's referral code is ${referral}.`);
  // The first of the reversed parts is the last of the address, so `/tx/abc` shows `abc` under the
  // text. The `!` holds because a name can only have been found if there is at least one part.
  const number = NUMBERED.includes(name) ? `<p><b>${escapeHtml(parts[0]!)}</b></p>` : '';
  // Escaped here and not earlier, since a sentence may hold the referral code from the address.
  // The sentences in `PAGES` are therefore plain text, and markup in them would be shown as typed.
  const text = sentences.map((sentence) => `<p>${escapeHtml(sentence)}</p>`).join('');
  return c.html(page(title, `<article>${text}${number}</article>`));
});
