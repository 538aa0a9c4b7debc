/*
 * Shows the USDT deposit address from the dashboard as a QR code and as text to copy, with a
 * warning about the right network. The code and the copy box get the same address, so they cannot
 * differ. While it is empty, the code gives way to a blank square and the box to a placeholder.
 */
import { Text } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import type { AppNavigation } from '@/core/navigation/hooks';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { depositAddressOf } from '../../rules/depositAddress';
import { AddressCode } from './AddressCode';
import { CopyBox } from './CopyBox';
import { useDepositStyles } from './depositStyles';
import { Warning } from './Warning';

/**
 * Also the side of the blank square, so the page does not jump when the address arrives.
 */
const CODE_SIZE = 200;

/** The user's own address for USDT, to scan or to copy. */
export const AddFundsCryptoPaym = ({ navigation }: { navigation: AppNavigation }) => {
  const styles = useDepositStyles();
  // One reading drives two things: when it is outdated, a notice appears on top, and a missing
  // address shows as a dash instead of the loading text.
  const { dashboard, reading } = useDashboardData({ navigation });
  const address = depositAddressOf(dashboard, 'USDT');
  return (
    <>
      {reading.isOutdated ? <RefreshNotice isOnPage readings={[reading]} /> : null}
      <AddressCode address={address} size={CODE_SIZE} />
      <Text style={styles.plainCaption}>Scan QR Code to send</Text>
      <CopyBox
        label="Your Polygon USDT Address"
        value={address}
        placeholder={reading.isOutdated ? '—' : 'Loading address...'}
        lines={1}
      />
      <Warning
        icon="information-circle-outline"
        texts={[
          'Only send USDT POS (USDT) to this address. Using this address for another blockchain or other coins or tokens will result in the irreversible loss of your funds. Please always check with your sending party that the blockchain is Polygon and the cryptocurrency is Tether POS (USDT).',
        ]}
      />
    </>
  );
};
