/*
 * Pins how bank names, wallet kinds and caption mistakes are worded.
 */
import { bankName, captionMistake, walletKind } from './accountTexts';

test('a bank and a wallet have a name', () => {
  // The typed name is there in both cases, so the second one shows that it counts only when
  // bankName is 'Other'.
  const account = { id: 1, fiatCurrency: {}, customBankDetails: 'Village Bank' };
  expect(bankName({ ...account, bankName: 'Other' })).toBe('Village Bank');
  expect(bankName({ ...account, bankName: 'Zenith Bank' })).toBe('Zenith Bank');
  expect(walletKind({ id: 1, walletName: 'online-wallet' })).toBe('ONLINE WALLET');
});

// 'Café' fails because only unaccented letters are allowed; undefined stands for a good caption.
test.each([
  ['  ', 'Please enter a caption.'],
  [' My shop, no. 1! ', undefined],
  ['Café', 'Caption should not contain special characters.'],
  ['my_shop', 'Caption should not contain special characters.'],
  ['QUIMBELSARNIX pay', "Caption cannot contain 'quimbelsarnix'."],
  ['Quimbel Sarnix', undefined],
])('the caption "%s": %s', (caption, mistake) => {
  expect(captionMistake(caption)).toBe(mistake);
});
