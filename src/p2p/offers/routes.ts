import type { RouteTable } from '@/core/navigation/types';
import type { Id } from '@/p2p/data/readers';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { Buy } from './screens/Buy';
import { P2PDashboard } from './screens/P2PDashboard';
import { Sell } from './screens/Sell';

export type OfferRouteParams = {
  P2PNavigation: undefined;
  BrokerForm: undefined;
  P2PDashboard: undefined;
  CreateOffer:
    | {
        selectedPaymentMethod?: unknown;
        selectedCurrency?: unknown;
        selectedAccount?: unknown;
        tradeType?: string;
        offerData?: unknown;
      }
    | undefined;
  BuyOffersListing: undefined;
  SellOffersListing: undefined;
  OfferFilters: { navigateTo: string };
  PaymentMethodList: { tradeType?: string } | undefined;
  BankAccountList: undefined;
  AddBankAccount: undefined;
  OnlineWalletList: undefined;
  AddOnlineWallet: undefined;
  MyOffers: undefined;
  AddFundsP2P: undefined;
  OtherUserProfile: { username: string };
  EditOffer: { offerId: Id };
};

export const offerScreens: RouteTable<OfferRouteParams> = {
  P2PNavigation: () => UnbuiltScreen,
  BrokerForm: () => UnbuiltScreen,
  P2PDashboard: () => P2PDashboard,
  CreateOffer: () => UnbuiltScreen,
  BuyOffersListing: () => Buy,
  SellOffersListing: () => Sell,
  OfferFilters: () => UnbuiltScreen,
  PaymentMethodList: () => UnbuiltScreen,
  BankAccountList: () => UnbuiltScreen,
  AddBankAccount: () => UnbuiltScreen,
  OnlineWalletList: () => UnbuiltScreen,
  AddOnlineWallet: () => UnbuiltScreen,
  MyOffers: () => UnbuiltScreen,
  AddFundsP2P: () => UnbuiltScreen,
  OtherUserProfile: () => UnbuiltScreen,
  EditOffer: () => UnbuiltScreen,
};
