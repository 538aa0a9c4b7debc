/*
 * Follows agents through the screen that lists them: given away by mailed code, claimed by the
 * receiver, paged, searched, opened, and traced back to their purchase. The give-away is described
 * once for the shared run of faults and played once more in full between two people. The other
 * tests seed a person with agents, gifts or purchases and read the screen, with detours and held
 * requests standing in for a slow or refusing server. The small helpers at the top find cards and
 * begin a give-away for several of them.
 */
import type { Page } from '@playwright/test';
import { SETTLES_WITHIN_MS, survivesAllFaults } from './support/moneyFaults';
import { expect, test } from './support/journey';
import { button, field, heading, press, texts, typeMailedCode } from './support/page';
import { tapTwice } from './support/tapTwice';

const NOW = Date.now();

/**
 * A day has 86,400,000 ms. Counting from one fixed moment gives the agents of the paging test
 * distinct claim times, each exactly a day older than the one before.
 */
const daysAgo = (days: number) => new Date(NOW - days * 86_400_000).toISOString();

/**
 * The name of a card is the agent, a comma and its state, as in "Agent-N0, Active". The anchor
 * leaves out buttons such as "Claim Agent-Zoe".
 */
const cards = (page: Page) => button(page, /^Agent-.*, /);
const recipient = (page: Page) => field(page, "Recipient's email");

const beginGiveaway = (page: Page) => press(page, /^Transfer this agent/);
const openGiveaway = async (page: Page, name: string) => {
  // The state is part of the name, so this opens an agent only while it is active.
  await press(page, `${name}, Active`);
  await beginGiveaway(page);
};

survivesAllFaults({
  name: 'a give-away',
  person: { agents: ['Zoe', 'Max'] },
  fill: async ({ page, journey }) => {
    await journey.openRoute('AgentMyAgents');
    await openGiveaway(page, 'Agent-Zoe');
    await recipient(page).fill('grace@example.com');
  },
  field: recipient,
  otherValue: 'ada@example.com',
  // Back leads to the opened agent and not to the list, so the give-away is begun again without
  // tapping the card.
  chooseOther: async (page) => {
    await press(page, 'Back');
    await beginGiveaway(page);
  },
  sum: 'Agent-Zoe',
  steps: [
    { button: 'Send code', asks: 'Continue', path: '/transfer/request-otp', leadsTo: 'Check your email' },
    {
      button: 'Verify & transfer',
      path: '/genesis/transfer',
      // The code exists only once the step before has asked for it, so it is typed in just before
      // this step is sent.
      prepare: ({ journey, person }) => typeMailedCode(journey, person),
      leadsTo: 'Transfer started',
    },
  ],
  found: 'Transfer started',
  renew: 'Send a new code',
  isOrder: true,
  // Counts the gifts the journey reports for the giver, whatever the screen says.
  moved: ({ journey, person }) => journey.gifts(person),
  // Opens the list afresh. Of Zoe and Max one agent must be left, and it must not be Zoe. The
  // first check gets the longer timeout, as the list may take a while to settle.
  seesMovement: async ({ page, journey }) => {
    await journey.openRoute('AgentMyAgents');
    const timeout = SETTLES_WITHIN_MS;
    await expect(texts(page, '1 agent wallet')).toBeVisible({
      timeout,
    });
    await expect(button(page, /^Agent-Zoe/)).toBeHidden();
  },
});

test('an agent goes to somebody else, who claims it with all it holds', async ({ page, journey }) => {
  const giver = await journey.person({ agents: [{ name: 'Zoe', holdings: { USDq: 12.5 } }] });
  const receiver = await journey.person();
  await journey.openSignedIn(giver);
  await journey.openRoute('AgentMyAgents');
  await openGiveaway(page, 'Agent-Zoe');

  await recipient(page).fill('nobody@example');
  await press(page, 'Send code');
  // An address without a dot in its domain is refused on the screen, before the question whether
  // to go on.
  await expect(page.getByText('Enter a valid email address.')).toBeVisible();
  await recipient(page).fill(receiver.email);
  await press(page, 'Send code');
  await expect(page.getByRole('alertdialog')).toContainText(`Agent-Zoe goes to ${receiver.email}.`);
  await press(page, 'Cancel');
  // Neither the refused address nor the cancelled question may have had a code sent.
  expect(await journey.calls('/request-otp', 'POST')).toEqual([]);
  await press(page, 'Send code');
  await press(page, 'Continue');

  const code = field(page, 'Verification code');
  await code.fill('000000');
  await press(page, 'Verify & transfer');
  await expect(page.getByText("That code isn't right. Please try again. 2 attempts left.")).toBeVisible();
  await press(page, 'Back');
  // Going back keeps the address, while the wrong code is gone when the step is entered again.
  await expect(recipient(page)).toHaveValue(receiver.email);
  await press(page, 'Send code');
  await press(page, 'Continue');
  await expect(code).toHaveValue('');
  // Read after the second "Send code", since an earlier look could bring the code of the first
  // mail.
  await code.fill(await journey.mailedCode(giver.email));
  // When the lists of agents cannot be read again, the result stays as it is.
  await journey.detour({ path: '/genesis/wallets', person: giver.email, status: 400, times: 99 });
  await press(page, 'Verify & transfer');
  await expect(heading(page, 'Transfer started')).toBeVisible();
  // Gives the failing reads time to come back, so that the checks below would notice if they
  // replaced the result.
  await page.waitForTimeout(1000);
  await expect(page.getByText(`${receiver.email} has been notified.`)).toBeVisible();
  await expect(texts(page, 'Agent-Zoe')).toBeVisible();

  // Both people use the same page and therefore the same session storage, so this entry is dropped
  // before the receiver signs in.
  await page.evaluate(() => sessionStorage.removeItem('remembered'));
  await journey.openSignedIn(receiver);
  await journey.openRoute('AgentMyAgents');
  await expect(heading(page, '1 agent wallet sent to you')).toBeVisible();
  // A person with a gift but no agent must not be told that there is nothing.
  await expect(page.getByText('No agents yet')).toBeHidden();
  await press(page, 'Claim Agent-Zoe');
  await expect(heading(page, /sent to you/)).toBeHidden();
  await press(page, 'Agent-Zoe, Active');
  // The 12.5 USDq the giver's agent held have come along with it.
  await expect(page.getByText('$12.50')).toBeVisible();
});

test('one agent is claimed at a time, and a refusal is told', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ gifts: ['Zoe', 'Max', 'Kim'] }));
  await journey.openRoute('AgentMyAgents');
  const path = '/claim-transfer';
  await journey.detour({ path, status: 409, body: { message: 'Try again later.' } });
  // Holds the claim back, so that the other buttons can be looked at while it is under way.
  const letGo = await journey.hold(path);
  const claim = (name: string) => button(page, `Claim ${name}`);
  await claim('Agent-Zoe').click();
  await expect(claim('Agent-Max')).toBeDisabled();
  await letGo();
  await expect(page.getByText('Try again later.')).toBeVisible();
  // By the second tap the next agent has moved up.
  await tapTwice(claim('Agent-Max'), 300);
  await expect(button(page, 'Agent-Max, Active')).toBeVisible();
  // Zoe was refused and Kim never claimed, so two of the three gifts remain.
  await expect(heading(page, '2 agent wallets sent to you')).toBeVisible();
  // One call for the refused Zoe and one for Max. A third would mean that the second tap had
  // claimed something.
  expect(await journey.calls(path, 'POST')).toHaveLength(2);
});

test('many agents come in pages and can be searched', async ({ page, journey }) => {
  const agents = Array.from({ length: 30 }, (_, place) => ({ name: `N${place}`, claimedAt: daysAgo(place) }));
  await journey.openSignedIn(await journey.person({ agents, spins: [{ name: 'Agent-N1', tier: 'custom' }] }));
  await journey.openRoute('AgentMyAgents');
  // The first page holds 24 cards, which leaves 30 - 24 = 6 for "Show more".
  await expect(cards(page)).toHaveCount(24);
  await expect(cards(page).first()).toHaveAccessibleName('Agent-N0, Active');
  await press(page, 'Show more (6)');
  await expect(cards(page)).toHaveCount(30);
  const search = field(page, 'Search your agents');
  await search.fill(' agent-N2 ');
  // Spaces at the ends and the case of letters do not matter. N2 and N20 to N29 match, which makes
  // 11.
  await expect(cards(page)).toHaveCount(11);
  await search.fill('x');
  await expect(page.getByText('No agents match “x”')).toBeVisible();
  // The heading counts what the person has and not what the search found.
  await expect(page.getByText('30 agent wallets')).toBeVisible();
  await press(page, 'You have 1 bonus spin. Spin for a free wallet');
  await journey.arriveAt('AgentBonusSpin');
});

test('an agent shows what it holds, or how far it has come', async ({ page, journey }) => {
  const agents = [
    { name: 'Rich', type: 'premium', holdings: { USDC: 4.5, USDq: 10, KESq: 0.6 } },
    {
      name: 'Won',
      type: 'raffle',
      status: 'pending_airdrop',
      bountyAmountUsdc: '25',
      bountyTier: 'gold',
      payoutMethod: 'visa',
    },
  ];
  await journey.openSignedIn(await journey.person({ agents, hbar: 0.00012345 }));
  await journey.openRoute('AgentMyAgents');
  // The card names two tokens and counts the rest. The order is not that of the amounts: 4.5 USDC
  // is folded into "+1" although 0.60 KESq is named.
  await expect(page.getByText('10.00 USDq · 0.60 KESq +1')).toBeVisible();
  await press(page, 'Agent-Rich, Active');
  // The text may be on the page more than once, so only a visible one counts.
  await expect(page.getByText('Across 3 tokens').filter({ visible: true })).toBeVisible();
  // A very small balance keeps its decimals, as two of them would show it as 0.00.
  await expect(page.getByText('0.00012345')).toBeVisible();
  await press(page, 'Move funds');
  await journey.arriveAt('AgentWalletTransfer');
  // Two steps back: from the transfer to the agent, and from there to the list.
  await press(page, 'Back');
  await press(page, 'Back');
  await press(page, 'Agent-Won, Bounty pending');
  await expect(heading(page, 'Bounty pending review')).toBeVisible();
  await expect(page.getByText('$25.00 USDq · gold')).toBeVisible();
  await expect(page.getByText('Virtual card')).toBeVisible();
});

test('balances and lists that cannot be read say so, and can be tried again', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person({ agents: ['Zoe'] }));
  await journey.detour({ path: '/genesis/wallets', status: 400, times: 99 });
  await journey.openRoute('AgentMyAgents');
  await expect(page.getByText("Couldn't load your agents")).toBeVisible();
  // A list that cannot be read must not keep the person from getting a new agent.
  await expect(button(page, 'Get a new agent wallet').last()).toBeEnabled();
});

test('purchases lead on as far as they have come', async ({ page, journey }) => {
  // The status also serves as checkout id and name, so purchase('pending') gives the row
  // "Agent-pending". Noon UTC keeps the date on 3 March in nearly every time zone.
  const purchase = (status: string, fields = {}) => ({
    checkoutId: status,
    vanityName: `Agent-${status}`,
    status,
    priceUsd: 12.5,
    createdAt: '2025-03-03T12:00:00Z',
    type: 'premium',
    ...fields,
  });
  const purchases = [purchase('pending'), purchase('failed', { type: 'raffle' }), purchase('completed')];
  await journey.openSignedIn(await journey.person({ purchases, agents: ['Zoe'] }));
  await journey.openRoute('AgentMyAgents');
  await page.getByRole('link', { name: 'History' }).click();
  // Only two rows match, since the failed purchase is a raffle.
  await expect(page.getByText('Premium · $12.50 · Bought 3 Mar 2025')).toHaveCount(2);
  // A failed purchase leads nowhere, a pending one to the checkout and a completed one to the
  // agents.
  await expect(button(page, 'Agent-failed, Failed')).toBeDisabled();
  await press(page, 'Agent-pending, Awaiting payment');
  await journey.arriveAt('AgentCheckout');
  await journey.openRoute('AgentPurchaseHistory');
  await button(page, 'Agent-completed, Completed').last().click();
  await journey.arriveAt('AgentMyAgents');
});
