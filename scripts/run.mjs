import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { findChromium, findProgram } from './chromium.mjs';

/** Ends this program with a word on what is missing. */
const giveUp = (reason) => {
  console.error(reason);
  process.exit(1);
};

/** Runs a command with its output on the screen; a failure ends this program. */
export const run = (command, args = [], env = {}) => {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (error) giveUp(`${command} cannot be run: ${error.message}`);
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

const LOCK = 'package-lock.json';
/** Where npm writes down what it has installed, after every install. */
const INSTALLED = 'node_modules/.package-lock.json';

const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

const areInstalled = () => {
  if (!existsSync(INSTALLED)) return false;
  const installed = packagesIn(INSTALLED);
  // The project itself has no path. Of the optional packages npm leaves out those for other machines.
  return Object.entries(packagesIn(LOCK)).every(([path, { version, optional }]) =>
    installed[path] ? installed[path].version === version : optional || path === '',
  );
};

/** Installs the packages when they are missing or no longer those of the lock file. */
export const installPackages = () => {
  if (!areInstalled()) run('npm', ['ci', '--no-audit', '--no-fund']);
};

const BROWSER_PACKAGES = ['chromium-headless-shell', 'fonts-liberation', 'fonts-noto-color-emoji'];

/**
 * The journeys need a browser, letters as wide as on other machines, and flags: Debian has a package for each. What
 * the browser's package recommends beside them is a printing system.
 */
export const installBrowser = () => {
  if (findChromium()) return;
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  const apt = (...args) => {
    const [command, ...rest] = [...asRoot, 'apt-get', ...args];
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    return spawnSync(command, rest, { stdio: 'inherit', env }).status === 0;
  };
  const isInstalled =
    findProgram('apt-get') &&
    apt('update', '-qq') &&
    apt('install', '-y', '-qq', '--no-install-recommends', ...BROWSER_PACKAGES);
  if (!isInstalled) {
    giveUp('The journeys need Chromium or Chrome: put it on the PATH, or name the program in CHROMIUM_PATH.');
  }
};
