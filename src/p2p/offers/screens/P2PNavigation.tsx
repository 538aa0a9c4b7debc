/*
 * Shows a fixed menu that leads to the user's trades, offers, bank accounts and online wallets. It
 * reads no data and keeps no state, so there is nothing to load or to refresh. A press on a row is
 * a plain navigate call without parameters, and the same navigation object is also handed to the
 * container around the menu.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { OptionItem } from '@/ui/OptionItem';
import { OptionMenu } from '@/ui/OptionMenu';

/** The menu of what a user has in the market. */
export const P2PNavigation = () => {
  const navigation = useAppNavigation();
  return (
    <Container title="P2P Trades" navigation={navigation}>
      <OptionMenu>
        <OptionItem
          icon="history"
          title="My Trades"
          subtitle="View your active and past P2P trades"
          onPress={() => navigation.navigate('MyTrade')}
        />
        <OptionItem
          icon="local-offer"
          title="My Offers"
          subtitle="Manage your buy and sell offer listings"
          onPress={() => navigation.navigate('MyOffers')}
        />
        <OptionItem
          isMCI
          icon="bank-outline"
          title="Bank Accounts"
          subtitle="Manage your linked bank accounts"
          onPress={() => navigation.navigate('BankAccountList')}
        />
        <OptionItem
          isMCI
          icon="wallet-outline"
          title="Online Wallets"
          subtitle="Manage your digital wallet payment methods"
          onPress={() => navigation.navigate('OnlineWalletList')}
        />
      </OptionMenu>
    </Container>
  );
};
