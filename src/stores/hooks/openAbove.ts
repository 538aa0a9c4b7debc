import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/core/navigation/navigationRef';

type Params = ReactNavigation.RootParamList;

/**
 * Opens a page of a store for somebody who may be anywhere by now. The same page may be open for another store, with
 * something typed: this one opens above it.
 */
export const openAbove = <Page extends 'StoreMembers' | 'StoreSettings' | 'StoreInvoice'>(
  page: Page,
  params: Params[Page],
) => navigationRef.dispatch(StackActions.push(page, params));
