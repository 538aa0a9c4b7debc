/*
 * Sends crypto from a store's wallet through the shared address page. StoreWalletPage hands over
 * the store and its reading, and WithdrawalForm joins them with the store's currencies, strategy
 * and alerts in useCryptoSend.
 */
import { useRouteParams } from '@/core/navigation/hooks';
import { AddressSendPage } from '@/transfers/components/send/AddressSendPage';
import { useCryptoSend } from '@/transfers/hooks/useCryptoSend';
import { StoreWalletPage, type StoreWallet } from '../components/StoreWalletPage';
import {
  STORE_WITHDRAWAL_CURRENCIES,
  storeCrypto,
  storeCryptoWithdrawalStrategy,
  storeWithdrawalAlert,
} from '../rules/storeTransfers';

const TITLE = 'Withdraw Crypto';
/**
 * Kept outside the component so that the hook gets the same object on each render; a literal in
 * the call would be new every time.
 */
const NO_META = {};

const WithdrawalForm = ({ store, reading }: StoreWallet) => {
  const send = useCryptoSend({
    wallet: storeCrypto(store),
    readings: [reading],
    codes: STORE_WITHDRAWAL_CURRENCIES,
    strategy: storeCryptoWithdrawalStrategy,
    meta: NO_META,
    alertFor: storeWithdrawalAlert,
    storeId: store.id,
  });
  return <AddressSendPage send={send} title={TITLE} />;
};

/** Crypto from a store's wallet to an address outside. */
export const StoreWithdrawFunds = () => (
  <StoreWalletPage storeId={useRouteParams<'StoreWithdrawal'>().storeId} title={TITLE}>
    {(wallet) => <WithdrawalForm {...wallet} />}
  </StoreWalletPage>
);
