/*
 * Collects the personal details for opening a deposit account. The values, the setter, the error
 * marks and the submit action all come from the account object of useDepositAccount, so the form
 * has no state of its own. Each change goes through setField, and submitting the form calls start.
 * Typed fields share one helper, while the birth date has its own component because it is picked.
 */
import { Text, View } from 'react-native';
import { FieldError, LabeledInput } from '@/agent/core/components/LabeledInput';
import { SelectField } from '@/agent/core/components/SelectField';
import { useTexts } from '@/agent/core/components/texts';
import { useBirthDate } from '@/agent/core/components/useBirthDate';
import type { InputKind } from '@/agent/core/rules/textInput';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Form } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import type { useDepositAccount } from '../../hooks/useDepositAccount';
import { PROFILE_LABELS, type ProfileField } from '../../rules/depositAccountRules';

/**
 * Derived from the hook, so a change to what it returns shows up here as a type error.
 */
type Account = ReturnType<typeof useDepositAccount>;

interface BirthDateFieldProps extends FieldMark {
  value: string;
  onChange: (date: string) => void;
}

/**
 * SelectField is told only whether the value is wrong, so the message is drawn separately beneath
 * it.
 */
const BirthDateField = ({ value, onChange, error, focusFor }: BirthDateFieldProps) => {
  const texts = useTexts();
  // The hook separates the stored value from the shown text: value goes in, shown comes out for
  // display, and a picked date is reported through onChange.
  const { shown, open, dialog } = useBirthDate(value, onChange);
  const label = PROFILE_LABELS.birthDate;
  // Only the ref for the whole block is taken, as there is no text input here to focus.
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole}>
      <Text style={texts.label}>{label}</Text>
      <SelectField
        name={label}
        value={shown}
        placeholder="Select date"
        icon="calendar-outline"
        isWrong={Boolean(error)}
        onPress={open}
      />
      <FieldError message={error} />
      {dialog}
    </View>
  );
};

/** The details of a person that the partner needs to open an account. */
export const ProfileForm = ({ account }: { account: Account }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { profile, setField, start, mark } = account;
  // Builds the props that the typed fields have in common. field('city', 'address') gives the
  // label PROFILE_LABELS.city, the value profile.city, a handler that calls setField('city',
  // text), and the marks for 'city'.
  const field = (name: ProfileField, kind: InputKind) => ({
    label: PROFILE_LABELS[name],
    kind,
    value: profile[name],
    onChangeText: (text: string) => setField(name, text),
    ...mark(name),
  });
  // Props written after the spread add to or override those of the helper, so placeholder and
  // autoCapitalize must stay behind it. The form shows no submit button; the screen around it has
  // to offer one.
  return (
    <Form onSubmit={() => void start()}>
      <View style={styles.form}>
        <Text role="heading" style={texts.heading}>
          Set up bank deposits
        </Text>
        <Text style={texts.lead}>
          {
            "Set up a permanent virtual bank account once. After a quick agreement and identity check, you'll get account details you can reuse for every deposit."
          }
        </Text>
        <View style={styles.pair}>
          <LabeledInput {...field('firstName', 'name')} containerStyle={styles.half} />
          <LabeledInput {...field('lastName', 'name')} containerStyle={styles.half} />
        </View>
        <BirthDateField
          value={profile.birthDate}
          onChange={(date) => setField('birthDate', date)}
          {...mark('birthDate')}
        />
        <LabeledInput
          {...field('idDocNumber', 'idNumber')}
          placeholder="Passport or driver's license number"
        />
        <LabeledInput {...field('street', 'address')} />
        <View style={styles.pair}>
          <LabeledInput {...field('city', 'address')} containerStyle={styles.half} />
          <LabeledInput
            {...field('stateProvince', 'address')}
            placeholder="e.g. CA"
            autoCapitalize="characters"
            containerStyle={styles.half}
          />
        </View>
        <LabeledInput {...field('postalCode', 'postal')} />
      </View>
    </Form>
  );
};

/**
 * flex: 1 with minWidth: 0 splits a pair evenly; otherwise a long content could push its neighbour
 * narrower.
 */
const createStyles = themed(() => ({
  form: { gap: hp(1.6) },
  pair: { flexDirection: 'row', gap: wp(3) },
  half: { flex: 1, minWidth: 0 },
}));
