const SERVED = /^(https?|mailto):/;

/** A browser serves web pages and, through its mail program, mail. */
export const canOpenUrl = async (url: string): Promise<boolean> => SERVED.test(url);

export const openUrl = async (url: string): Promise<void> => {
  globalThis.open(url, '_blank', 'noopener');
};

/** Another tab stands in for the browser inside the app. */
export const openInAppBrowser = openUrl;
