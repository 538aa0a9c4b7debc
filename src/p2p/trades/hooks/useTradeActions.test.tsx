import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { pause } from '@/core/flow/pause';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useTrade } from './useTrade';
import { useTradeActions } from './useTradeActions';

// Presses the last button of each alert, with which the person agrees.
jest.mock('@/platform/alerts', () => ({
  showAlert: (_title: string, _text: string, buttons: { onPress?: () => void }[]) =>
    buttons.at(-1)?.onPress?.(),
}));

const TRADE = { id: '42', external_status: 'pending_payment', is_buyer: true, disputed: false };
const NO_WORDS = 'Something went wrong. Please try again.';

/** Opens a trade whose record is `before`, and `after` once the step was asked for. */
const open = async (
  step: string,
  answer: Answer,
  before: object,
  after: object,
  read: Answer | Promise<Answer> = {},
) => {
  let trade: object = { ...TRADE, ...before };
  const sent = answerWith(({ method, path }) => {
    if (!path.endsWith(step)) return { body: path.endsWith('/42') ? trade : [] };
    if (method === 'GET') return read;
    trade = { ...trade, ...after };
    return answer;
  });
  const useBoth = () => {
    const view = useTrade('42');
    return { view, actions: useTradeActions('42', view) };
  };
  const { result, unmount } = renderHook(useBoth, withQueries);
  await waitFor(() => expect(result.current.view.trade).toBeDefined());
  return { result, sent, unmount };
};

beforeEach(() => {
  queryClient.clear();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

const REFUSED: Answer = { status: 422, body: { errors: [{ error: 'It is over' }] } };

test.each<[string, Answer, object, string | undefined]>([
  ['was carried out', { body: {} }, { external_status: 'payment_paid' }, undefined],
  ['was carried out before it was refused', REFUSED, { external_status: 'payment_paid' }, undefined],
  ['was refused', REFUSED, {}, 'It is over'],
  ['failed without a word', { status: 500 }, {}, NO_WORDS],
])('a payment that %s', async (_name, answer, after, problem) => {
  const { result } = await open('/paid', answer, {}, after);
  await act(async () => void (await result.current.actions.handlePaid()));
  expect(result.current.actions).toMatchObject({ running: undefined });
  expect(result.current.actions.problem?.text).toBe(problem);
});

test('a good answer that changed nothing is told, and can be asked for again', async () => {
  jest.useFakeTimers();
  const { result, sent } = await open('/paid', { body: { success: false } }, {}, {});
  const pay = async () => {
    let done: Promise<unknown>;
    await act(async () => void (done = result.current.actions.handlePaid()));
    await act(() => jest.advanceTimersByTimeAsync(6000));
    await act(async () => void (await done));
  };
  await pay();
  expect(result.current.actions.problem?.text).toBe(NO_WORDS);
  await pay();
  expect(sent.filter(({ path }) => path.endsWith('/paid'))).toHaveLength(2);
  jest.useRealTimers();
});

test('the other side reads of a dispute also when its answer is lost and the person leaves', async () => {
  let tell: (answer: Answer) => void = () => undefined;
  const disputes = new Promise<Answer>((resolve) => (tell = resolve));
  const paid = { external_status: 'payment_paid', paid_at: '2026-01-01T10:00:00Z' };
  const { result, sent, unmount } = await open(
    '/trade_disputes',
    { lost: 'network' },
    paid,
    { disputed: true },
    disputes,
  );
  await act(async () => result.current.actions.handleDispute());
  await waitFor(() => expect(result.current.view.isDisputed).toBe(true));
  unmount();
  await pause(10);
  tell({ body: [{ id: 1, respondent_name: 'Kofi' }] });
  const notice = () => sent.find(({ path }) => path.endsWith('/chats'));
  await waitFor(() => expect(notice()).toBeDefined());
  expect(notice()!.body).toMatchObject({ message: expect.stringContaining('<strong>Kofi</strong>') });
});
