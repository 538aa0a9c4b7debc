import { use, useEffect, useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { logger } from '@/core/logging/logger';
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
  const runOnce = useOneAtATime();
  const { mutateAsync } = useCreateStore();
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
      const { message } = failure as Error;
      screen.showAlert('Error', message || 'An error occurred while creating the store.');
    } finally {
      setSubmitting(false);
    }
  };

  return {
    draft,
    step,
    mark,
    isSubmitting,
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
      } else if (validateStep('all')) void runOnce(submit);
    },
  };
};

export type StoreRegistration = ReturnType<typeof useStoreRegistration>;
