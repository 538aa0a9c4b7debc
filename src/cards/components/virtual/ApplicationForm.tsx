/*
 * Lays out the whole application for a virtual card and hands the finished form to the parent. The
 * values, errors, states and passport live in the state object from the form's hook; this
 * component keeps none itself. Three helpers turn a field's name into props for typed, money and
 * picked fields, so marks and locking work alike. On submit the form is validated first, and
 * onSubmit is called only when it is accepted and a passport is there.
 */
import dayjs from 'dayjs';
import { Text, View, type KeyboardTypeOptions } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import type { PickedFile } from '@/platform/filePicker';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { DateField } from '@/ui/DateField';
import { Form } from '@/ui/Form';
import { EmailField, FormField } from '@/ui/FormField';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { StillLooking } from '@/ui/StillLooking';
import { occupationOptions } from '../../data/occupationOptions';
import type { VirtualCardFormState } from '../../hooks/useVirtualCardForm';
import { validateForm, type VirtualCardField, type VirtualCardFormData } from '../../rules/virtualCardForm';
import { ListField } from './ListField';
import { Note } from './Note';
import { PassportField } from './PassportField';
import { PhoneField } from './PhoneField';
import { Pricing } from './Pricing';
import { StateField } from './StateField';
import { SupportedCountrySelect } from './SupportedCountrySelect';
import { TermsAndConditions } from './TermsAndConditions';
import { useVirtualCardStyles } from './useVirtualCardStyles';
import { VirtualCardDisplay } from './VirtualCardDisplay';

/**
 * Where the date picker opens when no birth date is set, so that people need not scroll back from
 * today. Months count from 0, so this is 1 January 2000 in local time.
 */
const FIRST_SHOWN_DAY = new Date(2000, 0, 1);
const EARLIEST_BIRTH = new Date(1900, 0, 1);
/**
 * Serves as both the visible text and the label for screen readers, so both say the same thing to
 * consent to.
 */
const AGREEMENT = 'I authorize my wallet to be debited for this card application and accept the terms';

/**
 * Calls the styles hook inside the markup, which is allowed because it runs on every render
 * without a condition.
 */
const Section = ({ title }: { title: string }) => (
  <Text role="heading" aria-level={2} style={useVirtualCardStyles().section}>
    {title}
  </Text>
);

interface ApplicationFormProps {
  state: VirtualCardFormState;
  /**
   * Set by the parent while the application is on its way; it locks the inputs and the consent and
   * puts the button into its loading state.
   */
  isSubmitting: boolean;
  /**
   * The passport is a separate argument and never null, so the parent need not look for it in the
   * form.
   */
  onSubmit: (form: VirtualCardFormData, passport: PickedFile) => void;
}

/** The application for a virtual card, from the price to the consent. */
export const ApplicationForm = ({ state, isSubmitting, onSubmit }: ApplicationFormProps) => {
  const styles = useVirtualCardStyles();
  const { colors } = useTheme();
  const { form, passportImage, updateFormData, mark, field } = state;

  // Runs only from the submit button, which stays disabled until the terms are accepted; the terms
  // are not tested again here.
  const handleSubmit = () => {
    // Read once, so the passport that is validated is the same one that is sent.
    const passport = state.passportToSend();
    // The validation is told only whether there is a passport. If the form is not accepted, the
    // alert's OK button runs leadToField, so the person reads the message before being taken to
    // the field.
    const isComplete = state.accept(validateForm(form, passport !== null), (leadToField) =>
      // The second half of a double tap falls beside the alert, and must not close it unread.
      showAlert(
        'Incomplete Form',
        'Please fill in all required fields correctly',
        [{ text: 'OK', onPress: leadToField }],
        { cancelable: false },
      ),
    );
    // The test of passport also narrows its type from null, which onSubmit requires.
    if (isComplete && passport) onSubmit(form, passport);
  };

  // Props for a field typed by keyboard. The values from field come first, so the ones listed here
  // win, and props written after the spread in the markup win over both: that is how the middle
  // name becomes optional although required is true here.
  const typed = (
    name: VirtualCardField,
    label: string,
    placeholder: string,
    keyboardType?: KeyboardTypeOptions,
  ) => ({
    ...field(name),
    label,
    required: true,
    placeholder,
    keyboardType,
    editable: !isSubmitting,
  });

  // Only the two money fields may be named, as they are the ones whose text goes through
  // handleCurrencyInput.
  const sum = (name: 'annualSalary' | 'expectedMonthlyVolume', label: string, placeholder: string) => ({
    ...typed(name, label, placeholder, 'numeric'),
    // Stands after the spread so that it replaces any handler that came with it; in the other
    // order the raw text could be stored.
    onChangeText: (text: string) => state.handleCurrencyInput(name, text),
  });

  // Props for a field whose value is picked rather than typed. It is locked with disabled instead
  // of editable and brings no handler, so each use must supply its own onPick or onSelect.
  const chosen = (name: VirtualCardField, label: string) => ({
    ...mark(name),
    label,
    value: form[name],
    disabled: isSubmitting,
  });

  // The birth date is stored as text such as 1990-05-17. Day.js reads and writes a date without a
  // time in local time, so the day survives the round trip, whereas new Date would read it as UTC
  // and could show the day before. The latest date is taken anew on each render, which rules out
  // birthdays in the future. The state field gets a retry only once a country is chosen, since
  // before that there are no states to read.
  return (
    <FormScrollView bottomOffset={100} contentContainerStyle={pageBody}>
      <Form>
        <VirtualCardDisplay />
        <Note
          kind="good"
          mark="✓"
          text="Your virtual card will be available immediately after identity verification (KYC) is completed."
        />
        <Pricing />

        <Section title="Personal Information" />
        <Note kind="warning" mark="⚠️" text="Your name must match your passport exactly" />
        <FormField {...typed('firstName', 'First Name', 'John')} autoComplete="given-name" />
        <FormField {...typed('lastName', 'Last Name', 'Doe')} autoComplete="family-name" />
        <FormField {...typed('middleName', 'Middle Name', 'Optional')} required={false} />
        <FormField {...typed('nameOnCard', 'Name on Card', 'As it appears on card')} />
        <EmailField {...typed('email', 'Email', 'you@example.com', 'email-address')} />
        <PhoneField {...mark('phoneNumber')} form={form} disabled={isSubmitting} onChange={updateFormData} />
        <DateField
          {...chosen('dateOfBirth', 'Date of Birth')}
          required
          placeholder="Select date"
          start={form.dateOfBirth ? dayjs(form.dateOfBirth).toDate() : FIRST_SHOWN_DAY}
          earliest={EARLIEST_BIRTH}
          latest={new Date()}
          onPick={(date) => updateFormData('dateOfBirth', dayjs(date).format('YYYY-MM-DD'))}
        />

        <Section title="Employment & Financial" />
        <ListField
          {...chosen('occupation', 'Occupation')}
          placeholder="Select occupation"
          title="Select Occupation"
          options={() => occupationOptions}
          onSelect={({ label, value }) => {
            // The label is what the field shows and the value is the option's code beside it. Both
            // are set together, or the form would show one occupation and hold the value of
            // another.
            updateFormData('occupation', label);
            updateFormData('occupationValue', value);
          }}
        />
        <FormField {...sum('annualSalary', 'Annual Salary', '$100,000')} />
        <FormField {...typed('accountPurpose', 'Account Purpose', 'e.g., Personal, Business')} />
        <FormField {...sum('expectedMonthlyVolume', 'Expected Monthly Volume', '$1,000')} />

        <Section title="Address & Location" />
        <SupportedCountrySelect
          {...chosen('country', 'Country')}
          iso2={form.countryCode || 'US'}
          onSelect={state.handleCountrySelect}
        />
        <FormField {...typed('address', 'Street Address', '123 Main Street')} autoComplete="street-address" />
        <FormField {...typed('city', 'City', 'New York')} />
        <StateField
          {...mark('state')}
          value={form.state}
          states={state.states}
          isLoading={state.isLoadingStates}
          isInUnitedStates={form.countryCode === 'US'}
          disabled={isSubmitting}
          onSelect={(name) => updateFormData('state', name)}
          onRetry={form.country ? state.readStatesAgain : undefined}
        />
        <FormField
          {...typed('postalCode', 'Postal Code', '10001')}
          autoCapitalize="characters"
          autoComplete="postal-code"
        />

        <Section title="Document Verification" />
        <PassportField
          {...mark('passportImage')}
          image={passportImage}
          disabled={isSubmitting}
          onPick={state.choosePassport}
        />

        <Section title="Legal Agreement" />
        <TermsAndConditions />
        <Pressable
          role="checkbox"
          aria-checked={state.termsAccepted}
          aria-label={AGREEMENT}
          disabled={isSubmitting}
          style={styles.agreement}
          onPress={state.toggleTerms}
        >
          <View style={[styles.tickBox, state.termsAccepted && styles.tickedBox]}>
            {state.termsAccepted ? <Ionicons name="checkmark" size={16} color={colors.white} /> : null}
          </View>
          <Text style={styles.agreementText}>{AGREEMENT}</Text>
        </Pressable>
        <PrimaryButton
          title="Submit Application →"
          loading={isSubmitting}
          disabled={!state.termsAccepted}
          onPress={handleSubmit}
        />
        <StillLooking isBusy={isSubmitting} />
      </Form>
    </FormScrollView>
  );
};
