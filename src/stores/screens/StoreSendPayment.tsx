/*
 * Connects a store's wallet to the shared dollar sending page. StoreWalletPage supplies the store
 * and its reading, and SendForm feeds them with the store's rules into useUSDSend, whose result
 * drives USDSendPage.
 */
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { haptics } from '@/platform/haptics';
import { USDSendPage } from '@/transfers/components/send/USDSendPage';
import { useUSDSend } from '@/transfers/hooks/useUSDSend';
import { StoreWalletPage, type StoreWallet } from '../components/StoreWalletPage';
import { storeDollars, storeSendAlert, storeTransferStrategy } from '../rules/storeTransfers';

const FIELD_ERRORS = {
  INVALID_AMOUNT: 'Please enter a valid amount',
  INSUFFICIENT_BALANCE: 'Amount exceeds available balance',
};

const SendForm = ({ store, reading }: StoreWallet) => {
  // The user's own dashboard is a second source for the wallet, so its reading is passed along
  // beside the store's.
  const { dashboard, reading: ownReading } = useDashboardData({ navigation: useAppNavigation() });
  const send = useUSDSend({
    wallet: storeDollars(store, dashboard),
    readings: [reading, ownReading],
    strategy: storeTransferStrategy,
    alertFor: storeSendAlert,
    onRefused: haptics.medium,
    storeId: store.id,
  });
  // The amount is text: "12.5" is ready, while "" becomes 0 and "abc" becomes NaN, and neither is
  // above 0. An error blocks sending whatever the amount.
  const { amount, error, maxAmount } = send.form;
  return (
    <USDSendPage
      send={send}
      lead="Send money instantly from your store to other QuimbelSarnix users"
      isReady={!error && Number(amount) > 0}
      fieldErrors={FIELD_ERRORS}
      mostLabel="Maximum"
      hasNothing={maxAmount <= 0}
    />
  );
};

/** Dollars from a store's wallet to another user. */
export const StoreSendPayment = () => (
  <StoreWalletPage storeId={useRouteParams<'SendPaymenStore'>().storeId} title="Send Payments">
    {(wallet) => <SendForm {...wallet} />}
  </StoreWalletPage>
);
