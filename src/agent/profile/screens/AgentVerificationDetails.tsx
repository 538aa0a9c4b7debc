/*
 * Collects the address, phone and ID number that are needed before the document scan.
 * `useDetailsForm` holds the values, marks and saving state, and the screen gives it
 * `submitDetails` as the way to save. `Fields` draws the inputs from that shared object, and one
 * `CountrySheet` serves both the country and the calling code. After a successful save the screen
 * goes back to the one before it.
 */
import { useState } from 'react';
import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { BoxInput, FieldError, LabeledInput } from '@/agent/core/components/LabeledInput';
import { SelectField } from '@/agent/core/components/SelectField';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { hp, wp } from '@/core/theme/size';
import { offeredCountries } from '@/ui/countries';
import { Form } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import { useAgentVerification } from '../hooks/useAgentVerification';
import { type DetailsForm, useDetailsForm } from '../hooks/useDetailsForm';
import type { CountryMode } from '../rules/detailsForm';
import type { KycField } from '../rules/verification';

/**
 * For codes written in capitals, such as a postal code or ID number. It sets keyboard behaviour
 * only and does not change the text that arrives.
 */
const CAPITALS: TextInputProps = { autoCapitalize: 'characters', autoCorrect: false };

/**
 * One sheet for two choices. In phone mode a country whose first calling code is 1 gets the badge
 * "+1"; one without a calling code gets none, and in country mode there are no badges. The key of
 * a row is its `iso2`, which is also what `details.chosen[mode]` must hold for the row to show as
 * selected.
 */
const CountrySheet = ({
  details,
  mode,
  isOpen,
  onClose,
}: {
  details: DetailsForm;
  mode: CountryMode;
  isOpen: boolean;
  onClose: () => void;
}) => (
  <PickerSheet
    visible={isOpen}
    title={mode === 'phone' ? 'Country code' : 'Country'}
    searchPlaceholder="Search"
    selectedKey={details.chosen[mode]}
    options={offeredCountries.map(({ iso2, label, callingCodes }) => ({
      key: iso2,
      title: label,
      badge: mode === 'phone' && callingCodes[0] ? `+${callingCodes[0]}` : undefined,
      leading: <Flag iso2={iso2} />,
    }))}
    onSelect={(key) => {
      // The sheet hands back a key, while `chooseCountry` takes the whole country. A key that is
      // not on offer is ignored.
      const country = offeredCountries.find(({ iso2 }) => iso2 === key);
      if (country) details.chooseCountry(mode, country);
    }}
    onClose={onClose}
  />
);

const Fields = ({ details }: { details: DetailsForm }) => {
  const texts = useTexts();
  const { form, mark, saving, idLabel } = details;
  // Undefined until the first pick, so the sheet is not mounted before it is needed. Closing
  // changes `isPicking` but leaves the mode, so the title and badges do not change while the sheet
  // goes away.
  const [mode, setMode] = useState<CountryMode>();
  const [isPicking, setPicking] = useState(false);
  const country = mark('country');
  const code = mark('phone_code');
  const phone = mark('phone');
  // A select has no text input to focus, so just the ref for the whole part is taken.
  const { whole: countryPart } = useFocusFor(country.focusFor);
  // Code and number share one row and one error line. The code's mark comes first here, as it does
  // in the `FieldError` below them, so the focus and the message speak of the same field.
  const { whole: phonePart } = useFocusFor(code.focusFor ?? phone.focusFor);
  // The number also has a ref of its own, with the input, because its box sits inside the shared
  // phone row.
  const { whole: numberPart, input: numberInput } = useFocusFor(phone.focusFor);
  const pick = (next: CountryMode) => {
    setMode(next);
    setPicking(true);
  };
  // Props for a plain text field. Value, lock and change handler follow the mark, so they win over
  // anything of the same name in it. Fields are locked while saving, so that what is on screen
  // stays what was submitted.
  const typed = (name: KycField) => ({
    ...mark(name),
    value: form[name],
    editable: !saving,
    onChangeText: (text: string) => details.setField(name, text),
  });
  return (
    <View style={styles.form}>
      <Text style={texts.lead}>
        {"We need these before you scan your ID. They should match the document you'll use."}
      </Text>
      <Text role="heading" style={[texts.section, styles.section]}>
        Address
      </Text>
      <LabeledInput
        label="Street address"
        placeholder="12 Main Street"
        autoComplete="street-address"
        {...typed('address')}
      />
      <LabeledInput label="City" autoComplete="postal-address-locality" {...typed('city')} />
      <View style={styles.pair}>
        <LabeledInput
          label="State / province"
          placeholder="State"
          containerStyle={styles.half}
          {...typed('state')}
        />
        <LabeledInput
          label="Postal code"
          placeholder="10001"
          autoComplete="postal-code"
          containerStyle={styles.half}
          {...CAPITALS}
          {...typed('zip_code')}
        />
      </View>
      <View ref={countryPart}>
        <Text style={texts.label}>Country</Text>
        <SelectField
          name="Country"
          value={form.country}
          placeholder="Select your country"
          isWrong={Boolean(country.error)}
          disabled={saving}
          onPress={() => pick('country')}
        />
        <FieldError message={country.error} />
      </View>

      <Text role="heading" style={[texts.section, styles.section]}>
        Contact and ID
      </Text>
      <View ref={phonePart}>
        <Text style={texts.label}>Phone number</Text>
        <View style={styles.pair}>
          <View style={styles.code}>
            <SelectField
              name="Country code"
              value={form.phone_code}
              placeholder="+1"
              isWrong={Boolean(code.error)}
              disabled={saving}
              onPress={() => pick('phone')}
            />
          </View>
          <View ref={numberPart} style={styles.half}>
            <BoxInput
              ref={numberInput}
              label="Phone number"
              placeholder="8012345678"
              keyboardType="phone-pad"
              autoComplete="tel-national"
              isWrong={Boolean(phone.error)}
              value={form.phone}
              editable={!saving}
              onChangeText={(text) => details.setField('phone', text)}
            />
          </View>
        </View>
        <FieldError message={code.error ?? phone.error} />
      </View>
      <LabeledInput label={idLabel} placeholder="ID number" {...CAPITALS} {...typed('national_id_number')} />
      <Text style={texts.note}>{"Use the number on the ID you'll scan next."}</Text>
      {mode ? (
        <CountrySheet details={details} mode={mode} isOpen={isPicking} onClose={() => setPicking(false)} />
      ) : null}
    </View>
  );
};

/** The name, birth date and address of the person, as the identity document has them. */
export const AgentVerificationDetails = () => {
  const navigation = useAppNavigation();
  const { whenInFront } = useScreen();
  const { submitDetails } = useAgentVerification();
  const details = useDetailsForm({
    save: submitDetails,
    // Going back removes whichever screen is on top. A save can finish after the person has moved
    // on, so the step back goes through `whenInFront` instead of being called directly.
    onSaved: () => whenInFront(() => navigation.goBack()),
  });
  // The footer button and the form's own submit share this function, so both ways run the same
  // checks and the same save.
  const { message, saving, submit } = details;
  return (
    <TransferScreen
      title="Your details"
      onBack={() => navigation.goBack()}
      footer={
        <>
          <ErrorText message={message} />
          <FooterButton title="Continue" loading={saving} onPress={() => void submit()} />
        </>
      }
    >
      <Form onSubmit={() => void submit()}>
        <Fields details={details} />
      </Form>
    </TransferScreen>
  );
};

/**
 * `half` takes an equal share of the free width: two of them split a row evenly, and beside the
 * fixed `code` column one takes all that is left.
 */
const styles = StyleSheet.create({
  form: { gap: hp(1.6) },
  section: { marginTop: hp(0.8) },
  pair: { flexDirection: 'row', gap: wp(3) },
  half: { flex: 1, minWidth: 0 },
  code: { width: wp(28) },
});
