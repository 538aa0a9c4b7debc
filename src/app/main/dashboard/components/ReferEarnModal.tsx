/*
 * Shows a dialog over a dimmed page with a button for each of two referral routes and one to
 * cancel. It keeps no state: the parent decides through `visible` whether it is open, and every
 * way out reports through onClose.
 */
import { Modal, Text, View } from 'react-native';
import type { AppNavigation } from '@/core/navigation/hooks';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';

interface ReferEarnModalProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Only `navigate` is needed, so a caller may pass any object that has it.
   */
  navigation: Pick<AppNavigation, 'navigate'>;
}

/** Asks which of the two referral programmes to open. */
export const ReferEarnModal = ({ visible, onClose, navigation }: ReferEarnModalProps) => {
  const styles = useReferEarnModalStyles();
  // Returns the press handler for a route instead of navigating right away, so it can be called
  // while drawing. The handler asks the parent to close first, so the dialog isn't left open over
  // the new screen.
  const choose = (route: 'CardRef' | 'BusinessRef') => () => {
    onClose();
    navigation.navigate(route);
  };
  // onRequestClose answers Android's back button. The backdrop is marked as not accessible because
  // it wraps the card: as one accessible element it would hide the heading and the buttons from a
  // screen reader.
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onClose}>
      <Pressable accessible={false} tabIndex={-1} style={styles.backdrop} onPress={onClose}>
        <View role="dialog" aria-label="Refer & Earn" aria-modal style={styles.card}>
          <Text role="heading" style={styles.title}>
            Refer & Earn
          </Text>
          <Text style={styles.text}>
            Select an option below to start referring, you can earn up to $100,000 or more.
          </Text>
          <PrimaryButton
            title="USD Debit Card Referral"
            buttonStyle={styles.button}
            onPress={choose('CardRef')}
          />
          <PrimaryButton
            title="Business Referral"
            buttonStyle={styles.button}
            onPress={choose('BusinessRef')}
          />
          <SecondaryButton title="Cancel" buttonStyle={styles.button} onPress={onClose} />
        </View>
      </Pressable>
    </Modal>
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.overlay,
    cursor: 'auto',
  },
  card: {
    width: wp(86),
    padding: 24,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.white,
  },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: 19, textAlign: 'center' },
  text: {
    marginTop: 8,
    marginBottom: 8,
    color: colors.textMuted,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
  button: { marginTop: 12, marginBottom: 0 },
}));

/**
 * Defined below the component that uses it, which works because the component calls it only when
 * drawing, after the module has been evaluated.
 */
const useReferEarnModalStyles = () => useStyles(createStyles);
