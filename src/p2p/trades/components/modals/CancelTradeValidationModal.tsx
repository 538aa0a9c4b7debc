/*
 * Shows three statements as check rows in a `TradeDialog` and enables the cancel button once all
 * of them are ticked. The ticks live in this component, while visibility and the cancelling itself
 * belong to the parent. Confirming calls only `onConfirm`, so it is up to the parent to hide the
 * dialog.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { CheckRow } from './CheckRow';
import { useDialogStyles } from './dialogStyles';
import { TradeDialog } from './TradeDialog';

interface CancelTradeValidationModalProps {
  isVisible: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

/**
 * The keys have to match those of `ticks` and the list in the markup, which sets the order of the
 * rows.
 */
const STATEMENTS = {
  notPaid: 'I have not made the payment / I was refunded',
  irreversible: 'I understand that this process is irreversible',
  notResponsible: ' I understand that QuimbelSarnix is not responsible for any loss of funds',
};

/**
 * Asks the buyer to confirm some statements before a trade is cancelled. They stay ticked as long as the trade
 * is open.
 */
export const CancelTradeValidationModal = ({
  isVisible,
  onClose,
  onConfirm,
}: CancelTradeValidationModalProps) => {
  const styles = useDialogStyles();
  const { colors } = useTheme();
  // No handler resets this, so the ticks outlast closing and reopening for as long as the
  // component stays mounted. Each toggle copies the current object and flips one key: with only
  // `notPaid` true, a tap on `irreversible` leaves two true and the button still disabled until
  // the third.
  const [ticks, setTicks] = useState({ notPaid: false, irreversible: false, notResponsible: false });
  return (
    <TradeDialog isVisible={isVisible} label="Cancel Trade Confirmation" ignoresBackdrop onClose={onClose}>
      <View style={[styles.badge, styles.errorBadge]}>
        <Ionicons name="warning" size={32} color={colors.white} />
      </View>
      <Text role="heading" style={styles.title}>
        Cancel Trade Confirmation
      </Text>
      <View style={styles.rows}>
        {(['notPaid', 'irreversible', 'notResponsible'] as const).map((name) => (
          <CheckRow
            key={name}
            label={STATEMENTS[name]}
            checked={ticks[name]}
            onToggle={() => setTicks((current) => ({ ...current, [name]: !current[name] }))}
          />
        ))}
      </View>
      <PrimaryButton
        title="Yes, Cancel Trade"
        disabled={!Object.values(ticks).every(Boolean)}
        buttonStyle={styles.button}
        onPress={onConfirm}
      />
      <QSTextButton title="No, Go Back" onPress={onClose} />
    </TradeDialog>
  );
};
