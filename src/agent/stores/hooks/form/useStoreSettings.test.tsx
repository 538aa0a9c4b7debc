/*
 * Tests saving a store's settings against a fake back end that keeps what it is sent. `open` joins
 * the profile query to the settings hook, so a record that is read again becomes the new baseline
 * the form is compared with. One test covers a problem that goes away after a correction, the
 * other a save whose answer never comes, first with the store still readable and then with no
 * connection at all.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { agentsKeys } from '@/agent/core/data/keys';
import { queryClient } from '@/core/data/queryClient';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { readStore } from '../../data/records';
import { storeProfileRepository } from '../../data/StoreProfileRepository';
import { STILL_LOOKING } from '../../rules/storeErrors';
import { useStoreProfile, useStoreSettings } from './useStoreSettings';

// The session check always resolves to true here, while the rest of the module stays real.
jest.mock('@/core/auth/confirmSession', () => ({
  ...jest.requireActual<object>('@/core/auth/confirmSession'),
  rememberSession: async () => async () => true,
}));

/**
 * The country `GB` does not fit the postal code `100001`, and the first test depends on that
 * mismatch.
 */
const STORE = readStore({
  id: 's1',
  name: 'Harbour Books',
  storeUsername: 'harbour',
  productDescription: 'Books',
  agentWalletId: 'w1',
  settlementCurrencies: ['USDq'],
  primaryCurrency: 'USDq',
  businessName: 'Harbour Books Ltd',
  addressStreet: '1 Quay Street',
  addressCity: 'Lagos',
  addressPostal: '100001',
  country: 'GB',
  businessPhone: '+2348123456789',
  primaryContactEmail: 'pay@example.com',
  supportEmail: 'help@example.com',
  websiteUrl: 'https://harbour.example.com',
});

/** A back end that saves whatever it is sent, and answers once it is reached. */
const open = async () => {
  let stored: object = STORE;
  const connection = { isLost: false };
  answerWith(({ method, path, body }): Answer => {
    // Stored before the connection is looked at: while it is lost, a change still arrives and just
    // its answer goes missing.
    if (method === 'PATCH') stored = { ...stored, ...(body as object) };
    if (connection.isLost) return { lost: 'network' };
    return { body: { data: path.endsWith('/stores/s1') ? stored : [] } };
  });
  const useSettings = () => {
    // Until the first read is in, the constant record stands in with its own values, so the hook
    // has a baseline from the start.
    const { data = STORE, dataUpdatedAt } = useStoreProfile('s1');
    return useStoreSettings(data, dataUpdatedAt);
  };
  const { result } = renderHook(useSettings, withQueries);
  // A first read that came in later could move the baseline in the middle of a test.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  return { result, connection };
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.setQueryData(agentsKeys.userId(), '7');
});
afterEach(() => queryClient.clear());

test('a postal code is no longer refused once the store was saved with its right country', async () => {
  const { result } = await open();
  act(() => result.current.state.setText('name')('Harbour'));
  await act(() => result.current.save());
  expect(result.current.state.problems.addrPostal).toBeDefined();
  // Mends the country alone, so the mark on the postal code stays until the next save checks the
  // step again.
  act(() => result.current.state.patch({ country: 'NG' }, 'country'));
  await act(() => result.current.save());
  expect(result.current).toMatchObject({ isSaved: true, state: { summary: undefined } });
  expect(result.current.state.problems.addrPostal).toBeUndefined();
});

test('a save whose answer was lost is told as the store has it', async () => {
  const { result, connection } = await open();
  act(() => result.current.state.patch({ country: 'NG', name: 'Harbour' }));
  // Replaces one call. The call inside it finds that replacement used up and reaches the real
  // method, so the change is stored before the error is thrown.
  jest.spyOn(storeProfileRepository, 'updateStore').mockImplementationOnce(async (...call) => {
    await storeProfileRepository.updateStore(...call);
    throw new NormalizedError({ code: 'NETWORK_ERROR', message: 'No answer' });
  });
  await act(() => result.current.save());
  expect(result.current).toMatchObject({ isSaved: true, state: { summary: undefined } });

  // From here on reads fail as well, so the save can be neither confirmed nor ruled out until the
  // time for late arrivals is over.
  connection.isLost = true;
  act(() => result.current.state.setText('name')('Harbour & Sons'));
  jest.useFakeTimers();
  act(() => void result.current.save());
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(result.current).toMatchObject({ isSaving: true, state: { summary: STILL_LOOKING } });
  await act(() => jest.advanceTimersByTimeAsync(ARRIVES_WITHIN_MS));
  expect(result.current.isSaving).toBe(false);
  expect(result.current.state.summary).toMatch(/cannot be reached/);
  jest.useRealTimers();
  connection.isLost = false;
  // The change had been stored all along. The newer record equals the form, so the failure is
  // withdrawn and nothing is left to save.
  await act(() => queryClient.invalidateQueries());
  await waitFor(() => expect(result.current.canSave).toBe(false));
  expect(result.current.state.summary).toBeUndefined();
});
