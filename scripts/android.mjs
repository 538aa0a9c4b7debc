// Builds the app and starts it on a phone or emulator; it needs the Android SDK and a running sandbox.
import { addressesFor } from '../sandbox/addresses.mjs';
import { installPackages, run } from './run.mjs';

const port = Number(process.env.PORT ?? 4600);

installPackages();
// The phone reaches this machine's sandbox under its own loopback address.
run('adb', ['reverse', `tcp:${port}`, `tcp:${port}`]);
run('npx', ['expo', 'run:android'], addressesFor(port));
