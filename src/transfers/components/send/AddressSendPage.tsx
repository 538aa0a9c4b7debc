/*
 * Fills the shared crypto form with an address field, a button to the address book and a warning
 * about wrong addresses. The address and its memo live in `send.form`, so a typed address and a
 * saved one end up in the same place. The page owns only the sheet of saved addresses, which the
 * field's icon opens through a ref and a choice closes again. `CryptoSendPage` places that sheet
 * beside its own currency sheet.
 */
import { useRef } from 'react';
import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { QSTextButton } from '@/ui/QSTextButton';
import type { CryptoSend } from '../../hooks/useCryptoSend';
import { usePayout } from '../../hooks/usePayout';
import { AddressBottomSheet } from './AddressBottomSheet';
import { AddressInput } from './AddressInput';
import { CryptoSendPage } from './CryptoSendPage';
import { useSendPaymentStyles } from './sendStyles';

interface AddressSendPageProps {
  send: CryptoSend;
  title?: string;
}

/** The form that sends crypto to an address outside the app, typed or saved before. */
export const AddressSendPage = ({ send, title }: AddressSendPageProps) => {
  const navigation = useAppNavigation();
  const styles = useSendPaymentStyles();
  // The ref is null until the sheet is mounted, hence the optional calls on `current`.
  const addressSheet = useRef<FixedSheetHandle>(null);
  const { walletQuery } = usePayout();
  const { form, isLocked } = send;

  return (
    <CryptoSendPage
      send={send}
      title={title}
      lead="To Payment Networks or External Wallets"
      sheets={
        <FixedBottomSheet ref={addressSheet} height={400}>
          <AddressBottomSheet
            saved={walletQuery}
            onSelect={({ address, tag }) => {
              // Address and memo are replaced together, because a tag belongs to one address.
              form.setAddress(address);
              // A contact without a tag clears the memo. After choosing one with tag "123" and
              // then one without, the memo is '' and not the "123" of the earlier address.
              form.setMemo(tag ?? '');
              addressSheet.current?.close();
            }}
          />
        </FixedBottomSheet>
      }
    >
      <AddressInput
        value={form.address}
        disabled={isLocked}
        focusFor={send.actions.focusFor('destination')}
        onChange={form.setAddress}
        onOpen={() => addressSheet.current?.open()}
      />
      <QSTextButton
        title="Address Book"
        buttonStyle={styles.addressBook}
        onPress={() => navigation.navigate('MyContacts')}
      />
      <View style={styles.warning}>
        <Text style={styles.warningText}>
          To avoid loss of funds, ensure that the wallet address entered is correct for the selected
          blockchain and include an address tag/memo when required.
        </Text>
      </View>
    </CryptoSendPage>
  );
};
