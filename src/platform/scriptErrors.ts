type Handler = (error: unknown, isFatal: boolean) => void;

/** Hears of every error that nobody caught, before the platform's own handler does. */
export const onUncaughtError = (listener: Handler) => {
  const previous = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal = false) => {
    listener(error, isFatal);
    previous?.(error, isFatal);
  });
};
