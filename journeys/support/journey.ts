import { expect, test as base, type Page, type Request } from '@playwright/test';
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import type { ApprovalRequest } from '@/agent/profile/data/approvals';
import type { AgentStore, StorePayment } from '@/agent/stores/data/records';
import type { CardLoad, CardRequest } from '@/cards/data/cardRecords';
import type { Store } from '@/stores/data/storeRecords';
import type { SupportAction } from '../../sandbox/state/support';
import type { Detour } from '../../sandbox/steering/detours';

export interface Person {
  id: number;
  email: string;
  password: string;
  username: string;
  firstName: string;
  lastName: string;
}

interface Call {
  method: string;
  path: string;
  headers: Record<string, string>;
  body: any;
  status: number;
}

interface Mail {
  subject: string;
  text: string;
  code?: string;
  /** The page to which the e-mail leads. */
  link?: string;
}

interface StorePaymentByHand {
  payer: Person;
  agent?: string;
  amount: string;
  currency?: string;
  memo?: string;
}

interface OpenOptions {
  mode?: 'agent' | 'legacy';
  /** Settings of the build, which replace those of the sandbox. */
  settings?: Record<string, unknown>;
}

/** One person's way through the app, with the sandbox at hand. Each journey makes its own people. */
export class Journey {
  constructor(
    readonly page: Page,
    readonly id: string,
  ) {}

  /** Asks the sandbox about a person, or changes something for them. */
  private async ofPerson<Answer>(
    person: Person,
    what: string,
    method = 'GET',
    data?: object,
  ): Promise<Answer> {
    const path = `/steering/people/${encodeURIComponent(person.email)}/${what}`;
    return (await this.page.request.fetch(path, { method, data })).json();
  }

  /** Makes a person; `fields` may be any that the sandbox knows. */
  async person(fields: Record<string, unknown> = {}): Promise<Person> {
    return (await this.page.request.post('/steering/people', { data: fields })).json();
  }

  /**
   * Answers the next matching call of this journey in another way. What it returns is for a call that is
   * `carriedOut: 'later'`: it waits for the call, and carries it out.
   */
  async detour(detour: Detour): Promise<() => Promise<void>> {
    const { request } = this.page;
    const answer = await request.post('/steering/detours', { data: { journey: this.id, ...detour } });
    const carryOut = `/steering/detours/${(await answer.json()).id}/carry-out`;
    return () => expect.poll(async () => (await request.post(carryOut)).ok(), carryOut).toBe(true);
  }

  /**
   * Holds back the calls to a path, of which the end is given, or only the first `atMost` of them. What it returns
   * waits for the first, lets all go, and waits until the app has their answers.
   */
  async hold(path: string, method = 'POST', atMost = Infinity): Promise<() => Promise<void>> {
    const held: Request[] = [];
    let letGo = () => {};
    const mayGo = new Promise<void>((resolve) => (letGo = resolve));
    await this.page.route(
      ({ pathname }) => pathname.endsWith(path),
      async (route) => {
        if (route.request().method() === method && held.length < atMost) {
          held.push(route.request());
          await mayGo;
        }
        await route.fallback();
      },
    );
    return async () => {
      await expect.poll(() => held.length, `${method} ${path}`).toBeGreaterThan(0);
      letGo();
      await Promise.all(held.map(async (request) => (await request.response())?.finished()));
      await this.showsAnswers();
    };
  }

  /** Waits until the app has drawn what it has been told. */
  private async showsAnswers() {
    await this.page.evaluate(async () => {
      for (let frames = 0; frames < 5; frames += 1) await new Promise(requestAnimationFrame);
    });
  }

  /** The calls of the app, oldest first; `path` is any part of the call's path. */
  async calls(path = '', method?: string): Promise<Call[]> {
    const answer = await this.page.request.get(`/steering/calls?journey=${this.id}`);
    const calls: Call[] = await answer.json();
    return calls.filter((call) => call.path.includes(path) && (!method || call.method === method));
  }

  /** The e-mails to an address, newest first. */
  async mails(to: string): Promise<Mail[]> {
    return (await this.page.request.get(`/steering/mails?to=${encodeURIComponent(to)}`)).json();
  }

  /** The code or token of the newest e-mail to an address. */
  async mailedCode(to: string): Promise<string> {
    return (await this.mails(to))[0]?.code ?? '';
  }

  async authenticatorCode(person: Person): Promise<string> {
    return (await this.ofPerson<{ code: string }>(person, 'authenticator')).code;
  }

  /** The movements of a person's ledger wallets, newest first. */
  async movements(person: Person): Promise<Record<string, unknown>[]> {
    return this.ofPerson(person, 'movements');
  }

  /** The agents that a person has given away and nobody has claimed yet, newest first. */
  async gifts(person: Person): Promise<{ name: string; to: string }[]> {
    return this.ofPerson(person, 'gifts');
  }

  /** The names of the agents that a person owns. */
  async agents(person: Person): Promise<string[]> {
    return this.ofPerson(person, 'agents');
  }

  /** What a person can spend in legacy mode, by currency; `change` sets some of it first. */
  async wallet(person: Person, change: Record<string, number> = {}): Promise<Record<string, number>> {
    return this.ofPerson(person, 'wallet', 'PATCH', change);
  }

  /** A person's stores in legacy mode, oldest first, as the back end tells of them. */
  async businessStores(person: Person): Promise<Store[]> {
    return this.ofPerson(person, 'business-stores');
  }

  /** A person's card requests, newest first. */
  async cards(person: Person): Promise<CardRequest[]> {
    return this.ofPerson(person, 'cards');
  }

  /** The loads of a person's cards, newest first. */
  async cardLoads(person: Person): Promise<CardLoad[]> {
    return this.ofPerson(person, 'card-loads');
  }

  /** Changes a card request, as the card's maker or issuer would. */
  async changeCard(person: Person, id: number | string, fields: Partial<CardRequest>) {
    await this.ofPerson(person, `cards/${id}`, 'PATCH', fields);
  }

  /** A person's orders at the payment partners, newest first. */
  async orders(person: Person): Promise<PaymentOrder[]> {
    return this.ofPerson(person, 'orders');
  }

  /** Moves an order on, as its partner would. */
  async changeOrder(id: string, fields: Partial<PaymentOrder>) {
    await this.page.request.patch(`/steering/orders/${id}`, { data: fields });
  }

  /** The payments that a person's agents have asked for. */
  async approvals(person: Person): Promise<ApprovalRequest[]> {
    return this.ofPerson(person, 'approvals');
  }

  /** Changes a payment request, without its owner being told. */
  async changeApproval(person: Person, id: string, fields: Partial<ApprovalRequest>) {
    await this.ofPerson(person, `approvals/${id}`, 'PATCH', fields);
  }

  /** Sends USDC from an outside wallet, and answers the hash of the transaction. */
  async sendUsdc(transfer: { address: string; amount: string; memo?: string }): Promise<string> {
    return (await (await this.page.request.post('/steering/usdc', { data: transfer })).json()).hash;
  }

  /** The stores of a person, as the back end tells of them. */
  async stores(person: Person): Promise<AgentStore[]> {
    return this.ofPerson(person, 'stores');
  }

  /** Opens a pay page of a store, and answers its path. */
  async payLink(
    storeId: string,
    asked: { title: string; currency: string; amount?: number },
  ): Promise<string> {
    const path = `/steering/stores/${storeId}/pay-links`;
    return (await (await this.page.request.post(path, { data: asked })).json()).path;
  }

  /** Pays a store from the main wallet of somebody, or from that of one of their agents. */
  async payStore(storeId: string, payment: StorePaymentByHand): Promise<StorePayment> {
    const data = { ...payment, payer: payment.payer.email };
    return (await this.page.request.post(`/steering/stores/${storeId}/payments`, { data })).json();
  }

  /** Acts as support in a person's latest conversation: joins, types, answers, hands over or closes. */
  async support(person: Person, action: SupportAction) {
    await this.ofPerson(person, 'support', 'POST', action);
  }

  /** Puts the app into the background for a while; `page.clock` must be installed. */
  async leaveAppFor(ms: number) {
    const show = (state: string) =>
      this.page.evaluate((next) => {
        Object.defineProperty(document, 'visibilityState', { value: next, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, state);
    await show('hidden');
    await this.page.clock.fastForward(ms);
    await show('visible');
  }

  /** Sets the phone's clock ahead of the back ends' by so much, or behind; `page.clock` must be installed. */
  async setClockAhead(ms: number) {
    const note = (clockAheadMs: number) => void Object.assign(globalThis, { clockAheadMs });
    await this.page.addInitScript(note, ms);
    await this.page.evaluate(note, ms);
    await this.page.clock.setSystemTime(Date.now() + ms);
  }

  /**
   * Lets the two minutes pass in which agent mode, after each start, reads everything again by itself, and waits until
   * the app has the answers. The page's clock has to be installed.
   */
  async passStart() {
    const requests: Request[] = [];
    this.page.on('request', (request) => requests.push(request));
    await this.page.clock.runFor(121_000);
    for (const request of requests) {
      await (await request.response())?.finished();
      // What the app has been told may lead to another request.
      if (request === requests.at(-1)) await this.showsAnswers();
    }
  }

  async endSessions(person: Person) {
    await this.ofPerson(person, 'sessions', 'DELETE');
  }

  /** Starts the app with all that is stored on this device. */
  async open({ mode, settings }: OpenOptions = {}) {
    if (settings) {
      await this.page.addInitScript((given) => {
        (globalThis as any).appSettings = given;
      }, settings);
    }
    if (mode) await this.remember({ 'core-store': coreStore(mode) });
    await this.page.goto('/');
  }

  /** Starts the app with a session on the device, as after an earlier sign-in, and waits for the home. */
  async openSignedIn(person: Person, { mode = 'agent', settings }: OpenOptions = {}) {
    const { email, password } = person;
    const answer = await this.page.request.post('/api/auth/sign_in', { data: { email, password } });
    const headers = answer.headers();
    await this.remember({
      'secure:auth_tokens': JSON.stringify({
        accessToken: headers['access-token'],
        client: headers.client,
        uid: headers.uid,
        expiry: Number(headers.expiry),
        tokenType: headers['token-type'],
      }),
      'secure:auth_tokens_migrated': 'true',
      'secure:two_factor_passed': 'true',
      user_data: JSON.stringify((await answer.json()).data),
      'core-store': coreStore(mode),
    });
    await this.open({ settings });
    await this.page.waitForFunction(() => 'openRoute' in globalThis);
    await this.page.waitForFunction(
      (home) => (globalThis as any).currentRoutes?.().includes(home),
      mode === 'agent' ? 'AgentTabs' : 'BottomNavigator',
    );
    await this.screenIsThere();
  }

  /** Opens a screen over the present one. */
  async openRoute(name: string, params?: object) {
    await this.page.evaluate(([route, given]) => (globalThis as any).openRoute(route, given), [
      name,
      params,
    ] as const);
    await this.screenIsThere();
  }

  /** Waits for the code of a screen, which a browser fetches only on the first visit. */
  private async screenIsThere() {
    await expect(this.page.getByRole('progressbar', { name: 'Opening', exact: true })).toHaveCount(0);
  }

  /** The names of the routes on the root stack, the lowest first. */
  routes(): Promise<string[]> {
    return this.page.evaluate(() => (globalThis as any).currentRoutes?.() ?? []);
  }

  /** Waits until a route is in front. */
  async arriveAt(name: string) {
    await expect.poll(async () => (await this.routes()).at(-1)).toBe(name);
    await this.screenIsThere();
  }

  /** The text that the device has stored under a name; the names of secrets begin with "secure:". */
  stored(name: string): Promise<string | null> {
    return this.page.evaluate((key) => localStorage.getItem(key), name);
  }

  /** Puts entries into the device's storage before the app starts for the first time. */
  async remember(entries: Record<string, string>) {
    await this.page.addInitScript((given) => {
      if (location.protocol === 'about:' || sessionStorage.getItem('remembered')) return;
      for (const [key, value] of Object.entries(given)) localStorage.setItem(key, value);
      setTimeout(() => sessionStorage.setItem('remembered', 'yes'));
    }, entries);
  }
}

/** The back ends answer by the page's clock: the time that a journey lets pass passes for them, too. */
const followPageClock = () => {
  const { prototype } = XMLHttpRequest;
  const read = prototype.getAllResponseHeaders;
  prototype.getAllResponseHeaders = function () {
    const now = new Date(Date.now() - ((globalThis as any).clockAheadMs ?? 0));
    return read.call(this).replace(/^date: .*$/m, `date: ${now.toUTCString()}`);
  };
};

const coreStore = (mode: 'agent' | 'legacy') =>
  JSON.stringify({
    state: {
      currentApp: mode === 'legacy' ? 'dashboard' : 'liquidity',
      rememberMe: { lastUsedEmail: null, rememberEmailEnabled: false },
    },
    version: 0,
  });

export const test = base.extend<{ journey: Journey }>({
  journey: async ({ page }, use, info) => {
    const id = `${info.testId}-${info.retry}`;
    await page.setExtraHTTPHeaders({ 'x-journey': id });
    await page.addInitScript(followPageClock);
    await use(new Journey(page, id));
  },
});

export { expect } from '@playwright/test';
