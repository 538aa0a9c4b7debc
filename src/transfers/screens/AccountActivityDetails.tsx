/*
 * Shows one transfer of the wallet: a title, a confirmation banner and a card of labelled rows,
 * then the buttons that suit its status. The transfer comes from one hook, and content() picks a
 * single view from that hook's state: placeholders, an error with a retry, or the details. Buttons
 * is handed the transfer as a prop but reads its own route params, and a successful resend writes
 * back to those params.
 */
import { Text, View } from 'react-native';
import { refusalWords } from '@/core/errors/errorPipeline';
import { report } from '@/core/errors/reported';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { whiteCard } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { ActivitySkeleton } from '../components/ActivitySkeleton';
import { ConfirmationBanner } from '../components/detail/ConfirmationBanner';
import { DetailRow } from '../components/detail/DetailRow';
import { useActivityDetailsStyle } from '../components/detail/detailStyles';
import { cryptoTransferApi } from '../data/cryptoTransferApi';
import { useTransferDetail } from '../hooks/useTransferDetail';
import {
  canResend,
  idOfTransfer,
  transferLines,
  transferTitle,
  type ShownTransfer,
} from '../rules/transferDetail';

/**
 * How many placeholder rows stand in the card while the transfer loads.
 */
const BONES = 9;

/**
 * The two buttons are tested apart from each other, one by status and one by canResend, so a
 * transfer can show both, one or neither.
 */
const Buttons = ({ transfer }: { transfer: ShownTransfer }) => {
  const navigation = useAppNavigation();
  const { storeId, isMailUncertain } = useRouteParams<'AccountActivityDetails'>();
  const { showAlert } = useScreen();
  const runOnce = useOneAtATime();
  const styles = useActivityDetailsStyle();
  const { colors } = useTheme();

  // Runs inside runOnce, from the resend button. A transfer without an id ends it at once, with no
  // request and no alert.
  const handleResend = async () => {
    const id = idOfTransfer(transfer);
    if (!id) return;
    try {
      await cryptoTransferApi.resendTransferConfirmation(id);
      // Reached after the request has succeeded, so a failed resend leaves the flag as it was.
      // setParams merges into the present params, so storeId survives and "Done" still knows where
      // to go.
      if (isMailUncertain) navigation.setParams({ isMailUncertain: false });
      showAlert(
        'Email Sent',
        'Email confirmation has been sent, please click on the email link before it expires',
      );
    } catch (failure) {
      // The failure is reported in each case, but an alert follows only if refusalWords finds
      // something to tell the person.
      report('Error resending the confirmation:', failure);
      const told = refusalWords(failure);
      if (told) showAlert('Error', told);
    }
  };

  // "Done" depends on how the page was reached: with a storeId in the route it returns to that
  // store's activity, without one to the account's own list.
  return (
    <View style={styles.buttons}>
      {transfer.external_status === 'needs_confirmation' ? (
        <SecondaryButton
          title="Done"
          icon={<Ionicons name="checkmark-circle-outline" size={20} color={colors.text} />}
          buttonStyle={styles.button}
          onPress={() =>
            storeId ? navigation.popTo('StoreActivity', { storeId }) : navigation.popTo('AccountActivity')
          }
        />
      ) : null}
      {canResend(transfer) ? (
        <PrimaryButton
          title=" Resend Email Confirmation"
          icon="mail-outline"
          buttonStyle={styles.button}
          onPress={() => void runOnce(handleResend)}
        />
      ) : null}
    </View>
  );
};

/** One transfer of the legacy wallet in full, as it stands now. */
export const AccountActivityDetails = () => {
  const navigation = useAppNavigation();
  const styles = useActivityDetailsStyle();
  const { colors } = useTheme();
  const { transfer, isMailUncertain, isLoading, retry } = useTransferDetail();

  // The order of the checks matters: while loading there may be no transfer yet, and testing for
  // that first would flash the error view before the answer is in.
  const content = () => {
    if (isLoading) {
      return (
        <View role="progressbar" aria-label="Loading" style={whiteCard}>
          {Array.from({ length: BONES }, (_, place) => (
            <ActivitySkeleton key={place} />
          ))}
        </View>
      );
    }
    // Loading is over and there is still no transfer, so the person gets a retry and a way back.
    if (!transfer) {
      return (
        <ErrorState
          title="Couldn't load this transaction"
          message="Check your connection and try again."
          onRetry={retry}
          onBack={() => navigation.goBack()}
        />
      );
    }
    // Each line's label is also its key, so labels within one transfer have to differ. The row at
    // place 0 is marked as the first.
    return (
      <View style={styles.content}>
        <View style={styles.badge}>
          <Ionicons name="thumbs-up" size={34} color={colors.primary} />
        </View>
        <Text role="heading" aria-level={2} style={styles.title}>
          {transferTitle(transfer)}
        </Text>
        <ConfirmationBanner status={transfer.external_status} isMailUncertain={isMailUncertain} />
        <View style={styles.card}>
          {transferLines(transfer).map((line, place) => (
            <DetailRow key={line.label} {...line} isFirst={place === 0} />
          ))}
        </View>
        <Buttons transfer={transfer} />
      </View>
    );
  };

  return (
    <Container title="Transaction Details" navigation={navigation}>
      {content()}
    </Container>
  );
};
