import { readable } from './readable';

/** Plain lines for whoever has the device on the desk, under the same rule as the logger's. */
export const devConsole = {
  log: (...parts: unknown[]) => console.log(...parts.map((part) => readable(part))),
  warn: (...parts: unknown[]) => console.warn(...parts.map((part) => readable(part))),
  error: (...parts: unknown[]) => console.error(...parts.map((part) => readable(part))),
};
