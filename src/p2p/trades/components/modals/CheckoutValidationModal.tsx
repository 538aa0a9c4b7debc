/*
 * Shows three statements, filled with the amounts and the name from the props, and enables the
 * release button once all are ticked. Every way out of the dialog runs through `close`, which
 * clears the ticks before it tells the parent, so each opening starts with empty boxes.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { CheckRow } from './CheckRow';
import { useDialogStyles } from './dialogStyles';
import { TradeDialog } from './TradeDialog';

interface CheckoutValidationModalProps {
  /** The name of the person from whom the payment has to come. */
  profileName: string;
  /**
   * Put into the first statement without a unit of its own, so the text has to bring its currency
   * along; `usdtAmount` is followed by 'USD' in the third.
   */
  fiatAmount: string;
  usdtAmount: string;
  isVisible: boolean;
  handleReleaseFunds: () => void;
  onClose: () => void;
}

/**
 * Both the first state and the state after closing. The toggles copy it instead of changing it, so
 * it can be shared.
 */
const NOTHING_TICKED = { checkbox1: false, checkbox2: false, checkbox3: false };

/** Asks the seller to confirm some statements before the USD leave the escrow for good. */
export const CheckoutValidationModal = ({
  profileName,
  fiatAmount,
  usdtAmount,
  isVisible,
  handleReleaseFunds,
  onClose,
}: CheckoutValidationModalProps) => {
  const styles = useDialogStyles();
  const [ticks, setTicks] = useState(NOTHING_TICKED);
  // Derived on each render and not stored, so it can't disagree with the ticks: two of three give
  // false, the third makes it true.
  const isReady = Object.values(ticks).every(Boolean);
  const rows = {
    checkbox1: `I have received ${fiatAmount} from the buyer.`,
    checkbox2: `I have checked that the payment is from ${profileName}.`,
    checkbox3: `I agree to release ${usdtAmount} USD to the buyer.`,
  };
  // Needed because the component may stay mounted while hidden, and the ticks would then still be
  // set for the next opening.
  const close = () => {
    setTicks(NOTHING_TICKED);
    onClose();
  };
  return (
    <TradeDialog isVisible={isVisible} label="Asset Safety Check" animationType="slide" onClose={close}>
      <Pressable role="button" aria-label="Close" style={styles.close} onPress={close}>
        <Ionicons name="close" size={24} color={Colors.darkGray} />
      </Pressable>
      <Text role="heading" style={styles.title}>
        Asset Safety Check
      </Text>
      <Text style={[styles.notice, { backgroundColor: Colors.lightOrange }]}>
        To avoid loss of assets due to bank chargeback, do not accept payments from an unassociated
        third-party account.
      </Text>
      <View style={styles.rows}>
        {(['checkbox1', 'checkbox2', 'checkbox3'] as const).map((name) => (
          <CheckRow
            key={name}
            label={rows[name]}
            checked={ticks[name]}
            onToggle={() => setTicks((current) => ({ ...current, [name]: !current[name] }))}
          />
        ))}
      </View>
      <PrimaryButton
        title="Confirm Release"
        disabled={!isReady}
        buttonStyle={styles.button}
        onPress={() => {
          // Not awaited: the dialog closes at once, and the parent gets `onClose` after a
          // confirmed release as well as after a dismissal. `onClose` alone therefore doesn't mean
          // that the seller declined.
          handleReleaseFunds();
          close();
        }}
      />
    </TradeDialog>
  );
};
