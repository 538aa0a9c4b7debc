/*
 * Tests the rules for showing a card, opening its secrets, loading money onto it and telling its
 * transactions. Secrets are encrypted here with Node's own crypto, so decryptSecret is checked
 * against a second implementation of the cipher. The tests of secrets also share a list of
 * captured console lines, emptied before each test, to prove what the logs leave out.
 */
import { createCipheriv } from 'node:crypto';
import { cardPictures } from '../components/cardPictures';
import type { CardRequest } from '../data/cardRecords';
import { activeCardsIn, formatCardNumber, getCardDisplayName, getCardImage } from './cardDisplay';
import { cardFacts, fieldName } from './cardFacts';
import { loadMistake, nextAmount, slidAmount, sliderAfter } from './cardLoad';
import { decryptSecret } from './cardSecrets';
import { getTransactionDetails, parseTransactionDate, transactionAmount } from './cardTransactions';

describe('a card', () => {
  // Existing blanks are regrouped, and a number of 15 digits keeps a shorter last group.
  test.each([
    ['4532 1400 0000 8001', '4532 1400 0000 8001'],
    ['453214000000800', '4532 1400 0000 800'],
    ['', ''],
    [undefined, ''],
  ])('with the number %j reads %j', (number, shown) => expect(formatCardNumber(number)).toBe(shown));

  test('of an unknown kind looks like a silver one', () => {
    expect(getCardDisplayName('metal_silver')).toBe('METAL SILVER');
    expect(getCardImage('wooden')).toBe(cardPictures.metalSilver);
  });

  test('shows its secrets only when they were opened', () => {
    // The request's id and the card's id differ, so a mix-up of the two would show in the cardId
    // fact.
    const request = { id: 1, card_type: 'virtual', card_detail: { id: 1234567, status: 'active' } };
    // The lost card comes first on purpose: the card taken from the result is the active one only
    // if the other was filtered out.
    const [card] = activeCardsIn([{ id: 2, card_detail: { id: 3, status: 'lost' } }, request]);
    // Reduces the facts to pairs of the text shown and the text copied, keyed by field.
    const facts = (number: string, code: string) =>
      Object.fromEntries(
        cardFacts(card!, '0', { number, code }).map(({ field, value, copied }) => [field, [value, copied]]),
      );
    // A number that was not opened is masked and leaves nothing to copy. The long card id is
    // broken over two lines on screen but copied whole.
    expect(facts('', '')).toMatchObject({
      cardNumber: ['XXXX XXXX XXXX 0000', ''],
      cardBalance: ['$0.00', '$0.00'],
      cardId: ['1234\n567', '1234567'],
    });
    // Without a code the whole row is absent, not just blank.
    expect(facts('', '')).not.toHaveProperty('cvv');
    expect(facts('4532140000008001', '042')).toMatchObject({
      cardNumber: ['4532 1400 0000 8001', '4532140000008001'],
      cvv: ['042', '042'],
    });
    expect(fieldName('nameOnCard')).toBe('Name On Card');
  });
});

describe('a secret', () => {
  const encrypt = (text: string, keyBytes: number) => {
    // Fixed bytes make each run the same; 12 bytes is the usual length of an iv for GCM.
    const [key, iv] = [Buffer.alloc(keyBytes, 7), Buffer.alloc(12, 3)];
    // The cast only satisfies the type checker. With 16 key bytes the name at run time is
    // aes-128-gcm.
    const cipher = createCipheriv(`aes-${keyBytes * 8}-gcm` as 'aes-256-gcm', key, iv);
    // The order matters twice: the tag can be read only after final(), and decryptSecret expects
    // it behind the ciphertext.
    const data = Buffer.concat([cipher.update(text, 'utf8'), cipher.final(), cipher.getAuthTag()]);
    return [data, iv, key.toString('hex')] as const;
  };

  let written: string[];
  beforeEach(() => {
    written = [];
    for (const level of ['log', 'warn', 'error'] as const) {
      jest.spyOn(console, level).mockImplementation((...line) => void written.push(line.join(' ')));
    }
  });
  afterEach(() => jest.restoreAllMocks());

  // The empty text leaves a payload of 16 bytes, the tag alone, which is the shortest that is
  // accepted.
  test.each([
    ['4532140000008001', 16],
    ['4532140000008001', 32],
    ['', 32],
  ])('%j is opened with a key of %i bytes', (text, keyBytes) => {
    const [data, iv, key] = encrypt(text, keyBytes);
    expect(decryptSecret(data.toString('base64'), iv.toString('base64'), key.toUpperCase())).toBe(text);
  });

  test('that was changed anywhere is not opened, and no log tells of it', () => {
    const [data, iv, key] = encrypt('4532140000008001', 32);
    // The first byte belongs to the ciphertext and the last to the tag, so damage to either part
    // must be noticed.
    for (const place of [0, data.length - 1]) {
      const changed = Buffer.from(data);
      // Flips a single bit, the smallest change there is.
      changed[place]! ^= 1;
      expect(() => decryptSecret(changed.toString('base64'), iv.toString('base64'), key)).toThrow();
    }
    // Two failed attempts leave two lines in all, so any further line that reached these console
    // methods would break the count.
    expect(written).toHaveLength(2);
    expect(written.join()).toContain('Card decryption failed');
    for (const secret of ['4532', key, iv.toString('base64')]) expect(written.join()).not.toContain(secret);
  });

  const LONG = Buffer.alloc(20).toString('base64');
  const SHORT = Buffer.alloc(15).toString('base64');
  // The cases follow the order of the checks. The key 'ab' is a single byte and would be refused
  // for its length, yet the short payload of 15 bytes is reported because it is checked earlier.
  // LONG has 20 bytes and passes that check.
  test.each([
    ['', 'AAAA', 'ab', 'base64Secret is required'],
    [LONG, '', 'ab', 'base64Iv is required'],
    [LONG, 'AAAA', '', 'secretKey must be a hex string'],
    [LONG, 'AAAA', '0xab', 'secretKey must be a hex string'],
    [SHORT, 'AAAA', 'ab', 'Invalid encrypted payload: too short'],
    [LONG, 'AAAA', 'ab'.repeat(24), 'Invalid key length: 24 bytes. Must be 16 (AES-128) or 32 (AES-256).'],
  ])('%j with the iv %j and the key %j is refused', (data, iv, key, reason) =>
    expect(() => decryptSecret(data, iv, key)).toThrow(reason),
  );
});

describe('an amount to load', () => {
  // Nine digits are taken; a tenth is refused and the previous amount stays.
  test('has no digit for whose separator the field has no room', () => {
    expect(nextAmount('123456789', '12345678')).toBe('123456789');
    expect(nextAmount('1234567890', '123456789')).toBe('123456789');
  });

  // Both limits are inclusive, as 5 of 5 and 500 of 500 pass. When an amount breaks both, the
  // minimum is reported. The balance is cut to cents, not rounded: 9.996 reads $9.99, since $10.00
  // would name a sum that is refused.
  test.each([
    ['', 50, 500, 'Please enter a valid amount'],
    ['.', 50, 500, 'Please enter a valid amount'],
    ['0', 50, 500, 'Amount must be greater than 0'],
    ['5', 50, 500, 'Amount must be at least $50'],
    ['5', 5, 500, ''],
    ['20', 50, 10, 'Amount must be at least $50'],
    ['60', 5, 40, 'Amount cannot exceed your balance of $40.00'],
    ['100.13', 5, 100.129, 'Amount cannot exceed your balance of $100.12'],
    ['10', 5, 9.996, 'Amount cannot exceed your balance of $9.99'],
    ['500', 50, 500, ''],
  ])('of %j, at least %d and at most %d: %s', (amount, minimum, balance, mistake) =>
    expect(loadMistake(amount, { minimum, balance })).toBe(mistake),
  );

  test('moves the slider, and is moved by it', () => {
    const limits = { minimum: 5, balance: 40 };
    // An empty field sends the slider to the minimum of 5, while '0' leaves it at its current 9.
    // Then 2 is raised to 5, 12.5 is kept and 60 is lowered to 40.
    expect(['', '0', '2', '12.5', '60'].map((amount) => sliderAfter(amount, 9, limits))).toEqual([
      5, 9, 5, 12.5, 40,
    ]);
    // 80.126 is cut to 80.12 so that the amount does not exceed the balance, but 50 is not lowered
    // to 20.
    expect([slidAmount(75, 80), slidAmount(80.126, 80.126), slidAmount(50, 20)]).toEqual([
      '75.00',
      '80.12',
      '50.00',
    ]);
  });
});

describe('a payment', () => {
  // A declined payment stays declined even with a credit amount, and shows $0.00 when it has no
  // debit amount. A credit of '0.00' is not above zero, so the debit counts.
  test.each<[Partial<CardRequest> & Record<string, string | undefined>, string, string]>([
    [{ status: 'declined', cr_amount: '5' }, 'Declined', '$0.00'],
    [{ cr_amount: '0.00', dr_amount: '12' }, 'Debit', '-$12.00'],
    [{ cr_amount: '25.5' }, 'Credit', '+$25.50'],
  ])('%j is told as %s of %s', (transaction, type, amount) => {
    const view = getTransactionDetails(transaction);
    expect([view.typeText, transactionAmount(view)]).toEqual([type, amount]);
  });

  // Months in Date count from 0, so 2 is March. Texts without a zone are local time, the bare ISO
  // day included; those with a zone are fixed moments, so 14:15 at +0200 is 12:15 UTC.
  test.each([
    ['05-03-2025 02:15 PM', new Date(2025, 2, 5, 14, 15)],
    ['05-Mar-2025 14:15:00', new Date(2025, 2, 5, 14, 15)],
    ['05-Mar-2025', new Date(2025, 2, 5)],
    ['2025-03-05T14:15:00', new Date(2025, 2, 5, 14, 15)],
    ['2025-03-05', new Date(2025, 2, 5)],
    ['2025-03-05T14:15:00.000Z', new Date(Date.UTC(2025, 2, 5, 14, 15))],
    ['2025-03-05T14:15:00.000+0200', new Date(Date.UTC(2025, 2, 5, 12, 15))],
  ])('of %s happened then', (text, date) => expect(parseTransactionDate(text).toDate()).toEqual(date));
});
