import { isNameTaken } from '../rules/paymentRailRules';

/**
 * Names of agents that somebody else had by the time they were to be paid for, on whichever screen that was. The
 * checkout checks each of them anew.
 */
export const refusedNames = new Set<string>();

/** Notes a name if that is why its payment was refused. */
export const noteRefusedName = (name: string, failure: unknown) => {
  if (isNameTaken(failure)) refusedNames.add(name);
};
