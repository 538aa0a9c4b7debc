/*
 * Takes a coupon code in a bottom sheet with two heights and passes it to the parent for checking.
 * CouponForm holds the typed text, while CouponSheet moves the sheet and follows the keyboard. The
 * parent opens it through the ref; an accepted code closes it, and a refused one leaves it open
 * for another try.
 */
import { useEffect, useRef, useState, type Ref, useImperativeHandle } from 'react';
import { Keyboard, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { useCardOptionStyles } from './useCardOptionStyles';

const SNAP_POINTS = ['40%', '90%'];
/**
 * LOW and HIGH are positions in SNAP_POINTS, so they must change together with that list.
 */
const LOW = 0;
const HIGH = 1;
const CLOSES_AFTER_MS = 100;

interface CouponFormProps {
  isChecking: boolean;
  onFocus: () => void;
  onCancel: () => void;
  onRedeem: (typed: string) => void;
}

const CouponForm = ({ isChecking, onFocus, onCancel, onRedeem }: CouponFormProps) => {
  const styles = useCardOptionStyles();
  const { colors } = useTheme();
  const [code, setCode] = useState('');
  // Also serves as the aria-label, so the button keeps its name for screen readers while the
  // spinner replaces its title.
  const action = code ? 'Redeem' : 'Enter Coupon';
  return (
    <View style={styles.sheet}>
      <Text role="heading" style={styles.sheetTitle}>
        🎟️ Redeem Coupon
      </Text>
      <FormField
        placeholder="Enter Coupon Code"
        autoCapitalize="none"
        value={code}
        onChangeText={setCode}
        onFocus={onFocus}
        onBlur={() => Keyboard.dismiss()}
      />
      <View style={styles.sheetButtons}>
        <SecondaryButton title="Cancel" buttonStyle={styles.sheetButton} onPress={onCancel} />
        <PrimaryButton
          title={isChecking ? '' : action}
          aria-label={action}
          disabled={code === ''}
          aria-busy={isChecking}
          icon={isChecking ? <ActivityIndicator size="small" color={colors.white} /> : undefined}
          iconContainerStyle={{ marginRight: 0 }}
          buttonStyle={styles.sheetButton}
          onPress={() => onRedeem(code)}
        />
      </View>
    </View>
  );
};

interface CouponSheetProps {
  isChecking: boolean;
  /** Answers whether the coupon was accepted. */
  onRedeem: (typed: string) => Promise<boolean>;
  ref?: Ref<Pick<BottomSheetHandle, 'open'>>;
}

/** Takes a coupon code. The sheet rises with the keyboard, and forgets the code when it closes. */
export const CouponSheet = ({ isChecking, onRedeem, ref }: CouponSheetProps) => {
  const sheet = useRef<BottomSheetHandle>(null);
  const [isOpen, setOpen] = useState(false);

  // The parent can only open the sheet, and at the low height; closing stays in here.
  useImperativeHandle(ref, () => ({ open: () => sheet.current?.open(LOW) }), []);

  // The keyboard is followed only while the sheet is open. Otherwise typing in any other field
  // would raise this sheet.
  useEffect(() => {
    if (!isOpen) return undefined;
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => sheet.current?.open(HIGH)),
      Keyboard.addListener('keyboardDidHide', () => sheet.current?.open(LOW)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [isOpen]);

  // Clearing isOpen lets the effect above remove its listeners. If they stayed, the hiding
  // keyboard would call open(LOW) on a sheet that is just closing.
  const close = () => {
    // The keyboard closes with the sheet, and must not open it anew.
    setOpen(false);
    Keyboard.dismiss();
    sheet.current?.close();
  };

  // The keyboard goes first and the sheet follows 100 ms later. When the coupon is refused,
  // neither is touched and the typed code stays in the field.
  const redeem = async (code: string) => {
    if (!(await onRedeem(code))) return;
    Keyboard.dismiss();
    setTimeout(close, CLOSES_AFTER_MS);
  };

  return (
    <AppBottomSheet
      ref={sheet}
      snapPoints={SNAP_POINTS}
      onChange={(index) => {
        // An index below LOW means that the sheet is closed, so dragging it shut also ends the
        // listening.
        setOpen(index >= LOW);
        // Dragging the sheet down to the low height puts the keyboard away, matching the listener
        // that lowers the sheet when the keyboard hides.
        if (index === LOW) Keyboard.dismiss();
      }}
      onClose={() => setOpen(false)}
    >
      <CouponForm
        isChecking={isChecking}
        onFocus={() => sheet.current?.open(HIGH)}
        onCancel={close}
        onRedeem={(code) => void redeem(code)}
      />
    </AppBottomSheet>
  );
};
