import { useEffect, useState } from 'react';
import { userApi } from '@/core/data/userApi';
import { report } from '@/core/errors/reported';
import { useAppNavigation } from '@/core/navigation/hooks';
import { showAlert } from '@/platform/alerts';
import { Container } from '@/ui/Container';
import { OptionItem } from '@/ui/OptionItem';
import { useCopyMark } from '@/ui/useCopyMark';
import { InviteOption } from '../components/menus/InviteOption';

const COPIED_FOR_MS = 3000;

/**
 * Whether the user was verified when the screen opened. This only guides the user: the server decides who may
 * send.
 */
const useVerifiedAtOpening = () => {
  const [isVerified, setVerified] = useState(false);
  useEffect(() => {
    const fetchVerificationStatus = async () => {
      try {
        setVerified((await userApi.getVerification()).status === 'accepted');
      } catch (failure) {
        report('Error fetching user data:', failure);
      }
    };
    void fetchVerificationStatus();
  }, []);
  return isVerified;
};

/** The ways to send dollars. */
export const SendPaymentSource = () => {
  const navigation = useAppNavigation();
  const isVerified = useVerifiedAtOpening();
  const marks = useCopyMark(COPIED_FOR_MS);

  const handlePolygonPress = () => {
    if (isVerified) {
      navigation.navigate('SendCryptoOne');
      return;
    }
    showAlert('Verification Required', 'Please verify your account to continue with Polygon transfers.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Get Verified', onPress: () => navigation.navigate('Verification') },
    ]);
  };

  return (
    <Container title="Send Payment">
      <OptionItem
        icon="person"
        title="Send to QuimbelSarnix Account"
        subtitle="Send to a friend on QuimbelSarnix"
        onPress={() => navigation.navigate('SendPayment')}
      />
      <InviteOption
        title="Invite receiver to join"
        sheetTitle="Invite Receiver"
        description="Invite the receiver to sign up for a QuimbelSarnix account so you can send funds instantly."
        marks={marks}
      />
      <OptionItem
        isMCI
        icon="diamond"
        title="Send via Polygon Network"
        subtitle="Fast & secure USDT transfers"
        onPress={handlePolygonPress}
      />
    </Container>
  );
};
