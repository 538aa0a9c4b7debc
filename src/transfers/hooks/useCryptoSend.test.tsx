/*
 * Runs the whole send hook against a faked server: typing an amount, previewing, submitting, and
 * changing the currency. The preview helper brings the hook to the point where a price is shown,
 * and each test goes on from there. Navigation is mocked, so leaving for the details screen shows
 * as a call.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { cryptoRepository } from '../data/CryptoRepository';
import { internalTransferStrategy } from '../rules/transferStrategies';
import { useCryptoSend } from './useCryptoSend';

/**
 * Jest lifts jest.mock above the imports and lets its factory refer to outer variables only if
 * their names start with "mock", so keep that prefix.
 */
const mockNavigate = jest.fn();
jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: () => ({ navigate: mockNavigate }) }));

const WALLET = { wallet_id: '1', wallet_balances: { available_balances: { USDT: 50, VLTRN: 40 } } };
const PREVIEW = { transfer_id: '9', fees: '0.5', destination_amount: '4.5' };

/** A send that has been previewed; `answer` is the server's to "Submit". */
const preview = async (answer: Answer = {}) => {
  // Only previews and resends get a chosen answer. Any other request is lost, so the tests cannot
  // come to depend on one unnoticed.
  answerWith(({ path }) => {
    if (path.endsWith('/preview')) return { body: { data: PREVIEW } };
    return path.endsWith('/resend_confirmation') ? answer : { lost: 'network' };
  });
  const meta = { destinationId: { id: '2', value: 'kofi' } };
  const { result } = renderHook(
    () =>
      useCryptoSend({ wallet: WALLET, readings: [], strategy: internalTransferStrategy, meta, storeId: 7 }),
    withQueries,
  );
  // Typing needs an act of its own: the hook must render with the amount before handleNext is
  // taken from result.current.
  act(() => result.current.form.handleAmountChange('5'));
  await act(async () => result.current.actions.handleNext());
  // The server sends the fee as the text '0.5'; the flow holds it as a number.
  await waitFor(() => expect(result.current.flow).toMatchObject({ preview: true, fee: 0.5 }));
  return result;
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  // Clears the calls counted so far, so that "called once" refers to the current test.
  jest.clearAllMocks();
});
afterEach(() => {
  jest.restoreAllMocks();
  queryClient.clear();
});

// A lost answer leaves open whether the mail went out, so the screen still opens, but with
// isMailUncertain set.
test.each<[string, Answer, boolean]>([
  ['told', { body: { message: 'Sent' } }, false],
  ['lost', { lost: 'network' }, true],
])('a submission whose end is %s shows the transfer', async (_end, answer, isMailUncertain) => {
  const result = await preview(answer);
  await act(async () => result.current.actions.handleNext());
  await waitFor(() => expect(mockNavigate).toHaveBeenCalledTimes(1));
  expect(mockNavigate.mock.lastCall).toEqual([
    'AccountActivityDetails',
    { item: PREVIEW, storeId: 7, isMailUncertain },
  ]);
});

test('one that was refused, or never left the phone, stays and says so', async () => {
  // The refusal arrives in the body of an answer without an error status.
  const result = await preview({ body: { error: 'Mail server is down' } });
  const submit = async () => {
    await act(async () => result.current.actions.handleNext());
    await waitFor(() => expect(result.current.actions.submitFailure).toBeDefined());
  };
  await submit();
  // From here the resend rejects with NOT_SENT. Unlike a lost answer, this rules out that a mail
  // is on its way, so the hook must not navigate.
  jest
    .spyOn(cryptoRepository, 'resendTransferConfirmation')
    .mockRejectedValue(new HttpFailure('No session', { code: NOT_SENT }));
  await submit();
  expect(mockNavigate).not.toHaveBeenCalled();
});

test('what one currency costs is not shown for another', async () => {
  const result = await preview();
  // Starting again keeps the fee of 0.5; only choosing a currency resets the figures to 0.
  act(() => result.current.actions.startAgain());
  expect(result.current.flow.fee).toBe(0.5);
  act(() => result.current.chooseCurrency('40.00000000 (VLTRN)'));
  expect(result.current.flow).toMatchObject({ fee: 0, netAmount: 0 });
});
