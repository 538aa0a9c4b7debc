/*
 * Serves two Montserrat files of the installed package under the short addresses that the page
 * styles use; a path not listed is rewritten to `/none`.
 */
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

const FOLDER = 'node_modules/@expo-google-fonts/montserrat';
const FILES: Record<string, string> = {
  '/fonts/regular.ttf': `${FOLDER}/400Regular/Montserrat_400Regular.ttf`,
  '/fonts/bold.ttf': `${FOLDER}/700Bold/Montserrat_700Bold.ttf`,
};

/** The app's type, for the pages around it. */
export const fonts = new Hono().use(
  '/*',
  serveStatic({ rewriteRequestPath: (path) => FILES[path] ?? '/none' }),
);
