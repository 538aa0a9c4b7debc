import { undone } from '@/core/flow/undone';
import { openAbove } from '@/core/navigation/navigationRef';

const PLACES = {
  AgentStoreTeam: "the store's team",
  AgentStorePayLinks: "the store's pay links",
  AgentStoreInvoices: "the store's invoices",
  AgentStoreSettings: "the store's settings",
};

/** The page of a store where the person sees what became of an order. */
export interface StorePlace {
  page: keyof typeof PLACES;
  storeId: string;
}

/** `undone` for what was asked for on a page of a store. */
export const undoneInStore = (
  failure: unknown,
  { page, storeId, ...told }: StorePlace & { title: string; reason: string },
) =>
  undone(failure, {
    ...told,
    place: PLACES[page],
    view: () => openAbove(page, { storeId }),
  });
