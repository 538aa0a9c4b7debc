import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

// The one without a window of its own takes two thirds of the time.
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];

const isProgram = (file) => {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

/** The first program on PATH that has one of these names. */
export const findProgram = (...names) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find(isProgram);

/** The browser of this machine: CHROMIUM_PATH, or the first one on PATH. */
export const findChromium = () => process.env.CHROMIUM_PATH ?? findProgram(...NAMES);
