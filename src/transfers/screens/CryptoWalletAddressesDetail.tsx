/*
 * Shows how to send one coin to the user's address: a warning about the right blockchain, a QR
 * code, a box to copy the address from and a short table of facts. All that is particular to the
 * coin comes from the route's item, so the page loads nothing itself and whoever navigates here
 * must pass the complete item.
 */
import { Text, View } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { Capitals } from '@/platform/Capitals';
import { Container } from '@/ui/Container';
import { FactRow } from '@/ui/FactRow';
import { InfoLink } from '@/ui/InfoLink';
import { AddressCode } from '../components/menus/AddressCode';
import { CopyBox } from '../components/menus/CopyBox';
import { useDepositStyles } from '../components/menus/depositStyles';
import { Warning } from '../components/menus/Warning';

/**
 * Passed to AddressCode as the size of the drawn code.
 */
const CODE_SIZE = 180;
/**
 * Serves both as a row's label and as the test for the row that gets the active style. Sharing the
 * constant keeps the two in step if the wording changes.
 */
const STATUS = 'Status';

/** One coin's address, with all that a sender has to know. */
export const CryptoWalletAddressesDetail = () => {
  const navigation = useAppNavigation();
  const styles = useDepositStyles();
  const { title, abb, blockchain, address } = useRouteParams<'CryptoWalletAddressesDetail'>().item;
  // Pairs of label and value, in the order shown. With "as const" each pair is a tuple, so taking
  // it apart below gives a label and a value of known types. Labels are used as keys and must
  // differ.
  const facts = [
    ['Cryptocurrency', title],
    ['Blockchain', blockchain],
    ['Address Tag/Memo', 'Not Required'],
    [STATUS, 'Active'],
  ] as const;
  // Of the four fact rows the first has no line and the others have one above: place 0 gives
  // undefined, places 1 to 3 give 'above'.
  return (
    <Container title={`Receive ${abb}`} navigation={navigation}>
      <View style={styles.content}>
        <Text style={styles.lead}>
          {`Transfer funds to this wallet address from another external ${blockchain} wallet address (${abb} only).`}
        </Text>
        <InfoLink
          info="How To Receive Crypto"
          url={`${WEB_SITE_URL}/docs/how-to-add-funds-with-an-external-wallet-or-crypto-exchange/`}
          styles={styles.help}
        />
        <Warning
          icon="warning-outline"
          title="Important: Please Read!"
          texts={[
            `Only use this address for ${abb} transfers within the ${blockchain} Blockchain.`,
            'Using this address for another blockchain or other coins or tokens will result in the irreversible loss of your funds. Please always check with your sending/receiving party for the blockchain tobe used',
          ]}
        />
        <AddressCode address={address} size={CODE_SIZE} />
        <Capitals style={styles.caption}>Blockchain QR Code</Capitals>
        <CopyBox label={`Your ${abb} Wallet Address`} value={address} lines={2} />
        <View style={styles.facts}>
          {facts.map(([label, value], place) => (
            <FactRow
              key={label}
              label={label}
              value={value}
              valueStyle={label === STATUS && styles.active}
              line={place > 0 ? 'above' : undefined}
            />
          ))}
        </View>
      </View>
    </Container>
  );
};
