/*
 * Checks what the payout repository sends and how it reads answers, with the server faked. It
 * covers encoded paths, the body of a deletion, both shapes of the wallet list and the answers
 * after which an address must not count as saved.
 */
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { appRepository } from './AppRepository';
import { payoutRepository } from './PayoutRepository';

/**
 * Has no tag, as a deletion expects; the test that adds an address supplies an empty one.
 */
const wallet = { wallet_label: 'Savings', address: '0x1', chain: 'POL', coin: 'USDT' };

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

test('ids and codes stay one value of their path, and a deletion names what goes', async () => {
  const sent = answerWith(() => ({ body: { coins: [] } }));
  await payoutRepository.deleteWalletAddress(wallet, '7/cancel');
  await appRepository.getBlockchainCoins('POL&x=1');
  expect(sent).toMatchObject([
    {
      method: 'DELETE',
      path: '/v1/contact_wallet_addresses/7%2Fcancel',
      body: { contact_wallet_address: wallet },
    },
    { path: '/v1/contact_wallet_addresses/new?blockchain=POL%26x%3D1' },
  ]);
});

test('the list may come in an envelope', async () => {
  // The id is sent as the number 7 and expected back as '7', because the record reader turns it
  // into text.
  const list = [{ ...wallet, id: 7 }];
  for (const body of [list, { data: list }]) {
    answerWith(() => ({ body }));
    expect(await payoutRepository.getWalletAddresses()).toEqual([{ ...wallet, id: '7' }]);
  }
});

test.each<Answer>([{ body: '<!doctype html>' }, { status: 422, body: {} }, { lost: 'network' }])(
  'an address whose saving is answered with %j is not saved',
  async (answer) => {
    answerWith(() => answer);
    await expect(payoutRepository.addWalletAddress({ ...wallet, tag: '' })).rejects.toMatchObject({
      name: 'NormalizedError',
    });
  },
);
