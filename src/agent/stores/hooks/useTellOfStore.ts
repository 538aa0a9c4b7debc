import { StackActions } from '@react-navigation/native';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { navigationRef } from '@/core/navigation/navigationRef';

const WAYS_BACK = {
  AgentStoreTeam: 'View team',
  AgentStorePayLinks: 'View pay links',
  AgentStoreInvoices: 'View invoices',
  AgentStoreSettings: 'View settings',
};

export type StorePage = keyof typeof WAYS_BACK;

/** `useTellAfterLeaving` for a page of a store, with a button that leads there. */
export const useTellOfStore = (page: StorePage, storeId: string) => {
  const tellAfterLeaving = useTellAfterLeaving();
  // The same page may be open for another store, with something typed: this one opens above it.
  const open = () => navigationRef.dispatch(StackActions.push(page, { storeId }));
  return (title: string, text: string) =>
    tellAfterLeaving(title, text, [{ text: WAYS_BACK[page], onPress: open }, { text: 'OK' }]);
};
