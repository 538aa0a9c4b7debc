/*
 * Passes each call straight on to the Singular SDK; only `start` builds something first, the
 * config that holds both keys.
 */
import { Singular, SingularConfig } from 'singular-react-native';

export type EventArguments = Record<string, string | number | boolean>;

export const attribution = {
  start: (apiKey: string, secret: string) => Singular.init(new SingularConfig(apiKey, secret)),
  event: (name: string) => Singular.event(name),
  eventWithArgs: (name: string, args: EventArguments) => Singular.eventWithArgs(name, args),
  setCustomUserId: (id: string) => Singular.setCustomUserId(id),
};
