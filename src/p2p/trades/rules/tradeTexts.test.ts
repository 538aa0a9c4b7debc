/*
 * Checks the wording made from one shared offer and one shared trade, both passed through the
 * readers of the records. It goes from the title and the rate to what each side is told in a
 * state, then to the account that the buyer pays into and the HTML of a dispute notice. Cases that
 * need other values spread them over a copy of the shared records, so no test depends on one that
 * ran before.
 */
import { readOfferDetail } from '../../data/offerRecords';
import { readTrade } from '../../data/tradeRecords';
import { disputeMessages } from './disputeMessages';
import { NO_BANK_ACCOUNT, offerBankAccount, paymentLines } from './paymentDetails';
import { exchangeRate, tradeTitle, tradeTold } from './tradeTexts';

const offer = readOfferDetail({
  id: 7,
  flowType: 'sell',
  tradeRate: '1532.4',
  paymentMethod: { name: 'Bank Transfer' },
  fiatCurrency: { code: 'NGN' },
  cryptoCurrency: { code: 'USDT' },
});
/**
 * The crypto amount is a text and the fiat amount a number, each with one decimal, so that the
 * padding shows: 1250.5 has to become 1250.50. The markup in the name of the buyer is for the
 * dispute notice, which must escape it.
 */
const trade = readTrade({
  id: '42',
  crypto_amount: '1250.5',
  crypto_currency_code: 'USDT',
  fiat: 1916216.2,
  fiat_currency_code: 'NGN',
  buyer_name: 'Ada & <b>Co</b>',
});

test('the title and the rate of a trade', () => {
  expect(tradeTitle(trade, offer, true)).toBe('Buy 1250.50 USD for 1916216.20 NGN - Bank Transfer');
  // Without an offer there is no title at all, rather than a sentence with gaps.
  expect(tradeTitle(trade, undefined, true)).toBe('');
  expect(exchangeRate(offer)).toBe('1532.40 NGN/USD');
});

// Each row holds the state, whether the user is the buyer, the instruction and the text of the
// description. A state that the rules do not know must give two empty texts.
test.each([
  ['pending_payment', true, 'Please make a payment of 1916216.20 NGN using Bank Transfer', ''],
  [
    'pending_payment',
    false,
    'You are selling 1250.50 USD using Bank Transfer',
    'The buyer has not paid yet.',
  ],
  ['payment_paid', true, 'You have made a payment of 1916216.20 NGN using Bank Transfer', ''],
  ['payment_accepted', false, '', 'You sold 1250.50 USD'],
  ['completed', false, '', 'You sold $1250.50'],
  ['payment_completed', false, '', 'You sold $1250.50'],
  // A cancelled trade must not say that USD are still to come.
  ['cancelled', true, '', ''],
  ['something new', false, '', ''],
])('%s, buyer %s', (external_status, isBuyer, instruction, text) => {
  const told = tradeTold({ ...trade, external_status }, offer, isBuyer);
  expect([told.instruction, told.description.text]).toEqual([instruction, text]);
});

describe('where the buyer pays', () => {
  const account = offerBankAccount({
    ...offer,
    bankAccounts: JSON.stringify({ bankName: 'First', accountHolderName: 'Kofi', accountNumber: 12 }),
  });
  const told = (detail: string, method = 'Bank Transfer') =>
    paymentLines(
      { ...trade, seller_payment_method_detail: detail },
      { ...offer, paymentMethod: { name: method }, tradeDetails: 'https://pay.example/kofi' },
      account,
    ).map(({ label, value }) => `${label}: ${value}`);

  test('the account of the taker comes before that of the offer', () => {
    // The detail is split at its commas and the currency in second place is not shown. The blank
    // after a comma stays with its part, hence the two blanks before "Second" and "0099".
    expect(told('Ada, NGN, Second, 0099')).toEqual([
      'Bank Name:  Second',
      'Account Name: Ada',
      'Account Number:  0099',
    ]);
    expect(told('')).toEqual(['Bank Name: First', 'Account Name: Kofi', 'Account Number: 12']);
    // For a method other than a bank transfer, the trade details of the offer stand in as the
    // address.
    expect(told('', 'PayPal')).toEqual(['Address: https://pay.example/kofi']);
  });

  test.each([
    ['null', NO_BANK_ACCOUNT],
    [undefined, NO_BANK_ACCOUNT],
    ['no JSON', account],
  ])('an account given as %s', (bankAccounts, expected) => {
    // The second argument is the fallback for a text that cannot be parsed; "null" and a missing
    // text mean that there is no account.
    expect(offerBankAccount({ ...offer, bankAccounts }, account)).toEqual(expected);
  });
});

test('the notice of a dispute, line by line and safe to show', () => {
  const notice = disputeMessages({
    disputeData: { claimant_name: 'A & <i>B</i>', respondent_name: 'Kofi' },
    tradeData: trade,
    offer,
    bankAccounts: { ...NO_BANK_ACCOUNT, bankName: 'First' },
  });
  const lines = notice.split('\n');
  expect(lines.slice(0, 3)).toEqual([
    '',
    '      <p>Hi <strong>Kofi</strong>,</p>',
    '      <p>A &amp; &lt;i&gt;B&lt;/i&gt; has filed a dispute about the “Sell USDT Trade” with reference No “42.”</p>',
  ]);
  // The notice shows the amounts as the record has them, 1916216.2 and not 1916216.20. Unknown
  // parts of the account leave their label with nothing behind it.
  expect(lines.slice(5, 17)).toEqual([
    '        Deposit Amount (Local Currency): <strong>NGN 1916216.2</strong><br />',
    '        Deposit Amount (USDT): <strong>1250.5</strong><br />',
    '        Depositor Name: <strong>Ada &amp; &lt;b&gt;Co&lt;/b&gt;</strong>',
    '      </p>',
    '      ',
    '      <p><strong>Payment Details</strong><br />',
    '      Payment Channel: Bank Account<br />',
    '      Account Name: <br />',
    '      Bank Name: First<br />',
    '      Account Number: ',
    '      </p>',
    '      <p>Please, note that you will not be credited until this dispute has been resolved.</p>',
  ]);
  expect(lines.at(-1)).toBe('    ');
  expect(
    disputeMessages({ disputeData: undefined, tradeData: trade, offer, bankAccounts: NO_BANK_ACCOUNT }),
  ).toBe('');
});
