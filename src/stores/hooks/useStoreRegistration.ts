import { use, useEffect, useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { AppContext, EMPTY_STORE_REGISTRATION } from '@/core/state/AppContext';
import { showAlert } from '@/platform/alerts';
import { useMistakes } from '@/ui/useMistakes';
import { useCreateStore } from '../data/storeMutationHooks';
import {
  allErrors,
  applicationOf,
  isMadeFrom,
  LAST_STEP,
  stepErrors,
  type RegistrationField,
  type StoreRegistrationFormData,
} from '../rules/registration';

/** The application for a store: its draft, its three steps, and its way out. */
export const useStoreRegistration = () => {
  const { formData: draft, setFormData } = use(AppContext);
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const { mutateAsync, isPending: isCreating } = useCreateStore();
  const [step, setStep] = useState(0);
  const [isSubmitting, setSubmitting] = useState(false);
  const [createdFor, setCreatedFor] = useState<string>();
  /** Whether an earlier try may have created the store after all. */
  const [isRepeat, setRepeat] = useState(false);
  // The message at a field stays while one types, until the step is sent again.
  const { mark, accept } = useMistakes<RegistrationField>();

  useEffect(() => () => setFormData(EMPTY_STORE_REGISTRATION), [setFormData]);

  const validateStep = (which: number | 'all'): boolean => {
    const found = which === 'all' ? allErrors(draft) : { errors: stepErrors(draft, which), step: which };
    return accept(found.errors, (leadToField) => {
      setStep(found.step);
      logger.info('Validation failed for step:', found.step);
      showAlert('Validation Error', 'Please complete the required fields before proceeding.', [
        { text: 'OK', onPress: leadToField },
      ]);
    });
  };

  const submit = async () => {
    setSubmitting(true);
    try {
      const application = applicationOf(draft);
      const store = await mutateAsync(application);
      if (!store.id) throw new Error('Store already exists');
      logger.info('Store created successfully');
      setCreatedFor(draft.businessName);
      // Who has come back to the form would create another one.
      tellAfterLeaving('Store Created', `Your store ${application.name} is ready to use.`);
      // A form that was opened since then has a draft of its own.
      if (!screen.isClosed()) setFormData(EMPTY_STORE_REGISTRATION);
      if (isRepeat && !isMadeFrom(application, store)) {
        screen.showAlert(
          'Check Your Details',
          'Your store was created on an earlier try, so your latest changes may be missing. You can check its details in Store Settings.',
        );
      }
    } catch (failure) {
      logger.error('Error while creating store:', failure);
      setRepeat(mayBeCarriedOut(failure));
      const reason = (failure as Error).message || 'An error occurred while creating the store.';
      const told = undone(failure, {
        title: 'Store Not Created',
        reason,
        place: 'your stores',
        view: () => navigationRef.navigate('BusinessStore'),
      });
      if (!tellAfterLeaving(...told)) screen.showAlert('Error', reason);
    } finally {
      setSubmitting(false);
    }
  };

  return {
    draft,
    step,
    mark,
    isSubmitting,
    /** Whether "Submit" has to wait, also for an application of an earlier visit. */
    isLocked: isSubmitting || (step === LAST_STEP && isCreating),
    /** The name of the business whose store has been created. */
    createdFor,
    update: <Name extends keyof StoreRegistrationFormData>(
      field: Name,
      value: StoreRegistrationFormData[Name],
    ) => setFormData((current) => ({ ...current, [field]: value })),
    goBack: () => setStep(step - 1),
    handleSubmit: () => {
      if (step < LAST_STEP) {
        if (validateStep(step)) setStep(step + 1);
      } else if (!isCreating && validateStep('all')) void runOnce(submit);
    },
  };
};

export type StoreRegistration = ReturnType<typeof useStoreRegistration>;
