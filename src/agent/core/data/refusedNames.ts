import { queryClient, readAgain } from '@/core/data/queryClient';
import { isNameTaken } from '../rules/paymentRailRules';
import { PREMIUM_NAMES } from './keys';

/**
 * Names of agents that somebody else had by the time they were to be paid for, on whichever screen that was. The
 * checkout checks each of them anew.
 */
export const refusedNames = new Set<string>();

interface NameForSale {
  vanityName: string;
}

/** Notes a name if that is why its payment was refused. The lists of names for sale are older than that. */
export const noteRefusedName = (name: string, failure: unknown) => {
  if (!isNameTaken(failure)) return;
  refusedNames.add(name);
  queryClient.setQueriesData<NameForSale[]>({ queryKey: PREMIUM_NAMES }, (names) =>
    names?.filter(({ vanityName }) => vanityName !== name),
  );
  readAgain(PREMIUM_NAMES);
};
