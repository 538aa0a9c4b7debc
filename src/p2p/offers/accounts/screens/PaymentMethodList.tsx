/*
 * Leads through up to three lists on one screen: the payment method, then an account where the
 * method's group has one, then the currency. A local `step` picks both the title and the list.
 * Each choice waits in local state until a currency is pressed; that last press writes the
 * currency and the account to AppContext and goes back to CreateOffer with everything as route
 * params.
 */
import { useContext, useState, type ReactNode } from 'react';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { AppContext } from '@/core/state/AppContext';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import type { P2PBankAccount, P2POnlineWallet } from '../../../data/accountRecords';
import type { P2PPaymentMethod } from '../../../data/marketRecords';
import { useCurrencies, usePaymentMethods } from '../../../data/p2pHooks';
import type { P2PCurrencyOption } from '../../create/rules/offerDraft';
import { BankAccount } from '../components/BankAccount';
import { ListLoadingSkeleton } from '../components/ListLoadingSkeleton';
import { OnlineWallet } from '../components/OnlineWallet';
import { SelectList } from '../components/SelectList';
import { currencyOptions } from '../rules/paymentChoices';

const TITLES = {
  method: 'Select Payment Method',
  'bank-transfers': 'Select Bank Account',
  'online-transfers': 'Select Online Wallet',
  currency: 'Select Preferred Currency',
};
/**
 * Taken from the keys of the titles, so a new step needs a title there and a node in `steps` below
 * before the code compiles.
 */
type Step = keyof typeof TITLES;

/**
 * The list of the broker's own accounts that belongs to a payment method; there is none for cash and the like.
 */
const accountStep = ({ paymentMethodGroup: { slug } }: P2PPaymentMethod): Step =>
  slug === 'bank-transfers' || slug === 'online-transfers' ? slug : 'currency';

interface ReadListProps {
  query: { data: unknown; isLoading: boolean; refetch: () => unknown };
  children: ReactNode;
}

const ReadList = ({ query, children }: ReadListProps) => {
  // Data that is present wins over everything but loading: the error appears once loading has
  // ended and there is still no data.
  if (query.isLoading) return <ListLoadingSkeleton hasSearch />;
  return query.data ? children : <ErrorState onRetry={() => void query.refetch()} />;
};

/**
 * Asks for the way in which an offer is paid: the method, the broker's account if the method needs one, and the
 * currency.
 */
export const PaymentMethodList = () => {
  const navigation = useAppNavigation();
  const { tradeType } = useRouteParams<'PaymentMethodList'>() ?? {};
  const { selectedCurrency, setSelectedCurrency, setSelectedBankAccount, setSelectedOnlineUrl } =
    useContext(AppContext);
  const methods = usePaymentMethods();
  const currencies = useCurrencies();
  const [step, setStep] = useState<Step>('method');
  const [method, setMethod] = useState<P2PPaymentMethod>();
  const [bankAccount, setBankAccount] = useState<P2PBankAccount>();
  const [wallets, setWallets] = useState<[P2POnlineWallet]>();

  const paymentMethodSelected = (chosen: P2PPaymentMethod) => {
    setMethod(chosen);
    // Both accounts are dropped with each new method. A bank account left over from an earlier
    // choice would otherwise win in `bankAccount ?? wallets` below, even after a switch to a
    // wallet.
    setBankAccount(undefined);
    setWallets(undefined);
    setStep(accountStep(chosen));
  };

  // The chosen account is sent with the offer: one from an earlier offer must not stay.
  const currencySelected = (currency: P2PCurrencyOption) => {
    setSelectedCurrency(currency);
    // Both setters run whichever account was chosen. With a wallet, for example, `bankAccount` is
    // undefined, so null goes to the context here while the next line stores the url of the first
    // wallet.
    setSelectedBankAccount(bankAccount ?? null);
    setSelectedOnlineUrl(wallets?.[0].url ?? '');
    setStep('method');
    navigation.popTo('CreateOffer', {
      selectedPaymentMethod: method,
      selectedCurrency: currency,
      selectedAccount: bankAccount ?? wallets,
      tradeType,
    });
  };

  // The nodes for all steps are created on each render, but only `steps[step]` is handed on to be
  // mounted. The keys tell the two ReadLists apart: a cash method leads straight from one to the
  // other, and React could otherwise reuse the instance with its state.
  const steps: Record<Step, ReactNode> = {
    method: (
      <ReadList key="method" query={methods}>
        <SelectList
          listItems={methods.data?.all_payment_methods ?? []}
          labelKey="name"
          uniqueKey="slug"
          selectedItem={method}
          onClickItem={paymentMethodSelected}
        />
      </ReadList>
    ),
    'bank-transfers': (
      <BankAccount
        handleBankAccount={(account) => {
          setBankAccount(account);
          setStep('currency');
        }}
      />
    ),
    'online-transfers': (
      <OnlineWallet
        handleOnlineWallet={(chosen) => {
          setWallets(chosen);
          setStep('currency');
        }}
      />
    ),
    currency: (
      <ReadList key="currency" query={currencies}>
        <SelectList
          listItems={currencyOptions(currencies.data)}
          labelKey="label"
          uniqueKey="code"
          selectedItem={selectedCurrency as P2PCurrencyOption | undefined}
          onClickItem={currencySelected}
        />
      </ReadList>
    ),
  };

  return (
    <Container title={TITLES[step]} navigation={navigation} noNotification disableScroll>
      <FlowGuard step={step}>{steps[step]}</FlowGuard>
    </Container>
  );
};
