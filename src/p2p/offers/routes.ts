/*
 * Declares the offer screens for navigation: one type says which params each route takes, and one
 * table leads from the route name to its component. Both use the same names as keys, so a route
 * that is added or renamed has to change in both places, and in the calls that open it.
 */
import type { Id } from '@/core/data/read';
import type { RouteTable } from '@/core/navigation/types';
import type { P2PBankAccount, P2POnlineWallet } from '../data/accountRecords';
import type { P2PPaymentMethod } from '../data/marketRecords';
import type { TradeSide } from '../data/offerRecords';
import { AddBankAccount } from './accounts/screens/AddBankAccount';
import { AddOnlineWallet } from './accounts/screens/AddOnlineWallet';
import { BankAccountList } from './accounts/screens/BankAccountList';
import { OnlineWalletList } from './accounts/screens/OnlineWalletList';
import { PaymentMethodList } from './accounts/screens/PaymentMethodList';
import type { OfferDraft, P2PCurrencyOption } from './create/rules/offerDraft';
import { CreateOffer } from './create/screens/CreateOffer';
import { AddFundsP2P } from './screens/AddFundsP2P';
import { BrokerForm } from './screens/BrokerForm';
import { Buy } from './screens/Buy';
import { EditOffer } from './screens/EditOffer';
import { MyOffers } from './screens/MyOffers';
import { OfferFilters } from './screens/OfferFilters';
import { OtherUserProfile } from './screens/OtherUserProfile';
import { P2PDashboard } from './screens/P2PDashboard';
import { P2PNavigation } from './screens/P2PNavigation';
import { Sell } from './screens/Sell';

/**
 * Undefined alone means that a route takes no params. A union with undefined means that they may
 * be left out, so the screen has to cope with none at all; the other routes must be given theirs.
 */
export type OfferRouteParams = {
  P2PNavigation: undefined;
  BrokerForm: undefined;
  P2PDashboard: undefined;
  /**
   * Both the object and each field in it may be missing, so a reader has to allow for either.
   */
  CreateOffer:
    | {
        selectedPaymentMethod?: P2PPaymentMethod;
        selectedCurrency?: P2PCurrencyOption;
        /**
         * Either a single bank account or a list of wallets; Array.isArray tells them apart.
         */
        selectedAccount?: P2PBankAccount | P2POnlineWallet[];
        tradeType?: TradeSide;
        offerData?: Partial<OfferDraft>;
      }
    | undefined;
  BuyOffersListing: undefined;
  SellOffersListing: undefined;
  OfferFilters: { navigateTo: string };
  PaymentMethodList: { tradeType?: TradeSide } | undefined;
  BankAccountList: undefined;
  AddBankAccount: undefined;
  OnlineWalletList: undefined;
  AddOnlineWallet: undefined;
  /**
   * Without a side, the list of own offers opens on buy.
   */
  MyOffers: { side: TradeSide } | undefined;
  AddFundsP2P: undefined;
  OtherUserProfile: { username: string };
  /**
   * Only the id travels, not the record.
   */
  EditOffer: { offerId: Id };
};

/**
 * Each entry is a function, so the imported component is read when the entry is called and not
 * while the table is built. This lets the table exist even if a screen module is still loading in
 * an import cycle.
 */
export const offerScreens: RouteTable<OfferRouteParams> = {
  P2PNavigation: () => P2PNavigation,
  BrokerForm: () => BrokerForm,
  P2PDashboard: () => P2PDashboard,
  CreateOffer: () => CreateOffer,
  BuyOffersListing: () => Buy,
  SellOffersListing: () => Sell,
  OfferFilters: () => OfferFilters,
  PaymentMethodList: () => PaymentMethodList,
  BankAccountList: () => BankAccountList,
  AddBankAccount: () => AddBankAccount,
  OnlineWalletList: () => OnlineWalletList,
  AddOnlineWallet: () => AddOnlineWallet,
  MyOffers: () => MyOffers,
  AddFundsP2P: () => AddFundsP2P,
  OtherUserProfile: () => OtherUserProfile,
  EditOffer: () => EditOffer,
};
