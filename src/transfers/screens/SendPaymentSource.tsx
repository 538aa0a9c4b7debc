/*
 * Offers a menu of ways to send dollars. The account option navigates at once, while the Polygon
 * option first waits for a verification check, whose answer picks between the crypto screen and a
 * prompt to verify. Inviting a receiver is left to the invite option, which gets its copy marks
 * from here.
 */
import { useVerificationCheck } from '@/core/data/useVerificationCheck';
import { useAppNavigation } from '@/core/navigation/hooks';
import { showAlert } from '@/platform/alerts';
import { Container } from '@/ui/Container';
import { OptionItem } from '@/ui/OptionItem';
import { OptionMenu } from '@/ui/OptionMenu';
import { useCopyMark } from '@/ui/useCopyMark';
import { InviteOption } from '../components/menus/InviteOption';

/**
 * Three seconds, in milliseconds.
 */
const COPIED_FOR_MS = 3000;

/** The ways to send dollars. */
export const SendPaymentSource = () => {
  const navigation = useAppNavigation();
  const { isChecking, whenChecked } = useVerificationCheck();
  const marks = useCopyMark(COPIED_FOR_MS);

  // Gets its answer through `whenChecked`, so it must not be the tap handler itself: the press
  // event would then pass for a true `isVerified`.
  const handlePolygonPress = (isVerified: boolean) => {
    if (isVerified) {
      navigation.navigate('SendCryptoOne');
      return;
    }
    // Cancel has no handler of its own and navigates nowhere; the other button leads to the
    // verification screen.
    showAlert('Verification Required', 'Please verify your account to continue with Polygon transfers.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Get Verified', onPress: () => navigation.navigate('Verification') },
    ]);
  };

  return (
    <Container title="Send Payment">
      <OptionMenu>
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
          isBusy={isChecking}
          onPress={() => void whenChecked(handlePolygonPress)}
        />
      </OptionMenu>
    </Container>
  );
};
