import { useRouteParams } from '@/core/navigation/hooks';
import { AddressSendPage } from '@/transfers/components/send/AddressSendPage';
import { useCryptoSend } from '@/transfers/hooks/useCryptoSend';
import { StoreWalletPage } from '../components/StoreWalletPage';
import type { Store } from '../data/storeRecords';
import {
  STORE_WITHDRAWAL_CURRENCIES,
  storeCrypto,
  storeCryptoWithdrawalStrategy,
  storeWithdrawalAlert,
} from '../rules/storeTransfers';

const TITLE = 'Withdraw Crypto';
const NO_META = {};

const WithdrawalForm = ({ store }: { store: Store }) => {
  const send = useCryptoSend({
    wallet: storeCrypto(store),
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
    {(store) => <WithdrawalForm store={store} />}
  </StoreWalletPage>
);
