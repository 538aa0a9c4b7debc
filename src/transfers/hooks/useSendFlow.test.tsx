/*
 * Drives the send flow with the real preview and resend hooks, while the back end is faked. A
 * preview passes through validation, the request and the figures; its result is `undefined` when
 * there is a preview to show or nobody wants the answer any more, and otherwise a reason.
 * Submitting then relies on the transfer id that the preview has stored.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { usePreviewTransferCrypto, useResendConfirmation } from '../data/cryptoHooks';
import { transactionQueryKeys } from '../data/transactionQueryKeys';
import { internalTransferStrategy } from '../rules/transferStrategies';
import { useSendCryptoFlow } from './useSendFlow';

/**
 * The form holds at most 10, so the default amount of 5 passes validation; a test that wants a
 * refusal before the request passes a larger one.
 */
const startFlow = (reply: () => Answer | Promise<Answer>, amount = '5') => {
  const sent = answerWith(reply);
  const { result } = renderHook(
    () =>
      useSendCryptoFlow({
        dashboard: { wallet_id: '1' },
        form: { amount, maxAmount: 10, currency: '10.00 (USDT)' },
        meta: { destinationId: { id: '2', value: 'kofi' } },
        strategy: internalTransferStrategy,
        previewMutation: usePreviewTransferCrypto(),
        resendMutation: useResendConfirmation(),
      }),
    withQueries,
  );
  return { sent, result };
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // The client is shared by the whole module, so histories cached by one test would still be there
  // to be read again in the next.
  queryClient.clear();
});

const PRICE = { fees: '0.5', destination_amount: 4.5, first_time_withdrawal_fee: '1' };

test('a preview shows the figures of the server, and the histories are read again', async () => {
  const readHistory = jest.fn(async () => []);
  // This is the first of the two reads counted below; the second must come from the refetch that
  // follows a preview.
  await queryClient.fetchQuery({ queryKey: transactionQueryKeys.list(2), queryFn: readHistory });
  const { result, sent } = startFlow(() => ({ body: { data: { transfer_id: 7, ...PRICE } } }));
  // With no preview there is no transfer id, so this sends nothing. That is why the later count is
  // two: the preview, then the resend.
  act(() => result.current.submit());
  expect(await act(() => result.current.previewTransfer())).toBeUndefined();
  expect(result.current).toMatchObject({ preview: true, fee: 0.5, netAmount: 4.5, oneTimeFee: 1 });
  expect(readHistory).toHaveBeenCalledTimes(2);
  act(() => result.current.submit());
  await waitFor(() => expect(sent).toHaveLength(2));
  expect(sent[1]!.path).toBe('/v1/crypto_transfers/7/resend_confirmation');
});

// The reason is looked for in order: `detail`, then `error`, where an empty `detail` counts as
// missing, and at last 'SERVER_ERROR'. A refusal that carries an estimate still fills in the
// figures, though no preview is shown.
test.each<[string, Answer, string, object]>([
  [
    'its detail',
    { status: 422, body: { errors: [{ detail: 'Paused', error: 'x' }], estimate: PRICE } },
    'Paused',
    { fee: 0.5, netAmount: 4.5, oneTimeFee: 1 },
  ],
  ['its error', { status: 422, body: { errors: [{ detail: '', error: 'No' }] } }, 'No', { fee: 0 }],
  ['nothing', { status: 500, body: '<!doctype html>' }, 'SERVER_ERROR', { fee: 0 }],
  ['no answer', { lost: 'network' }, 'SERVER_ERROR', { netAmount: 0 }],
])('a refused preview tells %s', async (_case, answer, reason, figures) => {
  const { result } = startFlow(() => answer);
  expect(await act(() => result.current.previewTransfer())).toBe(reason);
  expect(result.current).toMatchObject({ preview: false, previewData: undefined, ...figures });
});

test('what is wrong with the form reaches no server', async () => {
  const { result, sent } = startFlow(() => ({}), '11');
  expect(await act(() => result.current.previewTransfer())).toBe('INSUFFICIENT_BALANCE');
  expect(sent).toEqual([]);
});

test.each<[string, Answer]>([
  ['success', { body: { transfer_id: 7, ...PRICE } }],
  ['refusal', { status: 422, body: { errors: [{ detail: 'Paused' }], estimate: PRICE } }],
])('once the form was started again, a late %s changes nothing', async (_case, answer) => {
  let settle = (_answer: Answer) => undefined as void;
  const { result, sent } = startFlow(() => new Promise((resolve) => (settle = resolve)));
  let told: Promise<string | undefined> | undefined;
  await act(async () => void (told = result.current.previewTransfer()));
  await waitFor(() => expect(sent).toHaveLength(1));
  expect(result.current.isPreviewing).toBe(true);
  // Hiding the preview makes the request under way unwanted, so its answer, settled below, may set
  // neither figures nor a reason.
  act(() => result.current.setPreview(false));
  expect(result.current.isPreviewing).toBe(false);
  await act(async () => {
    settle(answer);
    expect(await told).toBeUndefined();
  });
  expect(result.current).toMatchObject({ preview: false, previewData: undefined, fee: 0 });
});
