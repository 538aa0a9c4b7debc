/*
 * Checks the cost of a withdrawal to an external wallet, the messages about its account, and the
 * payload that is sent. The three tests are independent of each other and pass their inputs in
 * directly.
 */
import { accountProblem, walletCost, withdrawalPayload } from './walletWithdrawal';

// The fee is taken out of the amount: 100 at 0.3% brings 99.7. Text that is no number counts as 0
// and costs nothing, even under a flat fee.
test.each([
  ['100', { unit: 'percent', rate: 0.003 }, { amount: 100, fee: 0.3, receive: 99.7 }],
  ['1', { unit: 'flat', value: 1 }, { amount: 1, fee: 1, receive: 0 }],
  ['5', undefined, { amount: 5, fee: 0, receive: 5 }],
  ['x', { unit: 'flat', value: 1 }, { amount: 0, fee: 0, receive: 0 }],
] as const)('a withdrawal of %s under %j costs and brings %j', (amount, rule, cost) =>
  expect(walletCost(amount, rule)).toEqual(cost),
);

// Blanks are trimmed before the comparison, so "0.0.7 " is still recognized as the own wallet.
test.each([
  [' 0.0.19384 ', undefined],
  ['0.0.', 'Enter a valid Hedera account, like 0.0.19384.'],
  ['0.0.7 ', "That's your own QuimbelSarnix wallet. Enter the external wallet to send to."],
])('the account "%s": %p', (account, problem) => expect(accountProblem(account, '0.0.7')).toBe(problem));

test('what goes out has no blanks around it, a memo, and a fee with six decimals', () =>
  expect(
    withdrawalPayload({
      userId: '7',
      wallet: { walletId: 'w', address: '0.0.7', chainId: 295, walletType: 'user_wallet' },
      token: { amount: '100.50', tokenId: 't', symbol: 'USDC' },
      account: ' 0.0.19384 ',
      memo: '  ',
      fee: 0.3015,
    }),
  ).toMatchObject({
    recipientAccountId: '0.0.19384',
    amount: '100.50',
    memo: 'Withdrawal to external wallet',
    fee: '0.301500',
  }));
