// Everything that has to hold before a change lands. It installs what is missing.
import { spawn } from 'node:child_process';
import { availableParallelism, totalmem } from 'node:os';
import { installBrowser, installPackages, run } from './run.mjs';

const ENV = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' };
const GB = 2 ** 30;

// npm scripts, the slowest first: the others fit beside it.
const CHECKS = ['lint', 'unit', 'build:android', 'build:web', 'types', 'style'];
// These need the project's folder, or the machine, for themselves.
const NATIVE_PROJECT = ['expo', 'prebuild', '-p', 'android', '--no-install', '--clean'];
const JOURNEYS = ['playwright', 'test'];

const seconds = (from) => `${Math.round((Date.now() - from) / 1000)} s`;

/** Runs a check beside others; its output is shown whole once it has ended. */
const check = (name) =>
  new Promise((resolve) => {
    const from = Date.now();
    const child = spawn('npm', ['run', name], {
      env: { ...process.env, ...ENV },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text) => (output += text));
    }
    child.on('close', (code) => {
      if (code !== 0) console.log(`\n${output}`);
      console.log(`${code === 0 ? '✓' : '✗'} ${name}: ${seconds(from)}`);
      resolve(code === 0);
    });
  });

/** Runs checks side by side, as many as the memory holds; `WORKERS` may allow fewer. */
const checkAll = async (checks) => {
  const waiting = [...checks];
  const results = [];
  const takeNext = async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) results.push(await check(next));
  };
  const most = Number(process.env.WORKERS ?? availableParallelism());
  const lanes = Math.min(most, Math.max(1, Math.floor(totalmem() / (4 * GB))));
  await Promise.all(Array.from({ length: lanes }, takeNext));
  return results.every(Boolean);
};

const from = Date.now();
installPackages();
installBrowser();
if (!(await checkAll(CHECKS))) process.exit(1);
run('npx', NATIVE_PROJECT, ENV);
console.log(`Before the journeys: ${seconds(from)}`);
run('npx', JOURNEYS, ENV);
console.log(`All checks: ${seconds(from)}`);
