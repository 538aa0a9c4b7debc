// Starts the app and its local back ends; the sandbox prints where to look once the app can be opened.
import { installPackages, start } from './run.mjs';

installPackages();

const port = Number(process.env.PORT ?? 4600);
const appPort = Number(process.env.APP_PORT ?? port + 1);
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
