type Handler = (error: unknown, isFatal: boolean) => void;

/** Hears of every error that nobody caught; the browser handles it as usual, too. */
export const onUncaughtError = (listener: Handler) => {
  globalThis.addEventListener('error', (event) => listener(event.error, true));
  globalThis.addEventListener('unhandledrejection', (event) => listener(event.reason, false));
};
