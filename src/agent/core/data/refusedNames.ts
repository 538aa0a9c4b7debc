import { queryClient, readAgain } from '@/core/data/queryClient';
import { isNameTaken } from '../rules/paymentRailRules';
import { PREMIUM_NAMES } from './keys';

/**
 * Names of agents that somebody else had by the time they were to be paid for, on whichever screen that was. None
 * is offered again before a check has found it free.
 */
export const refusedNames = new Set<string>();

interface NameForSale {
  vanityName: string;
}

/** Leaves out the names that were refused, which a list may still hold for a while. */
export const withoutRefused = <Row extends NameForSale>(names: Row[]): Row[] =>
  names.filter(({ vanityName }) => !refusedNames.has(vanityName));

/** Notes a name if that is why its price or its payment was refused. */
export const noteRefusedName = (name: string, failure: unknown) => {
  if (!isNameTaken(failure)) return;
  refusedNames.add(name);
  queryClient.setQueriesData<NameForSale[]>(
    { queryKey: PREMIUM_NAMES },
    (names) => names && withoutRefused(names),
  );
  readAgain(PREMIUM_NAMES);
};
