/*
 * Renders the two free texts of an offer, its nickname and its terms, and warns of profanity while
 * they are typed. Each change goes two ways: to a checker that keeps its warning in local state,
 * and through change into the draft that the wizard holds. The warning blocks nothing; whether the
 * step is accepted is up to settingsMistake in offerSteps.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { haptics } from '@/platform/haptics';
import { holdsProfanity } from '@/platform/profanity';
import { FormField } from '@/ui/FormField';
import { useFocusFor } from '@/ui/FormScrollView';
import { SecondaryInput } from '@/ui/SecondaryInput';
import { useCreateOfferStyles } from './createOfferStyles';
import type { StepProps } from './stepProps';

/**
 * Must agree with the 25 characters that the hint below the field promises.
 */
const LABEL_LENGTH = 25;

/** Warns of a text while it is typed; the offer can go out all the same. */
const useProfanityWarning = (name: string) => {
  const [warning, setWarning] = useState('');
  const check = (text: string) => {
    // The whole text is tested anew on each change, so the warning goes once the word is deleted,
    // and the haptic repeats with each change while it stays.
    const isProfane = holdsProfanity(text);
    if (isProfane) haptics.medium();
    setWarning(isProfane ? `Profanity detected in ${name}` : '');
  };
  return { warning, check };
};

/** The last step: what others read on the offer. */
export const Settings = ({ draft, change, focusFor }: StepProps) => {
  const styles = useCreateOfferStyles();
  const label = useProfanityWarning('Brokers Nickname');
  const terms = useProfanityWarning('Offer Terms');
  // FormField takes focusFor as it is, but the terms are a SecondaryInput, so their two refs are
  // placed by hand: one on the surrounding View, one on the input.
  const { whole: termsPart, input: termsInput } = useFocusFor(focusFor('offerTerms'));
  return (
    <>
      <Text role="heading" style={[styles.heading, styles.onlyHeading]}>
        Trade Instructions
      </Text>
      <FormField
        label="Broker Nickname"
        placeholder="e.g. FastTrade_Pro"
        maxLength={LABEL_LENGTH}
        value={draft.customOfferLabel}
        focusFor={focusFor('customOfferLabel')}
        error={label.warning}
        onChangeText={(customOfferLabel) => {
          label.check(customOfferLabel);
          change((current) => ({ ...current, customOfferLabel }));
        }}
      />
      <Text style={styles.hint}>
        Make your offer stand out to other users with a catchy label. Your offer label can be up to 25
        characters long and can contain letters, numbers, the apostrophe and the hyphen.
      </Text>
      <View ref={termsPart}>
        <SecondaryInput
          ref={termsInput}
          label="Terms of Trade"
          placeholder="e.g. Bank transfer only"
          numberOfLines={3}
          value={draft.offerTerms}
          error={terms.warning}
          onChangeText={(offerTerms) => {
            terms.check(offerTerms);
            change((current) => ({ ...current, offerTerms }));
          }}
        />
      </View>
      <Text style={styles.hint}>
        Anybody who views your offer will see these terms. Keep them simple and clear to make your offer sound
        attractive.
      </Text>
    </>
  );
};
