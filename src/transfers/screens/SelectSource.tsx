/*
 * Offers three ways to put money in, each explained in a sheet before the person continues. Two of
 * them lead to another page of the app, while buying crypto asks the server for a partner's
 * address and opens it in the in-app browser. That request takes time, so its sheet is treated
 * differently from the others.
 */
import { Text } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { report } from '@/core/errors/reported';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { openInAppBrowser } from '@/platform/links';
import { Container } from '@/ui/Container';
import { InfoLink } from '@/ui/InfoLink';
import { OptionMenu } from '@/ui/OptionMenu';
import { EXCHANGES, LogoLine, LogoRow } from '../components/menus/LogoRow';
import { useMenuStyles } from '../components/menus/menuStyles';
import { Note } from '../components/menus/Note';
import { SheetOption } from '../components/menus/SheetOption';
import { cryptoTransferApi } from '../data/cryptoTransferApi';

/** The ways to put money in. */
export const SelectFundingSource = () => {
  const navigation = useAppNavigation();
  const styles = useMenuStyles();
  // Asked after the request, not before it, since the answer can change while waiting.
  const { isInFront } = useScreen();

  // Fetches the address anew on each press and keeps nothing between presses. The button calls it
  // with void, so failures have to be dealt with inside.
  const openPartner = async () => {
    try {
      const { url } = await cryptoTransferApi.addFundsCurrencies();
      // Two conditions guard the browser: the answer must hold an address, and this page must
      // still be in front. Without the second, a slow answer would throw a browser over whatever
      // the person has opened since. The await keeps a failure to open within the same try.
      if (url && isInFront()) await openInAppBrowser(url);
    } catch (failure) {
      // Covers both the request and the opening of the browser. The failure ends here and is not
      // thrown on, so the dropped promise cannot turn into an unhandled rejection.
      report('Error opening the funding partner:', failure);
    }
  };

  // Only the action for buying crypto sets keepsOpen: it waits for an answer before anything
  // opens, whereas the other two navigate at once. The heights are set for each sheet on its own,
  // so a sheet that gains notes or logos may need a larger one.
  return (
    <Container title="Funding Source" navigation={navigation}>
      <Text style={styles.lead}>Fund your QuimbelSarnix account with USD or your local currency.</Text>
      <OptionMenu>
        <SheetOption
          option={{
            isMCI: true,
            icon: 'account-group',
            title: 'Peer-to-Peer network',
            subtitle: 'Fund your account using P2P (3-5 min)',
          }}
          title="P2P Trading"
          height={400}
          description="Buy USD via Peer To Peer Network (Credited in USD)"
          actions={[{ title: 'Continue', onPress: () => navigation.navigate('AddFundsP2P') }]}
        >
          <Note text="Over 350+ supported funding methods with USD or your local currency." />
          <Note text="Utilize our reliable and secure peer-to-peer to buy USD (USDT on Polygon) from real people. Your transaction is secured by our escrow system." />
        </SheetOption>
        <SheetOption
          option={{
            isMCI: true,
            icon: 'diamond-stone',
            title: 'Fund with crypto',
            subtitle: 'Buy cryptocurrencies to fund your account',
          }}
          title="Buy USDT to Fund Your Account"
          height={500}
          description="Buy cryptocurrency to fund your account (Convenient, 4-24 hours)."
          actions={[{ title: 'Continue', keepsOpen: true, onPress: () => void openPartner() }]}
        >
          <LogoRow names={['Visa', 'Mastercard', 'Apple Pay', 'Google Pay']} />
          <LogoRow names={['Cash App', 'Venmo', 'Bank transfer']} />
          <Note text="Use your Bank Card, Apple Pay, Google Pay, Cashapp, Venmo, or Bank Transfers to fund your account." />
          <Note text="3D Secure: Your financial institution may require you to complete an additional verification step (text message, email verification, or 3DS authentication)." />
        </SheetOption>
        <SheetOption
          option={{
            icon: 'sync',
            title: 'Fund via payment network',
            subtitle: 'Fund with Blockchain cryptocurrencies',
          }}
          title="Payment Networks"
          height={460}
          description="Blockchain Cryptocurrencies(Credited in USD)"
          actions={[{ title: 'Continue', onPress: () => navigation.navigate('PaymentNetwork') }]}
        >
          <LogoRow names={EXCHANGES} />
          <Note text="Your blockchain payment in the supported cryptocurrencies will be automatically converted to USD at the current market rate and credited to your digital dollars wallet" />
          <LogoLine name="USDT on Polygon (POS)" />
        </SheetOption>
      </OptionMenu>
      <InfoLink
        info="How to Fund Your Account"
        url={`${WEB_SITE_URL}/docs-category/funding-your-account/`}
        styles={styles.help}
      />
    </Container>
  );
};
