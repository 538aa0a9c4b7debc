import { useAuth } from '@/core/auth/useAuth';
import { logger } from '@/core/logging/logger';
import { resetRootTo } from '@/core/navigation/navigationRef';
import { Colors } from '@/core/theme/Colors';
import { AccountNotice } from './AccountNotice';

const LEAVE_AFTER_MS = 300;

/** The account is blocked: all that is left is to end the session and start over. */
export const BlockedAccountModal = ({ visible, onClose }: { visible: boolean; onClose?: () => void }) => {
  const { signout } = useAuth();
  const leave = () => {
    onClose?.();
    signout().catch((failure) => logger.error('Signout error:', failure));
    // A reset, since the notice would stay over a "Splash" that is only put on top.
    setTimeout(() => resetRootTo('Splash'), LEAVE_AFTER_MS);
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
