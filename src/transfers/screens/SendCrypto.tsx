/*
 * A menu that asks whom the crypto is for and sends the person on: to another user, to an outside
 * address, or to the saved contacts. It holds no state and passes no params.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { OptionItem } from '@/ui/OptionItem';
import { OptionMenu } from '@/ui/OptionMenu';

/** To whom crypto can be sent. */
export const SendCrypto = () => {
  const navigation = useAppNavigation();
  // The saved addresses open the same contacts page that is used to manage them, not a separate
  // picker.
  return (
    <Container title="Send Crypto" navigation={navigation}>
      <OptionMenu>
        <OptionItem
          isMCI
          icon="account-group-outline"
          title="QuimbelSarnix Wallet"
          subtitle="Users has a QuimbelSarnix account"
          onPress={() => navigation.navigate('SendCryptoTwo')}
        />
        <OptionItem
          isMCI
          icon="credit-card-outline"
          title="External Wallet"
          subtitle="Send to an external wallet"
          onPress={() => navigation.navigate('SendCryptoOne')}
        />
        <OptionItem
          isMCI
          icon="bank-outline"
          title="Saved Addresses"
          subtitle="Send to one of your saved addresses"
          onPress={() => navigation.navigate('MyContacts')}
        />
      </OptionMenu>
    </Container>
  );
};
