/*
 * Lists the user's deposit addresses, one entry per coin, under a short explanation and a help
 * link. The dashboard data goes through depositCoins, which yields the items to draw, and the
 * state of the same reading goes to the refresh notice on top. One copy mark is shared by the
 * whole list.
 */
import { Text, View } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { InfoLink } from '@/ui/InfoLink';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useCopyMark } from '@/ui/useCopyMark';
import { CoinItem } from '../components/menus/CoinItem';
import { useDepositStyles } from '../components/menus/depositStyles';
import { depositCoins } from '../rules/depositAddress';

/** The user's addresses for crypto, by coin. */
export const CryptoWalletAddresses = () => {
  const navigation = useAppNavigation();
  const styles = useDepositStyles();
  const { dashboard, reading } = useDashboardData({ navigation });
  // Held here and not in the entries, so that all of them see the same copiedField and a new copy
  // can replace the mark of the one before.
  const { copiedField, copy } = useCopyMark();
  // The coin's abb is the key, so depositCoins must not yield the same abb twice.
  return (
    <Container title="Crypto Wallet Addresses" navigation={navigation}>
      <RefreshNotice isOnPage readings={[reading]} />
      <View style={styles.content}>
        <Text style={styles.lead}>
          Receive crypto by providing to your sender with the address details for each type of cryptocurrency.
        </Text>
        <InfoLink
          info="How To Receive Crypto"
          url={`${WEB_SITE_URL}/docs/how-to-receive-crypto/`}
          styles={styles.help}
        />
        {depositCoins(dashboard).map((item) => (
          <CoinItem
            key={item.abb}
            item={item}
            copiedText={copiedField}
            copyToClipboard={copy}
            navigation={navigation}
          />
        ))}
      </View>
    </Container>
  );
};
