import { Hono } from 'hono';
import { escapeHtml, page } from './html';

/** The pages to which the app leads, by the last part of their address: a title, and what they say. */
const PAGES: Record<string, [title: string, ...sentences: string[]] | undefined> = {
  'contact-us': [
    'Contact us',
    'In the app, open Profile, then Support: there you can chat with us or write an e-mail.',
    'We never ask for your password, your PIN or a code that we have sent you.',
  ],
  privacy: [
    'Privacy',
    'We ask for what is needed to move your money and to know who you are.',
    'When you sign out, the app forgets your account on that phone.',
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
    'Share your link. Once a friend is verified and has bought a card, you get your bonus.',
  ],
  'qs-debit-card': [
    'The debit card',
    'Order the card in the app, load it from your balance, and pay where cards are taken.',
  ],
  'vltrn-airdrop': ['VLTRN', 'VLTRN is one of the tokens that you can hold in your account.'],
  'card-activation': [
    'How to activate a card',
    'Open the card in the app, choose “Activate”, and type the numbers that are printed on it.',
  ],
  'loading-process': [
    'How to load a card',
    'Open the card in the app, type an amount, and confirm it with the link that we mail to you.',
  ],
  'funding-your-account': [
    'How to add money',
    'Choose “Deposit” on the home, then the way that suits you: a bank, a broker or a wallet.',
  ],
  'withdrawing-your-funds': [
    'How to withdraw money',
    'Choose “Withdraw” on the home, then where the money shall go. Each withdrawal is confirmed by e-mail.',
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
  verifications: ['Verification', 'The app tells you as soon as we know the result.'],
  sign_up: ['Sign up', 'Install the app on your phone, and create your account there.'],
};

const HOME: [string, string] = ['QuimbelSarnix', 'Digital dollars and local money, in one app.'];

/** Stands in for the maker's web site and web app, which the app shows and links to. */
export const site = new Hono().get('/*', (c) => {
  const name = c.req.path.split('/').filter(Boolean).at(-1) ?? '';
  const [title, ...sentences] = PAGES[name] ?? HOME;
  return c.html(
    page(title, `<article>${sentences.map((text) => `<p>${escapeHtml(text)}</p>`).join('')}</article>`),
  );
});
