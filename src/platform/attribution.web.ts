export type EventArguments = Record<string, string | number | boolean>;

/** Nobody installs the app in a browser: there is nothing to report. */
export const attribution = {
  start: (_apiKey: string, _secret: string) => undefined,
  event: (_name: string) => undefined,
  eventWithArgs: (_name: string, _args: EventArguments) => undefined,
  setCustomUserId: (_id: string) => undefined,
};
