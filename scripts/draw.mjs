// Renders the drawings in assets/art to the pictures in assets/images, `data-scale` pixels to a point.
// What several drawings show stands once in shared.svg, and is placed by <use>. `data-file` names another target.
import { mkdir, readFile, readdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.mjs';

const SOURCE = 'assets/art';
const TARGET = 'assets/images';

/**
 * Embeds the font as base64, because a page filled by `setContent` has no folder from which to
 * load a relative file.
 */
const font = async (weight, file) => {
  const data = await readFile(`node_modules/@expo-google-fonts/montserrat/${file}`, 'base64');
  return `@font-face{font-family:Montserrat;font-weight:${weight};src:url(data:font/ttf;base64,${data})}`;
};

const fonts = [
  await font(700, '700Bold/Montserrat_700Bold.ttf'),
  await font(800, '800ExtraBold/Montserrat_800ExtraBold.ttf'),
].join('');

const SHARED = 'shared.svg';
const shared = await readFile(join(SOURCE, SHARED), 'utf8');

/**
 * An optional argument picks drawings by a part of their path; the empty default matches them all.
 */
const wanted = process.argv[2] ?? '';
const files = (await readdir(SOURCE, { recursive: true })).filter(
  (file) => file.endsWith('.svg') && file !== SHARED && file.includes(wanted),
);
const browser = await chromium.launch({ executablePath: findChromium() });
for (const file of files) {
  const svg = await readFile(join(SOURCE, file), 'utf8');
  const scale = Number(/data-scale="(\d+)"/.exec(svg)?.[1] ?? 3);
  const page = await browser.newPage({ deviceScaleFactor: scale });
  await page.setContent(`<style>${fonts}body{margin:0}svg{display:block}</style>${shared}${svg}`);
  // Without this wait, the picture could be taken before Montserrat is ready and show a fallback
  // font.
  await page.evaluate(() => document.fonts.ready);
  // `data-file` is a path from the working directory, not from `TARGET`. Otherwise subfolders are
  // kept: icons/a.svg becomes assets/images/icons/a.png.
  const target = /data-file="([^"]+)"/.exec(svg)?.[1] ?? join(TARGET, file.replace(/\.svg$/, '.png'));
  // JPEG has no transparency, so the background is left out just for PNG.
  const format = target.endsWith('.jpg') ? { type: 'jpeg', quality: 90 } : { omitBackground: true };
  // The shared drawings stand before the wanted one in the body, so the last svg is the one to
  // capture.
  const picture = await page.locator('body > svg').last().screenshot(format);
  await mkdir(dirname(target), { recursive: true });
  await writeFile(target, picture);
  await page.close();
  console.log(target);
}
await browser.close();
