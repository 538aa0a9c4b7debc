import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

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
  AccountActivityDetails: { item?: unknown; transferId?: number | string };
};

export const transferScreens: RouteTable<TransferRouteParams> = {
  MyContacts: () => UnbuiltScreen,
  NewContact: () => UnbuiltScreen,
  SendCrypto: () => UnbuiltScreen,
  Withdraw: () => UnbuiltScreen,
  SendPayment: () => UnbuiltScreen,
  ReceivePayment: () => UnbuiltScreen,
  SendPaymentSource: () => UnbuiltScreen,
  CryptoWalletAddresses: () => UnbuiltScreen,
  CryptoWalletAddressesDetail: () => UnbuiltScreen,
  SendCryptoOne: () => UnbuiltScreen,
  SendCryptoTwo: () => UnbuiltScreen,
  SelectSource: () => UnbuiltScreen,
  PaymentNetwork: () => UnbuiltScreen,
  AccountActivityDetails: () => UnbuiltScreen,
};
