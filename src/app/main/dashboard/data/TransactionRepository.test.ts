/*
 * Checks how the repository turns answers of the back end into listed transfers. Each test sets
 * the answer with answerWith before it calls the repository.
 */
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { transactionRepository } from './TransactionRepository';

// Covers the ways to read an amount: empty or absent gives 0, padded text is parsed, and
// unreadable text gives NaN.
test('the money of a listed transfer comes in numbers, the rest as it is', async () => {
  const sent = answerWith(() => ({
    body: { data: [{ id: 7, fees: '', net_amount: ' 12.5 ', gross_amount: 'abc', note: '1' }] },
  }));
  expect(await transactionRepository.getAccountActivity()).toEqual([
    {
      id: '7',
      note: '1',
      fees: 0,
      net_amount: 12.5,
      gross_amount: NaN,
      destination_amount: 0,
      first_time_withdrawal_fee: 0,
      total_external_fees: 0,
    },
  ]);
  expect(sent[0]?.path).toBe('/v1/crypto_transfers?page=1');
});

test('the day of a transfer is the one that the server wrote', async () => {
  // 23:30 at five hours behind UTC is 04:30 on the next day, so the two fields differ by a day.
  // The body is a bare list here, without `data` around it.
  answerWith(() => ({ body: [{ id: 7, created_at: '2026-05-01T23:30:00-05:00' }] }));
  expect(await transactionRepository.getAccountActivity()).toMatchObject([
    { created_on: '2026-05-01', created_at: '2026-05-02T04:30:00.000Z' },
  ]);
});

test('only a list can say that there are no transfers', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // Each of these must reject, so that a broken answer is not shown as an empty history.
  const answers: Answer[] = [{ body: { data: {} } }, { body: null }, { body: '<html>' }, { status: 500 }];
  for (const answer of answers) {
    answerWith(() => answer);
    await expect(transactionRepository.getAccountActivity(2)).rejects.toHaveProperty(
      'name',
      'NormalizedError',
    );
  }
  answerWith(() => ({ body: { data: [] } }));
  expect(await transactionRepository.getAccountActivity(2)).toEqual([]);
});
