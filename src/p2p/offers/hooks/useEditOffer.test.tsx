/*
 * Feeds useEditOffer a series of offer records, as a refetch would, and checks which edits follow
 * the record and which stay. The first test goes from an untouched margin to a typed one and then
 * to an offer with a trade on it; the second does so after a save whose answer was lost.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { readOfferDetail } from '../../data/offerRecords';
import { settleMargin, typeMargin } from '../rules/editOffer';
import { useEditOffer } from './useEditOffer';

const offer = (fields: object) =>
  readOfferDetail({
    id: 7,
    offerTypeField: 'buy',
    fiatCurrency: { code: 'NGN', buyRate: 1500 },
    amount: 200,
    availableAmount: 200,
    ...fields,
  });

test('the form follows newer records where nothing was typed', () => {
  const { result, rerender } = renderHook(useEditOffer, {
    initialProps: offer({ margin: 2 }),
    ...withQueries,
  });
  // Settling a margin that nobody typed must not count as typing, or the 3 of the next record
  // would not come through.
  act(() => result.current.change(settleMargin));
  rerender(offer({ margin: 3 }));
  expect(result.current.edits.margin).toBe(3);
  const newest = offer({ margin: 4, offerTerms: 'New' });
  act(() => result.current.change((edits) => typeMargin(newest, edits, '9')));
  rerender(newest);
  expect(result.current.edits).toMatchObject({ margin: 9, terms: 'New' });
  // With 60 of 200 left, the typed 9 gives way to the 5 of the record.
  rerender(offer({ margin: 5, availableAmount: 60 }));
  expect(result.current.edits.margin).toBe(5);
});

test('what is put back after a save without an answer stays, whatever the record says by then', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  answerWith(({ method }) => (method === 'PUT' ? { lost: 'timeout' } : { body: offer({ margin: 5 }) }));
  const opened = offer({ margin: 5 });
  const { result, rerender } = renderHook(useEditOffer, { initialProps: opened, ...withQueries });
  const type = (margin: string) =>
    act(() => result.current.change((edits) => typeMargin(opened, edits, margin)));
  type('50');
  act(() => result.current.submit());
  await waitFor(() => expect(result.current.mistake).toMatch('We do not know yet'));
  // This equals the margin of the opened record, yet it must stay when the record says 50. The
  // custom rate follows the new market rate: 1600 plus 5% is 1680.00.
  type('5');
  rerender(offer({ margin: 50, fiatCurrency: { code: 'NGN', buyRate: 1600 } }));
  expect(result.current.edits).toMatchObject({ margin: 5, customRate: '1680.00' });
  rerender(offer({ margin: 50, availableAmount: 60 }));
  expect(result.current.edits.margin).toBe(50);
});
