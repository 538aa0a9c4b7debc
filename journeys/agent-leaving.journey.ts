/*
 * Sends something, leaves the screen before the server has answered, and checks that the outcome
 * still reaches the person. ORDERS describes one way of sending per entry, and a loop makes a test
 * of each: the refusal is prepared, leaveDuring sends and goes back, the answer is let go, and an
 * alert has to tell of it. The last test uses the same helper to show that a message under way
 * cannot be sent twice.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { answer, answerAlert, button, field, press } from './support/page';

/**
 * The path is a part of the URL, while the method has to match exactly.
 */
interface Request {
  path: string;
  method: string;
}

interface Order {
  /**
   * Must open a screen from which one step back leads to the tabs, since leaveDuring waits for
   * them.
   */
  open: (journey: Journey, person: Person) => Promise<void>;
  request: Request;
  /**
   * Has to set off the request without waiting for its outcome: the answer is held until this has
   * returned and the screen is left.
   */
  send: (page: Page, person: Person) => Promise<void>;
  /** The alert that tells of the refusal, and the button that leads back. */
  told: string;
  /**
   * Falls back to OK in the loop, for alerts that have nowhere to lead.
   */
  wayBack?: string;
  /** What is there again. */
  found?: (page: Page) => Locator;
}

/**
 * The route needs the id of a store, so the person must have been created with at least one.
 */
const inStore = (screen: string) => async (journey: Journey, person: Person) => {
  const [store] = await journey.stores(person);
  await journey.openRoute(screen, { storeId: store!.id });
};

const TICKET = { path: '/support/ticket', method: 'POST' };

const writeToSupport = async (page: Page) => {
  await field(page, 'How can we help?').fill('Where is my card?');
  await press(page, 'Send');
};

/**
 * The keys are put into the test titles, and so read as the middle of a sentence.
 */
const ORDERS: Record<string, Order> = {
  'a new member of a team': {
    open: inStore('AgentStoreTeam'),
    request: { path: '/members', method: 'POST' },
    send: async (page) => {
      await field(page, 'Email').fill('kofi@example.com');
      await press(page, 'Add member');
    },
    told: 'kofi@example.com not added',
    wayBack: 'View',
    found: (page) => button(page, 'Add member'),
  },
  'a new invoice': {
    open: inStore('AgentStoreInvoices'),
    request: { path: '/invoices', method: 'POST' },
    send: async (page) => {
      await press(page, 'New invoice');
      await field(page, 'Amount').fill('40');
      await field(page, "What you're billing for").fill('Repairs');
      await press(page, 'Create invoice');
    },
    told: 'Invoice not created',
    wayBack: 'View',
    found: (page) => button(page, 'New invoice'),
  },
  'an e-mail to support': {
    open: (journey) => journey.openRoute('AgentSupportEmail'),
    request: TICKET,
    send: writeToSupport,
    told: 'Check your message to support',
    wayBack: 'Open message',
    // The text that was written must still be there, so that it can be sent again.
    found: (page) => page.getByText('Where is my card?'),
  },
  'a message in the chat': {
    open: (journey) => journey.openRoute('AgentSupportChat'),
    request: { path: '/support/chat', method: 'POST' },
    send: async (page) => {
      await field(page, 'Message').fill('Where is my card?');
      await press(page, 'Send');
    },
    told: 'Message to support',
    wayBack: 'Open message',
    found: (page) => page.getByText('Where is my card?'),
  },
  'a new password': {
    open: (journey) => journey.openRoute('Settings'),
    request: { path: '/update_password', method: 'PATCH' },
    send: async (page, { password }) => {
      await press(page, 'Update Password');
      await field(page, 'Current Password').fill(password);
      await field(page, 'New Password').fill('Longer-1');
      await field(page, 'Confirm New Password').fill('Longer-1');
      // The page and the dialog both have a button of this name. The search is narrowed to the
      // dialog to press the one that sends.
      await press(page.getByRole('dialog'), 'Update Password');
      // The dialog has to go before the screen's own way back can be used.
      await press(page, 'Close');
    },
    told: 'Update Password',
  },
};

/** Sends something, and goes back before the answer; what it returns lets the answer come. */
const leaveDuring = async (journey: Journey, { path, method }: Request, send: () => Promise<void>) => {
  const { page } = journey;
  // Set before sending, or the answer could come while the person is still on the screen.
  const letGo = await journey.hold(path, method);
  // Begins to listen before sending and is awaited afterwards, so a request that goes out at once
  // is not missed. Leaving sooner could mean that nothing had been asked yet.
  const isAsked = page.waitForRequest((asked) => asked.method() === method && asked.url().includes(path));
  await send();
  await isAsked;
  await press(page, /^(Back|Go back)$/);
  await journey.arriveAt('AgentTabs');
  return letGo;
};

for (const [name, { open, request, send, told, wayBack = 'OK', found }] of Object.entries(ORDERS)) {
  test(`who has left is told that ${name} was refused`, async ({ page, journey }) => {
    const person = await journey.person({ stores: [{ name: 'Harbour Books' }] });
    await journey.openSignedIn(person);
    await open(journey, person);
    // The refusal is in place before the request is held, so letGo releases a 422. The text stands
    // in both fields, whichever of them a screen reads.
    await journey.detour({ ...request, status: 422, body: { message: 'Not today', error: 'Not today' } });
    const letGo = await leaveDuring(journey, request, () => send(page, person));
    await letGo();
    await answerAlert(page, wayBack, told);
    // Checked after the alert's button was pressed, so it shows that the button really led back.
    if (found) await expect(found(page)).toBeVisible();
  });
}

test('who comes back while a message is on its way cannot send another one', async ({ page, journey }) => {
  await journey.openSignedIn(await journey.person());
  await journey.openRoute('AgentSupportEmail');
  // There is no detour here, so the message succeeds once it is let go.
  const letGo = await leaveDuring(journey, TICKET, () => writeToSupport(page));
  await journey.openRoute('AgentSupportEmail');
  // The screen was opened anew, so the lock cannot rest on the state of the one that was left.
  await expect(button(page, 'Send')).toBeDisabled();
  await letGo();
  await expect(page.getByRole('alertdialog', { name: 'Message sent' })).toBeVisible();
  await answer(page, 'OK');
  expect(await journey.calls(TICKET.path, 'POST')).toHaveLength(1);
});
