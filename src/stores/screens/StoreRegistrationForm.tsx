/*
 * Walks the user through a store application step by step and then swaps the form for a
 * confirmation. useStoreRegistration keeps the draft, the current step and the submission, and
 * STEPS supplies the title and fields that the page draws for that step. The same handleSubmit
 * serves the keyboard and the main button on each step, so moving on or sending is decided in the
 * hook. FlowGuard wraps both form and confirmation and is told which of them is showing.
 */
import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { ANSWERED_WITHIN_MS, StillLooking, useIsLate } from '@/ui/StillLooking';
import { SoftwareStep } from '../components/registration/SoftwareStep';
import { StepIndicator } from '../components/registration/StepIndicator';
import { STEPS } from '../components/registration/steps';
import { StoreCreated } from '../components/registration/StoreCreated';
import { useStoreRegistrationStyles } from '../components/registration/useStoreRegistrationStyles';
import { useStoreRegistration } from '../hooks/useStoreRegistration';
import { LAST_STEP } from '../rules/registration';

/** The application for a new store, in three steps. */
export const StoreRegistrationForm = () => {
  const navigation = useAppNavigation();
  const styles = useStoreRegistrationStyles();
  const registration = useStoreRegistration();
  const { draft, step, isSubmitting, isLocked, createdFor, handleSubmit } = registration;
  // The step is a zero-based index into STEPS. The ! tells TypeScript that the entry exists, so a
  // step outside the array would fail here at the destructuring.
  const { title, fields } = STEPS[step]!;
  const isLate = useIsLate(isSubmitting, ANSWERED_WITHIN_MS);
  // Compared with undefined and not tested for truth, so an empty business name would still count
  // as created.
  const isCreated = createdFor !== undefined;

  // A late answer turns isSaving off while isBusy stays on until the submission ends. Keying the
  // scroll view by step mounts a new one when the step changes, so the next step does not inherit
  // the old scroll position. Back is absent on step 0 and disabled during submission, while the
  // main button follows isLocked.
  return (
    <FlowGuard
      step={isCreated ? 'created' : String(step)}
      isBusy={isSubmitting}
      isSaving={isSubmitting && !isLate}
    >
      {isCreated ? (
        <StoreCreated businessName={createdFor} />
      ) : (
        <Container title="Store Application Form" navigation={navigation} disableScroll>
          <FormScrollView key={step} bottomOffset={24} contentContainerStyle={pageBody}>
            <StepIndicator current={step} />
            <View style={styles.card}>
              <Text role="heading" style={styles.title}>
                {title}
              </Text>
              <Form onSubmit={handleSubmit}>
                {fields.map(({ name, ...field }) => (
                  <FormField
                    key={name}
                    {...field}
                    {...registration.mark(name)}
                    value={draft[name]}
                    onChangeText={(text) => registration.update(name, text)}
                  />
                ))}
                {step === LAST_STEP ? <SoftwareStep {...registration} /> : null}
              </Form>
            </View>
            <View style={styles.buttons}>
              {step > 0 ? (
                <SecondaryButton
                  title="Back"
                  disabled={isSubmitting}
                  buttonStyle={styles.button}
                  onPress={registration.goBack}
                />
              ) : null}
              <PrimaryButton
                title={step === LAST_STEP ? 'Submit' : 'Next'}
                loading={isLocked}
                buttonStyle={styles.button}
                onPress={handleSubmit}
              />
            </View>
            <StillLooking isBusy={isLocked} />
          </FormScrollView>
        </Container>
      )}
    </FlowGuard>
  );
};
