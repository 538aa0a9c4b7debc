/*
 * Collects the personal details for the identity check and hands them in. What `useUserKYC`
 * reports decides what is drawn: a waiting page, an error page with a retry, or the form. If the
 * details exist already, an effect moves on without showing the form; otherwise `handleSubmit`
 * validates, `submit` sends, and the OK of the success alert leads on. Both ways end in `goOn`,
 * which replaces this screen or returns to the verification page. The flags for busy, handed in
 * and leaving keep the two ways from running into each other.
 */
import { StackActions } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View, type KeyboardTypeOptions } from 'react-native';
import { isAccepted, useUserKYC } from '@/core/data/userHooks';
import type { VerificationRecord } from '@/core/data/userRecords';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Container } from '@/ui/Container';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { Seen } from '@/ui/Seen';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { CountryField } from '../components/verification/CountryField';
import { VerificationError } from '../components/verification/VerificationError';
import { getNationalIdNameByCountry } from '../rules/countryIDName';
import {
  cleanPhone,
  EMPTY_KYC_FORM,
  phoneToSend,
  validateField,
  validateForm,
  type KycField,
} from '../rules/kycForm';
import { useFailureAlert } from '../useFailureAlert';

/**
 * Replaces the form with the next step, so that going back does not lead to the form again. Who was accepted meanwhile has
 * none left.
 */
const nextStep = (check: VerificationRecord = {}) =>
  isAccepted(check)
    ? StackActions.popTo('AccountVerification')
    : StackActions.replace('KYCScreen', { externalUserId: check.external_user_id });

/** The first step of the identity check: who and where the user is. */
export const KYCForm = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const runOnce = useOneAtATime();
  const { showAlert, whenInFront } = useScreen();
  const tellFailure = useFailureAlert('KYC Verification');
  // `isLoading` and `isUnknown` steer the whole page, while the two queries are also read one by
  // one: the status query tells whether details exist, and the channel query carries the record
  // that the next step needs.
  const { kycStatusQuery, kycChannelQuery, isLoading, isUnknown, retry, submitKycAsync } = useUserKYC();
  // The message at a field stays until the field is right.
  const { form, set, accept, mark } = useCheckedForm(
    EMPTY_KYC_FORM,
    (name, typed, message) =>
      validateField(name, typed[name], getNationalIdNameByCountry(typed.country)) && message,
  );
  // The form stores the country by its label, so the code for the picker is kept beside it and is
  // not part of what is sent.
  const [iso2, setIso2] = useState('US');
  const [isBusy, setBusy] = useState(false);
  const [isHandedIn, setHandedIn] = useState(false);
  const [isLeaving, setLeaving] = useState(false);

  // Worked out anew on each render, so a change of country at once changes the label, the
  // placeholder and the check of the ID number.
  const idName = getNationalIdNameByCountry(form.country);
  const country = mark('country');
  // Where the details were handed in on an earlier visit, this step is left out. A record that this form has
  // just made does not count: its alert leads on.
  const needsNoDetails = Boolean(kycStatusQuery.data?.id) || isAccepted(kycChannelQuery.data ?? {});
  // Stays false through a submission made here. While sending, `isBusy` holds it down even if the
  // status query already shows the new record; afterwards `isHandedIn` does. Without both, the
  // form would vanish and the effect would skip ahead before the alert was answered.
  const wasDoneBefore = needsNoDetails && !isBusy && !isHandedIn;
  // Also waits for a running channel fetch, so that the skip does not carry an outdated record to
  // the next step.
  const isNeedless = wasDoneBefore && !isLoading && !isUnknown && !kycChannelQuery.isFetching;

  // A missing record becomes an empty one through the default of `nextStep`. `whenInFront` decides
  // when the navigation is dispatched, since the answer may arrive while another screen lies on
  // top.
  const goOn = (check?: VerificationRecord) => whenInFront(() => navigation.dispatch(nextStep(check)));

  // An effect event sees the newest channel data without being a dependency. The effect therefore
  // runs when `isNeedless` changes, and later data alone does not navigate a second time.
  const skip = useEffectEvent(() => goOn(kycChannelQuery.data));
  useEffect(() => (isNeedless ? skip() : undefined), [isNeedless]);

  // Changes pass through here so that the phone number is cleaned as it is typed; other fields are
  // stored unchanged.
  const updateFormData = (field: KycField, typed: string) =>
    set(field, field === 'phone' ? cleanPhone(typed) : typed);

  const submit = async () => {
    setBusy(true);
    try {
      // The dialling code is a form field of its own and is joined to the number only in the data
      // sent, so a failed try leaves the visible number as it was.
      await submitKycAsync({ ...form, phone: phoneToSend(form.phone, form.phone_code) });
      // Set before `finally` clears `isBusy`, so there is no moment in which a fresh record looks
      // like one from an earlier visit.
      setHandedIn(true);
      // The next step needs the channel, which is read while the person reads the alert.
      const channel = kycChannelQuery.refetch();
      // OK may be pressed before the channel has arrived. `isLeaving` then shows the waiting page
      // instead of the finished form, and `goOn` follows when the promise resolves.
      const leave = () => {
        setLeaving(true);
        void channel.then(({ data }) => goOn(data));
      };
      showAlert('Success', 'KYC Details Submitted Successfully', [{ text: 'OK', onPress: leave }], {
        cancelable: false,
      });
    } catch (failure) {
      tellFailure('Error', refusalWords(failure) ?? 'Failed to submit KYC. Please try again.');
    } finally {
      setBusy(false);
    }
  };

  // Validation lies inside `runOnce`, and `submit` is awaited, so a second press cannot hand in
  // the details twice.
  const handleSubmit = () =>
    runOnce(async () => {
      if (accept(validateForm(form, idName))) await submit();
    });

  // Who has handed in the details needs the channel; all others can do so now.
  if (isUnknown && wasDoneBefore) {
    // Has to come before the waiting page: `wasDoneBefore` is true here as well, and the test
    // below would show a spinner with no way to retry.
    return (
      <Container title="KYC Verification" navigation={navigation}>
        <VerificationError onRetry={retry} />
      </Container>
    );
  }
  // Covers the first load, the short time before the effect skips this step, and the wait after
  // OK.
  if (isLoading || wasDoneBefore || isLeaving) {
    return (
      <View style={styles.checking}>
        <ActivityIndicator size="large" color={colors.primary} />
        <Text style={styles.text}>Checking KYC status...</Text>
      </View>
    );
  }

  // Builds the props that the text fields share. Callers spread the result first and put their own
  // props after it, so those win over the shared ones.
  const field = (name: KycField, label: string, placeholder: string, keyboardType?: KeyboardTypeOptions) => ({
    label,
    placeholder,
    keyboardType,
    ...mark(name),
    value: form[name],
    editable: !isBusy,
    onChangeText: (text: string) => updateFormData(name, text),
  });

  return (
    <Container title="KYC Verification" navigation={navigation}>
      <Text style={styles.lead}>Please enter your details to complete your verification.</Text>
      <Form onSubmit={() => void handleSubmit()}>
        <FormField {...field('address', 'Address', 'Enter your address')} autoComplete="street-address" />
        <FormField {...field('city', 'City', 'Enter your city')} />
        <FormField {...field('state', 'State', 'Enter your state')} />
        <Seen reason={country.focusFor}>
          <CountryField
            iso2={iso2}
            name={form.country}
            error={country.error}
            disabled={isBusy}
            onSelect={(chosen) => {
              setIso2(chosen.iso2);
              updateFormData('country', chosen.label);
              // One choice fills three values: the picker's code, the label and the dialling
              // prefix. The first calling code counts, so `['44', '1']` gives "+44", and an empty
              // list gives just "+".
              updateFormData('phone_code', `+${chosen.callingCodes[0] ?? ''}`);
            }}
          />
        </Seen>
        <FormField
          {...field('zip_code', 'Zip Code', 'Enter zip code')}
          autoCapitalize="characters"
          autoComplete="postal-code"
        />
        <FormField {...field('national_id_number', idName, `Enter your ${idName}`)} autoCorrect={false} />
        <FormField
          {...field('phone', 'Phone Number', 'Enter phone number', 'phone-pad')}
          autoComplete="tel"
          rightIcon={<Text style={styles.code}>{form.phone_code}</Text>}
        />
      </Form>
      <PrimaryButton
        title="Submit"
        loading={isBusy}
        loadingTitle="Submitting..."
        onPress={() => void handleSubmit()}
      />
    </Container>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  checking: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background,
  },
  text: { marginTop: spacing.md, color: colors.textMuted, fontSize: typography.sizes.md },
  lead: {
    marginBottom: spacing.xxl,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  code: {
    overflow: 'hidden',
    paddingHorizontal: spacing.px.sm,
    paddingVertical: spacing.xs,
    borderRadius: borderRadius.sm,
    backgroundColor: colors.primaryLight,
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
}));
