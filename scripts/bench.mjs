// How fast the app starts and its longest list opens, against what the libraries and fonts alone cost.
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { installBrowser, installPackages, run, start } from './run.mjs';

const ROUNDS = Number(process.env.ROUNDS ?? 5);
const port = Number(process.env.PORT ?? 4600);
const QUIET = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
const FLOOR = 'build/floor';

installPackages();
installBrowser();
run('npm', ['run', 'build:web'], QUIET);
// The floor build goes to a folder of its own, so that it can be served beside the full app for
// comparison.
run('npx', ['expo', 'export', '-p', 'web', '--output-dir', FLOOR], { ...QUIET, BENCH_FLOOR: '1' });
run('npm', ['run', 'build:android'], QUIET);

const app = `http://127.0.0.1:${port}`;
const floor = `http://127.0.0.1:${port + 1}`;
start('npx', ['tsx', 'sandbox/main.ts'], { PORT: String(port) });
start('npx', ['tsx', 'sandbox/main.ts'], { PORT: String(port + 1), BROWSER_BUILD: FLOOR });

/**
 * A refused connection counts as "not yet", so the loop below keeps asking while a server starts.
 */
const answers = (url) =>
  fetch(url).then(
    ({ ok }) => ok,
    () => false,
  );
for (const url of [app, floor]) {
  while (!(await answers(url))) await new Promise((resolve) => setTimeout(resolve, 200));
}

/**
 * Static imports are loaded before any statement runs; importing here lets the packages be
 * installed first.
 */
const { compareActivity, compareStarts } = await import('../bench/measure.mjs');

const [floorStart, appStart] = await compareStarts(
  [
    { url: floor, text: 'Ready' },
    { url: app, text: 'Login' },
  ],
  ROUNDS,
);
/**
 * Runs half the rounds, rounded up: 3 for the default of 5. The two results follow the order of
 * the list, 50 movements and then 5,000.
 */
const [few, many] = await compareActivity(app, [50, 5000], Math.ceil(ROUNDS / 2));

const folder = 'build/android/_expo/static/js/android';
/**
 * Adds up the bytes of the files directly in this folder, so a bundle split into several files is
 * counted whole.
 */
const bundle = readdirSync(folder).reduce((sum, file) => sum + statSync(join(folder, file)).size, 0);
const ms = (value) => `${Math.round(value)} ms`;

console.log(`
First usable screen     ${ms(appStart.ms)}, the libraries and fonts alone ${ms(floorStart.ms)}: ${(appStart.ms / floorStart.ms).toFixed(2)} times (aim: at most 1.25)
Modules evaluated       ${appStart.modules}, the libraries and fonts alone ${floorStart.modules}
Android bundle          ${(bundle / 1e6).toFixed(2)} MB
Activity, 50 movements  ${ms(few.ms)}, ${few.rows} rows mounted
Activity, 5,000         ${ms(many.ms)}, ${many.rows} rows mounted: ${(many.ms / few.ms).toFixed(2)} times (aim: at most 1.5)
`);
// Ends the script even if the started servers would still keep it running.
process.exit();
