/*
 * Chooses one of six views from the card request and the wallet's balance, and draws that one
 * alone. The request's status object feeds both the identity check and the submission, and the
 * submission is handed the check's opener. The name of the view also serves as the step of the
 * flow guard, so a change of view is a change of step.
 */
import { ScrollView, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { roundedDown } from '@/ui/format';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { ApplicationForm } from '../components/virtual/ApplicationForm';
import { Note } from '../components/virtual/Note';
import { useVirtualCardStyles } from '../components/virtual/useVirtualCardStyles';
import { VirtualCardDisplay } from '../components/virtual/VirtualCardDisplay';
import { VirtualCardStatus } from '../components/virtual/VirtualCardStatus';
import { useIdentityCheck } from '../hooks/useIdentityCheck';
import { useVirtualCardForm } from '../hooks/useVirtualCardForm';
import { useVirtualCardRequest } from '../hooks/useVirtualCardRequest';
import { useVirtualCardSubmission } from '../hooks/useVirtualCardSubmission';
import { BALANCE_UNREAD } from '../rules/catalogue';
import { VIRTUAL_CARD_APPLICATION_FEE } from '../rules/virtualCardSettings';

/**
 * Rounding to the nearest cent could contradict the refusal: with a fee of 10, a balance of 9.999
 * would read as $10.00.
 */
const tooLittle = (balance: number) =>
  `You need $${VIRTUAL_CARD_APPLICATION_FEE.toFixed(2)} to apply. Your current balance is $${roundedDown(balance)}.`;

/** Applies for a virtual card, and then tells where the application stands. */
export const VirtualCardForm = () => {
  const navigation = useAppNavigation();
  const styles = useVirtualCardStyles();
  const { colors } = useTheme();
  const { availableBalance, reading } = useDashboardData({ navigation });
  // An unread balance becomes NaN here, and NaN < fee is false, which would open the form. That is
  // why shown() tests availableBalance for undefined before it compares.
  const balance = Number(availableBalance);
  const status = useVirtualCardRequest();
  const form = useVirtualCardForm();
  const check = useIdentityCheck(status);
  const { isSubmitting, submit } = useVirtualCardSubmission({ status, openIdentityCheck: check.openFirst });
  // Once the answer is late the guard is no longer told that the flow is moving, though it stays
  // busy until the submission ends.
  const isLate = useIsLate(isSubmitting, ANSWERED_WITHIN_MS);

  const { request } = status;
  const account = request?.card_account;
  // The order of the tests is the rule. An existing account is shown whatever the wallet holds,
  // and the balance counts only for a person who has none.
  const shown = () => {
    if (status.isLoading) return 'loading';
    // Undefined after loading means that the request could not be read. A request that was read
    // but carries no account passes on to the balance tests.
    if (request === undefined) return 'failure';
    if (account) return 'status';
    // Nobody fills in a form that the wallet may not pay for.
    if (availableBalance === undefined) return reading.isRefetching ? 'loading' : 'noBalance';
    // A balance equal to the fee is enough, as only a smaller one is refused.
    return balance < VIRTUAL_CARD_APPLICATION_FEE ? 'balance' : 'form';
  };
  const view = shown();

  // The status view gets the account's fields with the request's status set after the spread, so
  // the request's value replaces one the account may carry.
  return (
    <FlowGuard step={view} isBusy={isSubmitting} isMoving={isSubmitting && !isLate}>
      <Container
        title={view === 'form' ? 'Virtual Card Application' : 'Virtual Card'}
        navigation={navigation}
        disableScroll
      >
        {view === 'loading' ? (
          <View accessible role="progressbar" aria-label="Loading" style={styles.centre}>
            <ActivityIndicator size="large" color={colors.primary} />
          </View>
        ) : null}
        {view === 'failure' ? <ErrorState onRetry={() => void status.checkApplicationStatus()} /> : null}
        {view === 'noBalance' ? (
          <ErrorState message={BALANCE_UNREAD} onRetry={() => void reading.refetch()} />
        ) : null}
        {view === 'status' && account ? (
          <ScrollView contentContainerStyle={pageBody}>
            <VirtualCardDisplay />
            <VirtualCardStatus
              cardAccount={{ ...account, status: request?.status }}
              onOpenKYC={() => void check.openAgain(account.completion_link ?? '')}
              onOpenTerms={check.openTerms}
              onRetry={status.forgetRequest}
            />
          </ScrollView>
        ) : null}
        {view === 'balance' ? (
          <ScrollView contentContainerStyle={pageBody}>
            <RefreshNotice isOnPage readings={[reading]} />
            <VirtualCardDisplay />
            <Note kind="refusal" mark="⚠️" text={tooLittle(balance)} />
          </ScrollView>
        ) : null}
        {view === 'form' ? (
          <ApplicationForm
            state={form}
            isSubmitting={isSubmitting}
            onSubmit={(data, passport) => void submit(data, passport)}
          />
        ) : null}
      </Container>
    </FlowGuard>
  );
};
