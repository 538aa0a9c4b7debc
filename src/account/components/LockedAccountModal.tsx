/*
 * Fills AccountNotice with the words and the two ways out of a locked account. 'Continue' closes
 * the notice and goes to UnlockAccount; 'Close' and the back button only call `onClose`.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import { theme } from '@/core/theme/theme';
import { AccountNotice } from './AccountNotice';

/** Tells that too many failed sign-ins have locked the account, and leads on to unlocking it. */
export const LockedAccountModal = ({ visible, onClose }: { visible: boolean; onClose?: () => void }) => {
  const navigation = useAppNavigation();
  return (
    <AccountNotice
      visible={visible}
      title="Account Locked"
      message="Your account has been temporarily locked due to multiple failed login attempts. You can unlock it by continuing to the account recovery process."
      buttons={[
        {
          text: 'Continue',
          color: theme.colors.error,
          // Closes first: the modal lies over the screens and would cover UnlockAccount if it
          // stayed visible.
          onPress: () => {
            onClose?.();
            navigation.navigate('UnlockAccount');
          },
        },
        { text: 'Close', color: theme.colors.divider, textColor: '#000000', onPress: () => onClose?.() },
      ]}
      onBack={onClose}
    />
  );
};
