/*
 * Lists the parameters that each transfer screen is opened with, and ties the same route names to
 * the screen components. `TransferRouteParams` is passed to `RouteTable` as the type of
 * `transferScreens`, so a route is described in two places under one name and both have to change
 * together.
 */
import type { Id } from '@/core/data/read';
import type { RouteTable } from '@/core/navigation/types';
import type { CryptoTransfer, CryptoTransferPreview } from './data/cryptoTransferRecords';
import type { ContactWalletAddress } from './data/payoutRecords';
import type { DepositCoin } from './rules/depositAddress';
import { AccountActivityDetails } from './screens/AccountActivityDetails';
import { CryptoWalletAddresses } from './screens/CryptoWalletAddresses';
import { CryptoWalletAddressesDetail } from './screens/CryptoWalletAddressesDetail';
import { MyContacts } from './screens/MyContacts';
import { NewContact } from './screens/NewContact';
import { PaymentNetwork } from './screens/PaymentNetwork';
import { ReceivePayment } from './screens/ReceivePayment';
import { SelectFundingSource } from './screens/SelectSource';
import { SendCrypto } from './screens/SendCrypto';
import { SendCryptoOne } from './screens/SendCryptoOne';
import { SendCryptoTwo } from './screens/SendCryptoTwo';
import { SendPayment } from './screens/SendPayment';
import { SendPaymentSource } from './screens/SendPaymentSource';
import { WithdrawalSource } from './screens/Withdraw';

export type TransferRouteParams = {
  MyContacts: undefined;
  /**
   * The parameters may be left out as a whole, and so may each field, so the screen has to cope
   * with having no contact to start from.
   */
  NewContact: { edit?: boolean; item?: ContactWalletAddress } | undefined;
  SendCrypto: undefined;
  Withdraw: undefined;
  SendPayment: undefined;
  ReceivePayment: undefined;
  SendPaymentSource: undefined;
  CryptoWalletAddresses: undefined;
  /**
   * The whole coin is handed over, not its code, and its `address` may be an empty text, as
   * `depositCoins` makes it.
   */
  CryptoWalletAddressesDetail: { item: DepositCoin };
  SendCryptoOne: undefined;
  SendCryptoTwo: undefined;
  SelectSource: undefined;
  PaymentNetwork: undefined;
  /**
   * The object is required although each of its fields is optional. `item` takes a transfer or
   * only its preview.
   */
  AccountActivityDetails: {
    item?: CryptoTransfer | CryptoTransferPreview;
    transferId?: Id;
    /** The store that the transfer was sent from. */
    storeId?: Id;
    /** Whether it is unknown if the e-mail that confirms the transfer was sent. */
    isMailUncertain?: boolean;
  };
};

/**
 * Each entry is a function that returns a component, so the component is looked up when the
 * function is called, while the imports above still load with this module.
 */
export const transferScreens: RouteTable<TransferRouteParams> = {
  MyContacts: () => MyContacts,
  NewContact: () => NewContact,
  SendCrypto: () => SendCrypto,
  // Route name and component name may differ, here and at `SelectSource`; the key is the name that
  // has to match the parameters.
  Withdraw: () => WithdrawalSource,
  SendPayment: () => SendPayment,
  ReceivePayment: () => ReceivePayment,
  SendPaymentSource: () => SendPaymentSource,
  CryptoWalletAddresses: () => CryptoWalletAddresses,
  CryptoWalletAddressesDetail: () => CryptoWalletAddressesDetail,
  SendCryptoOne: () => SendCryptoOne,
  SendCryptoTwo: () => SendCryptoTwo,
  SelectSource: () => SelectFundingSource,
  PaymentNetwork: () => PaymentNetwork,
  AccountActivityDetails: () => AccountActivityDetails,
};
