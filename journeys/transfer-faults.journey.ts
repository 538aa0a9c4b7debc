/*
 * Puts two money flows, a send to another person and a move between one person's wallets, through
 * a shared set of fault checks. Each flow tells survivesAllFaults how to fill its form and gives
 * it the three steps from stepsTo. The steps differ just in the preview path and the texts they
 * lead to.
 */
import type { Page } from '@playwright/test';
import { findInTabs, survivesAllFaults, type MoneyStep, type MoneyWay } from './support/moneyFaults';
import { field, press, typeMailedCode } from './support/page';

const chooseToken = async (page: Page, symbol: string) => {
  await press(page, /^Token .*, change$/);
  await page.getByRole('option', { name: symbol }).click();
};

/** The steps of a transfer, from its preview to its result. */
const stepsTo = (result: string, previewPath: string, review: string): MoneyStep[] => [
  { button: 'Continue', path: previewPath, leadsTo: review },
  { button: 'Send verification code', path: '/request-otp', leadsTo: 'Check your email' },
  {
    button: 'Confirm transfer',
    path: '/transfer-hedera-token',
    prepare: ({ journey, person }) => typeMailedCode(journey, person),
    leadsTo: result,
  },
];

/** The amount that the newest movement has taken out of a wallet. */
const spent = async ({ journey, person }: MoneyWay) => {
  const movements = await journey.movements(person);
  // Movements come newest first, so find stops at the latest outgoing one. With none, undefined
  // becomes NaN, which equals no amount.
  return Number(movements.find(({ direction }) => direction === 'outgoing')?.amount);
};

survivesAllFaults({
  name: 'a send',
  fill: async ({ page, journey }) => {
    const receiver = await journey.person();
    await journey.openRoute('AgentSend');
    await field(page, 'Amount').fill('10');
    await field(page, 'Email or username').fill(receiver.email);
  },
  field: (page) => field(page, 'Amount'),
  otherValue: '25',
  chooseOther: (page) => chooseToken(page, 'KESq'),
  sum: '10 USDq',
  found: 'Sent',
  steps: stepsTo('Sent', '/transfer/preview', "You're sending"),
  renew: 'Send a new code',
  seesMovement: findInTabs(1, '239.97'),
  spent,
});

survivesAllFaults({
  name: 'a move between wallets',
  person: { agents: ['Zoe'] },
  fill: async ({ page, journey }) => {
    await journey.openRoute('AgentWalletTransfer');
    // The typed amount includes the 0.3% fee here: 100.3 / 1.003 = 100, hence the sum below. One
    // person owns both wallets, so the move leaves two movements.
    await field(page, 'Amount').fill('100.3');
  },
  field: (page) => field(page, 'Amount'),
  otherValue: '25',
  chooseOther: (page) => chooseToken(page, 'USDq'),
  sum: '100 KESq',
  found: 'Moved',
  steps: stepsTo('Moved', '/transfer/wallet-preview', "You're moving"),
  movements: 2,
  renew: 'Send a new code',
  seesMovement: findInTabs(2, '12,299.7'),
  spent,
});
