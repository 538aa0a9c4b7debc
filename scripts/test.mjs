// Everything that has to hold before a change lands. It installs what is missing.
import { installBrowser, installPackages, run } from './run.mjs';

const steps = [
  ['Types', 'npm', ['run', 'types']],
  ['Style', 'npm', ['run', 'lint']],
  ['Unit tests', 'npx', ['jest']],
  ['Android bundle', 'npm', ['run', 'build:android']],
  ['Native project', 'npx', ['expo', 'prebuild', '-p', 'android', '--no-install', '--clean']],
  ['Browser build', 'npm', ['run', 'build:web']],
  // A busy machine may be late once.
  ['Journeys', 'npx', ['playwright', 'test', '--retries=1']],
];

installPackages();
installBrowser();
for (const [name, command, args] of steps) {
  const from = Date.now();
  console.log(`\n=== ${name}`);
  run(command, args, { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' });
  console.log(`=== ${name}: ${Math.round((Date.now() - from) / 1000)} s`);
}
