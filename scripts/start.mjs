// Starts the app and its local back ends; the sandbox prints where to look once the app can be opened.
import { createServer } from 'node:net';
import { installPackages, start } from './run.mjs';

const port = Number(process.env.PORT ?? 4600);
const appPort = Number(process.env.APP_PORT ?? port + 1);

const isFree = (wanted) =>
  new Promise((resolve) => {
    const server = createServer().once('error', () => resolve(false));
    server.listen(wanted, '127.0.0.1', () => server.close(() => resolve(true)));
  });
for (const wanted of [port, appPort]) {
  if (await isFree(wanted)) continue;
  console.error(`Port ${wanted} is taken. PORT=5000 npm start takes 5000 and 5001.`);
  process.exit(1);
}

installPackages();
const { addressesFor } = await import('../sandbox/addresses.mjs');

// Both read their files again when these change.
start('npx', ['tsx', 'watch', '--clear-screen=false', 'sandbox/main.ts'], {
  PORT: String(port),
  APP_ADDRESS: `http://127.0.0.1:${appPort}`,
});
start('npx', ['expo', 'start', '--web', '--port', String(appPort)], {
  ...addressesFor(port),
  BROWSER: 'none',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
});
