import { webAddress } from './webAddress';

const SERVED = /^(https?|mailto):/;

/** A browser serves web pages and, through its mail program, mail. */
export const canOpenUrl = async (url: string): Promise<boolean> => SERVED.test(url);

export const openUrl = async (url: string): Promise<void> => {
  globalThis.open(url, '_blank', 'noopener');
};

const LOOKS_EVERY_MS = 300;

/** Another tab stands in for the browser inside the app. Comes back when the person has closed it. */
export const openInAppBrowser = async (url: string): Promise<void> => {
  const address = webAddress(url);
  if (!address) throw new Error('Only web pages open inside the app');
  const page = globalThis.open('', '_blank');
  if (!page) throw new Error('The browser keeps the page from opening');
  page.opener = null;
  page.location.href = address;
  await new Promise<void>((resolve) => {
    const timer = setInterval(() => {
      if (!page.closed) return;
      clearInterval(timer);
      resolve();
    }, LOOKS_EVERY_MS);
  });
};
