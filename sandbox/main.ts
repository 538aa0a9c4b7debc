import type { Server } from 'node:http';
import { serve } from '@hono/node-server';
import { WebSocketServer } from 'ws';
import { createSandbox } from './app';
import { demoPeople } from './state/start';

const port = Number(process.env.PORT ?? 4600);
const address = `http://127.0.0.1:${port}`;
const appAddress = process.env.APP_ADDRESS;
const delay = Number(process.env.DELAY ?? 0);

/** Waits for the app: another program may serve it, which takes longer to start. */
const whenAppAnswers = async () => {
  while (appAddress && !(await fetch(appAddress).catch(() => undefined))) {
    await new Promise((resolve) => setTimeout(resolve, 250));
  }
};

const printAddresses = () => {
  const { agent, legacy } = demoPeople;
  console.log(`
The app at phone size   ${address}/phone
Mailbox with the codes  ${address}/mailbox
Wallet full of USDC     ${address}/outside-wallet
Support to play         ${address}/support-desk
Agent mode              ${agent.email}  ${agent.password}
Legacy mode             ${legacy.email}  ${legacy.password}  (switch the mode on the profile page)
`);
};

const server = serve(
  {
    fetch: createSandbox({ port, appAddress, delay }).fetch,
    port,
    hostname: '127.0.0.1',
    websocket: { server: new WebSocketServer({ noServer: true }) },
  },
  () => void whenAppAnswers().then(printAddresses),
) as Server;

// A browser silently repeats a POST when a reused connection drops. One request a connection prevents it.
server.maxRequestsPerSocket = 1;
