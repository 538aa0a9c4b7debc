/*
 * Leads through the application for a debit card in four steps, or asks the person to choose a
 * card when AppContext holds none. One hook owns the answers, the step number, the open date field
 * and the sending, and every step gets all of it as props. The date picker is shared as well and
 * appears over whichever step has set a date field.
 */
import { StackActions } from '@react-navigation/native';
import { use } from 'react';
import { useAppNavigation } from '@/core/navigation/hooks';
import { AppContext } from '@/core/state/AppContext';
import { DatePicker } from '@/platform/DatePicker';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { FlowGuard, StepBack } from '@/ui/FlowStep';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { IdentificationStep } from '../components/application/IdentificationStep';
import { MailingAddressStep } from '../components/application/MailingAddressStep';
import { PersonalDetailsStep } from '../components/application/PersonalDetailsStep';
import { PreviewStep } from '../components/application/PreviewStep';
import { useDebitCardForm } from '../hooks/useDebitCardForm';

const TITLE = 'Debit Card Request';

/**
 * The keys are the possible values of dateField, so a further date in the form needs a title here
 * too.
 */
const DATE_TITLES = {
  dateOfBirth: 'Date of Birth',
  passportIssueDate: 'Issue Date',
  passportExpiryDate: 'Expiry Date',
};

const ApplicationSteps = () => {
  const navigation = useAppNavigation();
  // Called above the steps, so the answers outlive a step that unmounts when the person moves on
  // or back.
  const form = useDebitCardForm();
  const { formData, currentStep, dateField } = form;

  // Turns true when sending takes longer than ANSWERED_WITHIN_MS. From then on FlowGuard is still
  // told that the form is busy, but no longer that it is moving.
  const isLate = useIsLate(form.isSubmitting, ANSWERED_WITHIN_MS);
  // Offered only from step 1 onwards, which keeps the index from falling below 0. On the first
  // step the Container gets no back handler of its own from here.
  const goToStepBefore = () => form.setCurrentStep(currentStep - 1);

  // The expiry date may not precede the chosen issue date and has no upper limit. The other two
  // dates end at the present day and have no lower limit.
  const isExpiry = dateField === 'passportExpiryDate';
  // The position in this array is the step number, so 0 is the personal details and 3 the preview.
  // Only the element at currentStep is rendered, and so only that step is mounted.
  const steps = [
    <PersonalDetailsStep key="personal" {...form} />,
    <IdentificationStep key="identification" {...form} />,
    <MailingAddressStep key="address" {...form} />,
    <PreviewStep key="preview" {...form} />,
  ];

  return (
    <FlowGuard step={String(currentStep)} isBusy={form.isSubmitting} isMoving={form.isSubmitting && !isLate}>
      <Container
        title={TITLE}
        navigation={navigation}
        noNotification
        disableScroll
        customBackNavigation={currentStep > 0 ? goToStepBefore : undefined}
      >
        {currentStep > 0 ? <StepBack onBack={goToStepBefore} /> : null}
        {steps[currentStep]}
        {dateField ? (
          <DatePicker
            title={DATE_TITLES[dateField]}
            start={formData[dateField]}
            earliest={isExpiry ? formData.passportIssueDate : undefined}
            latest={isExpiry ? undefined : new Date()}
            onPick={form.handleDateConfirm}
            onDismiss={form.closeDatePicker}
          />
        ) : null}
      </Container>
    </FlowGuard>
  );
};

/** The application for the card that was chosen in the catalogue. */
export const DebitCardForm = () => {
  const navigation = useAppNavigation();
  const { activeDebCard } = use(AppContext);
  // The steps are a component of their own so that the form hook starts only once a card is
  // chosen; a hook may not be called conditionally within one component.
  if (activeDebCard) return <ApplicationSteps />;
  // The catalogue replaces this page instead of being pushed on top, so going back from it does
  // not return to the empty notice.
  return (
    <Container title={TITLE} navigation={navigation}>
      <EmptyState
        icon="card-outline"
        title="No card chosen yet"
        subtitle="Choose the card that you would like to have first."
      >
        <PrimaryButton
          title="See the Cards"
          onPress={() => navigation.dispatch(StackActions.replace('CardOptions'))}
        />
      </EmptyState>
    </Container>
  );
};
