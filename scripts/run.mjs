import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createHash } from 'node:crypto';
import { findChromium } from './chromium.mjs';

const STAMP = 'node_modules/.installed';

/** Runs a command with its output on the screen; a failure ends this program. */
export const run = (command, args = [], env = {}) => {
  const { status } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (status !== 0) process.exit(status ?? 1);
};

/** Starts a command that goes on beside this program; it and all that it started end with this one. */
export const start = (command, args, env = {}) => {
  const child = spawn(command, args, {
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, ...env },
    detached: true,
  });
  child.on('exit', () => process.exit());
  process.on('exit', () => {
    try {
      process.kill(-child.pid);
    } catch {
      // It ended by itself.
    }
  });
};

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());

/** Installs the packages when they are missing or no longer those of the lock file. */
export const installPackages = () => {
  const wanted = createHash('sha1').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === wanted) return;
  run('npm', ['ci', '--no-audit', '--no-fund']);
  writeFileSync(STAMP, wanted);
};

/** The journeys need a browser, and one that can draw flags. */
export const installBrowser = () => {
  if (findChromium()) return;
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  const apt = (...args) => {
    const [command, ...rest] = [...asRoot, 'apt-get', ...args];
    run(command, rest, { DEBIAN_FRONTEND: 'noninteractive' });
  };
  apt('update', '-qq');
  apt('install', '-y', '-qq', 'chromium-headless-shell', 'fonts-noto-color-emoji');
};
