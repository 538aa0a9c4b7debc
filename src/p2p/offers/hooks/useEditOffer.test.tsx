import { act, renderHook } from '@testing-library/react-native';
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
  act(() => result.current.change(settleMargin));
  rerender(offer({ margin: 3 }));
  expect(result.current.edits.margin).toBe(3);
  const newest = offer({ margin: 4, offerTerms: 'New' });
  act(() => result.current.change((edits) => typeMargin(newest, edits, '9')));
  rerender(newest);
  expect(result.current.edits).toMatchObject({ margin: 9, terms: 'New' });
  rerender(offer({ margin: 5, availableAmount: 60 }));
  expect(result.current.edits.margin).toBe(5);
});
