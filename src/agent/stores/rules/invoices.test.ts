/*
 * Checks which currencies a store bills and charges in, how a new invoice goes from typed text to
 * request body, and how a stored invoice is named and linked. The cases for mistakes and for the
 * body start from `filled`, a form without mistakes, so that the changed fields alone decide the
 * result.
 */
import type { AgentStore, AgentStoreInvoice } from '../data/records';
import { amountIn, invoiceCurrencies, payButtonCurrencies } from './currencyChoice';
import {
  cleanEmail,
  cleanNote,
  EMPTY_INVOICE,
  invoiceBody,
  invoiceFacts,
  invoiceFileName,
  invoiceProblems,
  payLinkOf,
} from './invoices';

const balances = (...symbols: string[]) => symbols.map((symbol) => ({ symbol }));
const filled = { ...EMPTY_INVOICE, amount: '12.5', note: 'Diamonds' };

describe('the currencies of a store', () => {
  const store = { settlementCurrencies: ['NGNq', 'USDq'], primaryCurrency: 'KESq' };

  // Billing takes the held symbols without repeats, then falls back to the main currency, and at
  // last to USDq. Charging puts the settlement currencies first, then the held ones, then the main
  // one. An empty symbol counts as nothing held.
  it.each<[string, Partial<AgentStore>, string[], string[]]>([
    [
      'what it holds',
      { ...store, balances: balances('USDq', 'GHSq', 'USDq') },
      ['USDq', 'GHSq'],
      ['NGNq', 'USDq', 'GHSq', 'KESq'],
    ],
    ['its main one', { ...store, balances: balances('') }, ['KESq'], ['NGNq', 'USDq', 'KESq']],
    ['none', { balances: [], settlementCurrencies: [] }, ['USDq'], ['USDq']],
  ])('%s', (_name, fields, billed, charged) => {
    const given = { balances: [], settlementCurrencies: [], ...fields };
    expect(invoiceCurrencies(given)).toEqual(billed);
    expect(payButtonCurrencies(given)).toEqual(charged);
  });

  it('cuts an amount to the decimals of another one', () => {
    expect(amountIn('JPY', '1250.75')).toBe('1250');
    expect(amountIn('KWDq', '1.25')).toBe('1.25');
  });
});

describe('a new invoice', () => {
  it.each([
    [{ amount: '' }, { amount: 'Enter an amount to bill.' }],
    [{ amount: '0.00' }, { amount: 'Enter a valid amount.' }],
    [{ note: '   ' }, { note: "Say what you're billing for." }],
    [{ buyerEmail: 'ada@shop.x' }, { buyerEmail: "Doesn't look like an email address." }],
    [{ buyerEmail: '' }, {}],
  ])('with %p lacks %p', (fields, problems) => {
    expect(invoiceProblems({ ...filled, ...fields })).toEqual(problems);
  });

  it('keeps of the typed texts what can be sent', () => {
    // The angle brackets go before the cut, so the b takes one of the 500 places and 499 x remain.
    expect(cleanNote(`<b>${'x'.repeat(600)}`)).toBe(`b${'x'.repeat(499)}`);
    // The emoji fills UTF-16 units 500 and 501. A plain cut at 500 would leave half of it, so it
    // goes as a whole.
    expect(cleanNote(`${'x'.repeat(499)}🎉`)).toBe('x'.repeat(499));
    expect(cleanEmail(' ada @shop.example ')).toBe('ada@shop.example');
  });

  it('is sent without what is empty, and without a point that nothing follows', () => {
    expect(invoiceBody({ ...filled, amount: '12.', note: ' Diamonds ' }, 'USDq')).toEqual({
      amount: '12',
      currency: 'USDq',
      note: 'Diamonds',
    });
    const whole = { ...filled, buyerEmail: 'ada@shop.example', orderId: '#42' };
    expect(invoiceBody(whole, 'NGNq')).toEqual({ ...whole, currency: 'NGNq' });
  });
});

describe('an invoice', () => {
  const invoice: AgentStoreInvoice = {
    id: 'i1',
    invoiceNumber: 'INV/24/001',
    createdAt: '2026-03-09T12:00:00Z',
  };

  it('tells what sets it apart', () => {
    expect(invoiceFacts(invoice)).toBe('INV/24/001 · No email · Mar 9, 2026');
    // 'soon' is no date, so the line ends without a day.
    const other = { ...invoice, buyerEmail: 'ada@shop.example', orderId: 'A-1', createdAt: 'soon' };
    expect(invoiceFacts(other)).toBe('INV/24/001 · ada@shop.example · A-1');
  });

  it('has the short link before the long one', () => {
    expect(payLinkOf({ ...invoice, shortLink: '', payUrl: 'https://pay.example/i1' })).toBe(
      'https://pay.example/i1',
    );
    expect(payLinkOf({ ...invoice, shortLink: '', payUrl: '' })).toBeUndefined();
  });

  // The id steps in only for an empty number. That choice comes before the signs are stripped, so
  // '../..' leaves nothing after the hyphen.
  it.each([
    ['INV/24/001', 'invoice-INV24001.pdf'],
    ['../..', 'invoice-.pdf'],
    ['', 'invoice-i1.pdf'],
  ])('numbered %p is saved as %p', (invoiceNumber, name) => {
    expect(invoiceFileName({ id: 'i1', invoiceNumber })).toBe(name);
  });
});
