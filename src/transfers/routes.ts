import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import type { CryptoTransfer, CryptoTransferPreview } from './data/cryptoTransferRecords';
import { AccountActivityDetails } from './screens/AccountActivityDetails';
import { SendCryptoOne } from './screens/SendCryptoOne';
import { SendCryptoTwo } from './screens/SendCryptoTwo';
import { SendPayment } from './screens/SendPayment';

export type TransferRouteParams = {
  MyContacts: undefined;
  NewContact: { edit?: boolean; item?: unknown } | undefined;
  SendCrypto: undefined;
  Withdraw: undefined;
  SendPayment: undefined;
  ReceivePayment: undefined;
  SendPaymentSource: undefined;
  CryptoWalletAddresses: undefined;
  CryptoWalletAddressesDetail: { item: unknown };
  SendCryptoOne: undefined;
  SendCryptoTwo: undefined;
  SelectSource: undefined;
  PaymentNetwork: undefined;
  AccountActivityDetails: { item?: CryptoTransfer | CryptoTransferPreview; transferId?: number | string };
};

export const transferScreens: RouteTable<TransferRouteParams> = {
  MyContacts: () => UnbuiltScreen,
  NewContact: () => UnbuiltScreen,
  SendCrypto: () => UnbuiltScreen,
  Withdraw: () => UnbuiltScreen,
  SendPayment: () => SendPayment,
  ReceivePayment: () => UnbuiltScreen,
  SendPaymentSource: () => UnbuiltScreen,
  CryptoWalletAddresses: () => UnbuiltScreen,
  CryptoWalletAddressesDetail: () => UnbuiltScreen,
  SendCryptoOne: () => SendCryptoOne,
  SendCryptoTwo: () => SendCryptoTwo,
  SelectSource: () => UnbuiltScreen,
  PaymentNetwork: () => UnbuiltScreen,
  AccountActivityDetails: () => AccountActivityDetails,
};
