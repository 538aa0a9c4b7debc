/*
 * Holds the state of a details form from typing to saving. Typed text and chosen countries both
 * pass through setField, which sanitizes a value before it is stored. On submit the form is
 * validated, and save runs only if accept answers true; a failed save is shown as the message and
 * also handed to tellAfterLeaving.
 */
import { useState } from 'react';
import type { KycDetails } from '@/core/data/userRecords';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { navigationRef } from '@/core/navigation/navigationRef';
import type { Country } from '@/ui/countries';
import { fieldsToMend } from '@/ui/mistakes';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { choiceOfCountry, type CountryMode, idLabelFor } from '../rules/detailsForm';
import { EMPTY_DETAILS, type KycField, sanitizeKycField, validateKycDetails } from '../rules/verification';

interface DetailsFormOptions {
  /**
   * Must reject when saving fails; the message of its error is shown to the user as it stands.
   */
  save: (form: KycDetails) => Promise<void>;
  onSaved: () => void;
}

const WAYS_ON = [
  { text: 'View verification', onPress: () => navigationRef.navigate('AgentVerification') },
  { text: 'OK' },
];

/** The form with the details that are asked for before the documents are scanned, and its submission. */
export const useDetailsForm = ({ save, onSaved }: DetailsFormOptions) => {
  const runOnce = useOneAtATime();
  const tellAfterLeaving = useTellAfterLeaving();
  const { form, set, accept, mark, mistakes } = useCheckedForm(EMPTY_DETAILS);
  const [hasMany, setHasMany] = useState(false);
  const [failure, setFailure] = useState<string>();
  const [saving, setSaving] = useState(false);
  /** The country last chosen in each mode. */
  const [chosen, setChosen] = useState<Partial<Record<CountryMode, string>>>({});

  const idLabel = idLabelFor(form.country);

  const setField = (field: KycField, typed: string) => set(field, sanitizeKycField(field, typed));

  const chooseCountry = (mode: CountryMode, country: Country) => {
    const { fields, marks } = choiceOfCountry(mode, country, form.phone_code);
    // One choice may fill several fields, and each is sanitized just as if it had been typed.
    for (const [field, value] of Object.entries(fields)) setField(field as KycField, value);
    setChosen((current) => ({ ...current, ...marks }));
  };

  const submit = () =>
    runOnce(async () => {
      const found = validateKycDetails(form, idLabel);
      // Counted at submit and then kept, so the general message stays while the user mends one
      // field after another.
      setHasMany(fieldsToMend(found).length > 1);
      setFailure(undefined);
      if (!accept(found)) return;
      setSaving(true);
      try {
        await save(form);
        onSaved();
      } catch (thrown) {
        const why = (thrown as Error).message || "We couldn't save your details. Try again.";
        setFailure(why);
        tellAfterLeaving('Verification details', why, WAYS_ON);
      }
      // Reached after success and failure alike, because the catch does not throw again.
      setSaving(false);
    });

  const isMarked = fieldsToMend(mistakes).length > 0;
  // With two mistakes the general text shows until no mark is left; with just one, only the
  // field's own mark tells of it, as failure was cleared.
  const message = hasMany && isMarked ? "A few fields need attention. They're marked above." : failure;

  return { form, mark, message, saving, chosen, idLabel, setField, chooseCountry, submit };
};

export type DetailsForm = ReturnType<typeof useDetailsForm>;
