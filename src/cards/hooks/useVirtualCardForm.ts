import { use, useEffect, useEffectEvent, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { AppContext } from '@/core/state/AppContext';
import type { PickedFile } from '@/platform/filePicker';
import { pickedFiles } from '@/platform/pickedFiles';
import type { Country } from '@/ui/countries';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { virtualCardRepository } from '../data/VirtualCardRepository';
import {
  typedWholeDollars,
  savedForm,
  startForm,
  type VirtualCardEntry,
  type VirtualCardFormData,
} from '../rules/virtualCardForm';
import { US_STATES_SUPPORTED } from '../rules/virtualCardSettings';

/** A picture, unless its file is gone: the application could never be sent with it. */
const stillThere = (picture: PickedFile | null) => (picture && pickedFiles.has(picture.uri) ? picture : null);

/** An application for a virtual card as it is filled in. It is kept for as long as the app runs. */
export const useVirtualCardForm = () => {
  const { user } = useAuth();
  const { virtualCardState: saved, setVirtualCardState } = use(AppContext);
  const [start] = useState(() => (saved.formData ? savedForm(saved.formData) : startForm(user)));
  const checked = useCheckedForm<VirtualCardFormData, VirtualCardEntry>(start);
  const { form, set: updateFormData, recheck } = checked;
  const [passportImage, setPassportImage] = useState(() => stillThere(saved.passportImage));
  const [termsAccepted, setTermsAccepted] = useState(saved.termsAccepted);
  const [states, setStates] = useState(saved.states);
  // The form may have been left while its states were on their way.
  const [isLoadingStates, setLoadingStates] = useState(form.country !== '' && states.length === 0);
  const latest = useLatestOnly();

  useEffect(() => {
    setVirtualCardState({ formData: form, passportImage, termsAccepted, states });
  }, [setVirtualCardState, form, passportImage, termsAccepted, states]);

  const fetchStates = (country: string) => {
    const isLatest = latest.start();
    void virtualCardRepository.getCountryStates(country).then((found) => {
      if (!isLatest()) return;
      setStates(found);
      setLoadingStates(false);
    });
  };

  const fetchMissingStates = useEffectEvent(() => {
    if (isLoadingStates) fetchStates(form.country);
  });
  useEffect(() => fetchMissingStates(), []);

  return {
    ...checked,
    updateFormData,
    passportImage,
    termsAccepted,
    states,
    isLoadingStates,
    handleCurrencyInput: (field: 'annualSalary' | 'expectedMonthlyVolume', typed: string) =>
      updateFormData(field, typedWholeDollars(typed)),
    /** The states of another country would make an address that does not exist. */
    handleCountrySelect: ({ iso2, label }: Country) => {
      updateFormData('country', label);
      updateFormData('countryCode', iso2);
      updateFormData('state', '');
      if (iso2 === 'US') {
        latest.drop();
        setStates(US_STATES_SUPPORTED);
        setLoadingStates(false);
      } else {
        setStates([]);
        setLoadingStates(true);
        fetchStates(label);
      }
    },
    choosePassport: (image: PickedFile) => {
      setPassportImage(image);
      recheck('passportImage');
    },
    /** The picture as it can be sent; one whose file is gone is asked for again. */
    passportToSend: () => {
      const picture = stillThere(passportImage);
      setPassportImage(picture);
      return picture;
    },
    toggleTerms: () => setTermsAccepted((current) => !current),
  };
};

export type VirtualCardFormState = ReturnType<typeof useVirtualCardForm>;
