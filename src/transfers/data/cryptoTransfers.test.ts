/*
 * Checks the crypto calls against a faked server: how values are encoded into paths, how the
 * repository and the older calls differ in their results, which preview answers count as failures,
 * and what a cancellation makes stale. The query client is shared by the whole module, so it is
 * emptied before each test.
 */
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { cryptoMutations, cryptoQueryKeys } from './cryptoHooks';
import { cryptoRepository } from './CryptoRepository';
import { cryptoTransferApi } from './cryptoTransferApi';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
});

test('ids, tokens and codes stay one value of their path, in both clients', async () => {
  const sent = answerWith(() => ({ body: {} }));
  for (const api of [cryptoRepository, cryptoTransferApi]) {
    await api.getTransferDetails('7/cancel');
    await api.transferConfirmation(7, 'Bearer a&b=Bearer c');
    await api.getWalletAddress('POL&x=1');
  }
  // Of 'Bearer a&b=Bearer c' only the first prefix is dropped; the rest is encoded, so its & and =
  // cannot start another parameter. The list is expected twice because the loop runs the same
  // three calls on each client.
  const paths = [
    '/v1/crypto_transfers/7%2Fcancel',
    '/v1/crypto_transfers/7/confirmation?token=a%26b%3DBearer%20c',
    '/v1/crypto_transfers/chain_wallet_addresses?chain=POL%26x%3D1',
  ];
  expect(sent.map(({ path }) => path)).toEqual([...paths, ...paths]);
});

test('the repository answers the message of a resent confirmation, the older calls the whole response', async () => {
  answerWith(() => ({ body: { message: 'Sent' } }));
  expect(await cryptoRepository.resendTransferConfirmation(7)).toBe('Sent');
  expect(await cryptoTransferApi.resendTransferConfirmation(7)).toMatchObject({
    status: 200,
    data: { message: 'Sent' },
  });
});

test.each<Answer>([{ body: '<!doctype html>' }, { body: null }, { lost: 'network' }])(
  'a preview answered with %j has failed',
  async (answer) => {
    answerWith(() => answer);
    // The request may be empty, since only the answer decides the outcome here.
    await expect(cryptoRepository.previewTransferUSD({} as never)).rejects.toMatchObject({
      name: 'NormalizedError',
    });
  },
);

test('a cancelled transfer is read again, and no other', async () => {
  answerWith(() => ({ body: {} }));
  // Both entries must exist beforehand; without one there would be no query state to inspect.
  for (const id of [7, 8]) queryClient.setQueryData(cryptoQueryKeys.transferDetails(id), {});
  // Runs the mutation through the cache without rendering a hook. execute resolves after
  // onSettled, so the stale marks can be read straight away.
  await queryClient.getMutationCache().build(queryClient, cryptoMutations.transferCancel()).execute(7);
  const isStale = (id: number) =>
    queryClient.getQueryState(cryptoQueryKeys.transferDetails(id))?.isInvalidated;
  expect([isStale(7), isStale(8)]).toEqual([true, false]);
});
