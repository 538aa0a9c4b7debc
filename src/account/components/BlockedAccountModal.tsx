import { leaveAccount } from '@/core/auth/leaveAccount';
import { Colors } from '@/core/theme/Colors';
import { AccountNotice } from './AccountNotice';

/** The account is blocked: all that is left is to end the session and start over. */
export const BlockedAccountModal = ({ visible, onClose }: { visible: boolean; onClose?: () => void }) => {
  const leave = () => {
    onClose?.();
    void leaveAccount('Splash');
  };
  return (
    <AccountNotice
      visible={visible}
      title="Account Blocked"
      message="Your account has been blocked due to suspicious activities. If you think this is a mistake, please contact our support team for assistance."
      buttons={[{ text: 'OK', color: Colors.red, onPress: leave }]}
      onBack={leave}
    />
  );
};
