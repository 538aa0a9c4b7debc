export type EventArguments = Record<string, string | number | boolean>;

/** A browser is no install: nothing is reported. */
export const attribution = {
  start: (_apiKey: string, _secret: string) => undefined,
  event: (_name: string) => undefined,
  eventWithArgs: (_name: string, _args: EventArguments) => undefined,
  setCustomUserId: (_id: string) => undefined,
};
