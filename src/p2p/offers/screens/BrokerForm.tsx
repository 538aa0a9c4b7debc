/*
 * Draws the application form with which a person asks to become a broker. The values, mistakes,
 * chosen papers and sending all live in useBrokerForm; this screen ties them to fields through two
 * small helpers and locks the text fields and papers while a request is under way. Once the hook
 * reports the request as sent, a success sheet appears, and closing it takes the person back to
 * the main tabs after a short wait.
 */
import { useEffect, useRef, useState } from 'react';
import { Text, View, type KeyboardTypeOptions } from 'react-native';
import { digitsOf } from '@/core/data/digitsOf';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CallingCodeSelect } from '@/ui/CallingCodeSelect';
import { Container } from '@/ui/Container';
import { Form } from '@/ui/Form';
import { EmailField, FormField } from '@/ui/FormField';
import { useFocusFor } from '@/ui/FormScrollView';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import type { FieldMark } from '@/ui/mistakes';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SuccessBottomSheet } from '@/ui/SuccessBottomSheet';
import { unreadOptions } from '@/ui/unreadOptions';
import { useCountries } from '../../data/p2pHooks';
import { SheetSelectList } from '../accounts/components/SheetSelectList';
import { SENT, useBrokerForm } from '../hooks/useBrokerForm';
import type { BrokerDetails, BrokerPapers } from '../rules/brokerForm';

/**
 * The time between closing the success sheet and leaving the screen, in milliseconds.
 */
const LEAVES_AFTER_MS = 300;

/**
 * Shared by the first, middle, last and business name.
 */
const AS_ON_STATEMENT =
  'Please use the name exactly as it appears on your bank statement to ensure approval.';
/**
 * Key and value are the same word, so it makes no difference which of them the select list hands
 * back.
 */
const GENDERS = ['Male', 'Female'].map((value) => ({ key: value, value }));

const dailyAmount = (which: string) =>
  `What's your ${which} USD($) Deposit/Withdrawal Amount you can process daily?`;

/**
 * Besides its own props, a paper field takes the mark of a mistake: the error text to show and
 * focusFor, which is handed on to useFocusFor.
 */
interface PaperFieldProps extends FieldMark {
  label: string;
  tooltip: string;
  /**
   * The name of the chosen file; without one the field shows the upload icon and a muted prompt.
   */
  name?: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * A button that looks like a drop area and stands for one document. It holds no state: the name
 * and the error come from the form, and a press only calls back. The spoken label joins the
 * field's label with the file name or the prompt, so that both are heard at once. An error changes
 * the frame and is also told as an alert below it.
 */
const PaperField = ({ label, tooltip, name, error, focusFor, disabled, onPress }: PaperFieldProps) => {
  const styles = useStyles(brokerFormStyles);
  const { colors } = useTheme();
  // The ref sits on the outermost view, so it covers the label and the error text and not just the
  // button.
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={styles.paper}>
      <LabelWithTooltip label={label} tooltip={tooltip} />
      <TouchableOpacity
        role="button"
        aria-label={`${label}, ${name ?? 'Tap to Select Document'}`}
        activeOpacity={0.7}
        disabled={disabled}
        style={[styles.file, error ? styles.failed : null]}
        onPress={onPress}
      >
        <Ionicons
          name={name ? 'document-text-outline' : 'cloud-upload-outline'}
          size={22}
          color={colors.primary}
        />
        <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.fileName, !name && styles.noFile]}>
          {name ?? 'Tap to Select Document'}
        </Text>
      </TouchableOpacity>
      {error ? (
        <Text {...ALERT} style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};

/** The application to publish offers. */
export const BrokerForm = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(brokerFormStyles);
  const countries = useCountries();
  const application = useBrokerForm();
  // Text inputs are wired with field, by way of typed below. The selects, the papers and the
  // calling code have handlers of their own and take only their mistakes, from mark.
  const { form, handleInputChange, mark, field, papers, isSending } = application;
  // The hook's isSent is not reset here, so this flag is what closes the sheet: it shows while the
  // request is sent and not yet answered.
  const [isAnswered, setAnswered] = useState(false);
  // Kept in a ref because the cleanup needs the current timer and a change of it has nothing to
  // redraw.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // If the screen goes away within the wait, the pending popTo must not run, or it would move the
  // person from wherever they are by then. Clearing an undefined timer does nothing.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Closes the sheet first and navigates only when the wait is over.
  const leave = () => {
    setAnswered(true);
    timer.current = setTimeout(() => navigation.popTo('BottomNavigator'), LEAVES_AFTER_MS);
  };

  // The props that the text inputs have in common. They can't be edited while sending, so the form
  // keeps showing what was submitted. Without a keyboard type the prop is undefined and the input
  // keeps its default.
  const typed = (name: keyof BrokerDetails, placeholder: string, keyboardType?: KeyboardTypeOptions) => ({
    ...field(name),
    placeholder,
    keyboardType,
    editable: !isSending,
  });
  // The counterpart of typed for the two documents. The file name is undefined until something was
  // picked, which PaperField takes as empty.
  const paper = (name: keyof BrokerPapers) => ({
    ...mark(name),
    name: papers[name]?.name,
    disabled: isSending,
    // The result of pickDocument is dropped, as onPress expects none; a picked file comes back
    // through papers.
    onPress: () => void application.pickDocument(name),
  });

  // Order matters for the phone number: its onChangeText stands after the spread, since the later
  // prop wins, and so the text passes through digitsOf before it is stored. The calling code has
  // no mistake of its own and is marked along with the number. The list of countries is undefined
  // until it is loaded, and unreadOptions gets the whole query for that state.
  return (
    <Container title="Become a Broker" navigation={navigation}>
      <Form>
        <FormField
          label="First Name"
          tooltip={AS_ON_STATEMENT}
          {...typed('first_name', 'Enter first name')}
        />
        <FormField
          label="Middle Name"
          tooltip={AS_ON_STATEMENT}
          {...typed('middle_name', 'Enter middle name (optional)')}
        />
        <FormField label="Last Name" tooltip={AS_ON_STATEMENT} {...typed('last_name', 'Enter last name')} />
        <FormField
          label="Business Name"
          tooltip={AS_ON_STATEMENT}
          {...typed('business_name', 'Enter business name')}
        />
        <EmailField {...typed('email', 'Enter email', 'email-address')} />
        <View style={styles.phone}>
          <CallingCodeSelect
            label="Code"
            iso2={application.country?.iso2 ?? ''}
            disabled={isSending}
            isWrong={Boolean(mark('phone_number').error)}
            onSelect={application.setCountry}
          />
          <View style={styles.number}>
            <FormField
              label="Phone Number"
              {...typed('phone_number', '701 361 2010', 'phone-pad')}
              onChangeText={(text) => handleInputChange('phone_number', digitsOf(text))}
            />
          </View>
        </View>
        <SheetSelectList
          label="Gender"
          placeholder="Select gender"
          data={GENDERS}
          value={form.gender}
          {...mark('gender')}
          setSelected={(gender) => handleInputChange('gender', gender)}
        />
        <LabelWithTooltip
          label="Country of Residence"
          tooltip={'Must match the country in your "Proof of Address" below to ensure approval.'}
        />
        <SheetSelectList
          placeholder="Select Country"
          data={countries.data?.map(({ code, name }) => ({ key: code, value: name }))}
          value={form.country}
          {...unreadOptions(countries)}
          {...mark('country')}
          setSelected={(country) => handleInputChange('country', country)}
        />
        <FormField
          label="Min Deposit"
          tooltip={dailyAmount('MINIMUM')}
          isAmount
          {...typed('min_deposit', '0.00')}
        />
        <FormField
          label="Max Deposit"
          tooltip={dailyAmount('MAXIMUM')}
          isAmount
          {...typed('max_deposit', '0.00')}
        />
        <PaperField
          label="Proof of Address"
          tooltip="Must be any of the following; Utility Bill, Government ID, Drivers License."
          {...paper('proof_of_address')}
        />
        <PaperField
          label="Recent Bank Statement"
          tooltip="Bank Statement must be within the last 30 days."
          {...paper('bank_statement')}
        />
      </Form>
      <PrimaryButton title="Submit Request" loading={isSending} onPress={application.submit} />
      <SuccessBottomSheet
        showSuccessModal={application.isSent && !isAnswered}
        message={SENT}
        handleModalClose={leave}
      />
    </Container>
  );
};

/**
 * Serves both components above and is read only when they render. Styles for a state hold just
 * what differs and come later in the style arrays: failed replaces the frame colour and background
 * of file, and noFile the text colour of fileName.
 */
const brokerFormStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  phone: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.px.md },
  // With a large font the number takes a line of its own.
  number: { flex: 1, minWidth: 160 },
  paper: { marginBottom: spacing.lg },
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 64,
    paddingHorizontal: spacing.px.lg,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: colors.lightGray,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  fileName: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.medium,
  },
  noFile: { color: colors.textMuted },
  error: {
    marginTop: spacing.xs,
    marginLeft: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));
