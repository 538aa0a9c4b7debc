import { Colors } from '@/core/theme/Colors';
import { AccountNotice } from './AccountNotice';

/**
 * Tells that the account was locked during the second step of a sign-in. Closing it ends the half-open session.
 */
export const TwoFacAcctLockMessage = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <AccountNotice
    visible={visible}
    icon="lock"
    title="Account Locked"
    message="Your account has been temporarily locked for security reasons. Please check your email for unlock instructions to regain access to your account."
    buttons={[{ text: 'OK', color: Colors.red, onPress: onClose }]}
    onBack={onClose}
  />
);
