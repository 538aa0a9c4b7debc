/*
 * Shows the ways to take money out as a menu in which each option has a sheet with its details and
 * its buttons. Most of these buttons navigate to another screen of the app. Selling crypto is
 * different: it opens a web page whose address is fetched when the screen mounts, so that the tap
 * itself need not wait for a request. Until that address has come, and after a failed fetch, the
 * rest of the menu works as usual.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { logFailure } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { openInAppBrowser } from '@/platform/links';
import { Container } from '@/ui/Container';
import { InfoLink } from '@/ui/InfoLink';
import { OptionMenu } from '@/ui/OptionMenu';
import { EXCHANGES, LogoLine, LogoRow } from '../components/menus/LogoRow';
import { useMenuStyles } from '../components/menus/menuStyles';
import { Note } from '../components/menus/Note';
import { SheetOption } from '../components/menus/SheetOption';
import { payoutRepository } from '../data/PayoutRepository';

/**
 * Each text is also the React key of its line, so no two may be the same.
 */
const CARD_BENEFITS = [
  'A personal offshore USD bank account.',
  'Unlimited transaction limits.',
  'Worldwide ATM and POS compatibility.',
  'Freedom from excessive taxation.',
];

/** The address of the page on which crypto is sold, once it is known. */
const useWithdrawalLink = () => {
  // Undefined until the fetch succeeds, and for good if it fails: nothing tries again until the
  // screen is mounted anew.
  const [link, setLink] = useState<string>();
  // The empty dependency list makes this run on mount and not on each render; without it, every
  // new address that is stored would set off another fetch.
  useEffect(() => {
    // The failure handler is the second argument of `then`, so a rejected request is logged here
    // and leaves no unhandled rejection. The person sees no message, and `link` stays as it was.
    payoutRepository
      .getTransack()
      .then(({ url }) => setLink(url), logFailure('Failed to fetch the withdrawal link'));
  }, []);
  return link;
};

/** The ways to take money out. */
export const WithdrawalSource = () => {
  const navigation = useAppNavigation();
  const styles = useMenuStyles();
  // Asked for here and not in the sheet, so the request is under way before the person picks an
  // option. When the answer comes, the state change draws the screen again and gives the button
  // below a handler that knows the address.
  const link = useWithdrawalLink();
  return (
    <Container title="Withdraw Funds" navigation={navigation}>
      <Text style={styles.lead}>Withdraw funds to your Bank Account or the Blockchain.</Text>
      <OptionMenu>
        <SheetOption
          option={{
            isMCI: true,
            icon: 'credit-card-fast',
            title: 'USD Debit Card',
            subtitle: 'Withdraw via USD Debit Card',
          }}
          title="USD Debit Card"
          height={600}
          description="Access your funds globally with our physical USD Debit Card."
          actions={[
            {
              title: 'I Have a Card',
              isOutlined: true,
              onPress: () => navigation.navigate('ActiveCardDetails'),
            },
            { title: 'Apply for a Card', onPress: () => navigation.navigate('CardOptions') },
          ]}
        >
          <View style={styles.benefits}>
            <Text style={styles.benefitsTitle}>The key benefits of our physical USD Debit Card</Text>
            {CARD_BENEFITS.map((benefit) => (
              <Note key={benefit} icon="checkmark-circle" text={benefit} />
            ))}
          </View>
        </SheetOption>
        <SheetOption
          option={{
            isMCI: true,
            icon: 'account-group',
            title: 'Peer-to-Peer network',
            subtitle: 'Withdraw USD via P2P',
          }}
          title="P2P Trading"
          height={400}
          description="Sell USD via Peer To Peer Network (Credited in your local currency)."
          actions={[{ title: 'Continue', onPress: () => navigation.navigate('SellOffersListing') }]}
        >
          <Note text="Over 350+ supported funding methods with USD or your local currency." />
          <Note text="Utilize our reliable and secure peer-to-peer to sell USD (USDT on Polygon) to real people. Your transaction is secured by our escrow system." />
        </SheetOption>
        <SheetOption
          option={{
            isMCI: true,
            icon: 'diamond-stone',
            title: 'Withdraw by Selling Crypto',
            subtitle: 'Sell Cryptocurrency (Credited in EUR or GBP)',
          }}
          title="Withdraw by Selling Crypto"
          height={400}
          description="Sell your USD for Crypto and get credited to your bank in Euros or British Pounds (Currently not available for U.S)."
          actions={[
            {
              title: 'Continue',
              keepsOpen: true,
              // The handler holds the `link` of the render it was made in: a tap before the answer
              // finds undefined, a tap after the next render finds the address.
              onPress: () => {
                // Without an address the tap does nothing. A browser that fails to open is logged
                // and not shown to the person; the `catch` is needed because nobody awaits this
                // promise.
                if (link) openInAppBrowser(link).catch(logFailure('Failed to open the withdrawal page'));
              },
            },
          ]}
        >
          <LogoLine name="SEPA" />
          <Note text="Secure: You will be selling USDT on Polygon which will be credited directly to your bank account in EUR or GBP." />
        </SheetOption>
        <SheetOption
          option={{
            icon: 'account-balance-wallet',
            title: 'Blockchain Wallet',
            subtitle: 'Withdraw to an Exchange or Crypto Wallet',
          }}
          title="Blockchain Wallet"
          height={480}
          description="Withdraw to an Exchange or Crypto Wallet"
          actions={[{ title: 'Continue', onPress: () => navigation.navigate('SendCryptoOne') }]}
        >
          <LogoRow names={EXCHANGES} />
          <Note text="Fee: Exchange Network fees vary and will be provided at the time of transactions." />
          <Note text="Your cryptocurrency will be automatically converted as needed at the current market rate and transfered to the receiver's crypto wallet" />
        </SheetOption>
      </OptionMenu>
      <InfoLink
        info="How To Withdraw Funds to Bank Account or the Blockchain"
        url={`${WEB_SITE_URL}/docs-category/withdrawing-your-funds/`}
        styles={styles.help}
      />
    </Container>
  );
};
