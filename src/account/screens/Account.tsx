/*
 * Lists three menu entries, each of which opens another screen by its route name. The page keeps
 * no state and loads nothing: a press goes straight to `navigation.navigate`, so the names used
 * here must match routes of the navigator. `Container` gets the same `navigation` object that the
 * entries use.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { OptionItem } from '@/ui/OptionItem';
import { OptionMenu } from '@/ui/OptionMenu';

/** The "More" menu of legacy mode. */
export const Account = () => {
  const navigation = useAppNavigation();
  return (
    <Container title="More" navigation={navigation}>
      <OptionMenu>
        <OptionItem
          isMCI
          icon="history"
          title="Account Activity"
          subtitle="View your transaction history"
          onPress={() => navigation.navigate('AccountActivity')}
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
          icon="handshake"
          title="For Partnership"
          subtitle="Collaborate and grow with us"
          onPress={() => navigation.navigate('Partnership')}
        />
      </OptionMenu>
    </Container>
  );
};
