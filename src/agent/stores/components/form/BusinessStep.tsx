/*
 * Renders the fields for the business behind a store: its name, industry, address, emails, phone
 * and links. Text goes through typed straight into the form state that is passed in, while
 * industry, country and phone code are chosen in sheets and written with patch. The sheets stand
 * at the end, outside the fields that open them, and the local picking value says which one is
 * visible. A choice of country can also settle the country of the phone number.
 */
import { useState } from 'react';
import { View, type TextInputProps } from 'react-native';
import { Field } from '@/agent/core/components/Field';
import { Flag } from '@/agent/core/components/Flag';
import { BoxInput } from '@/agent/core/components/LabeledInput';
import { SelectField } from '@/agent/core/components/SelectField';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { COUNTRIES, dialCode } from '@/agent/core/rules/countries';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import type { StoreFormState } from '../../hooks/form/useStoreForm';
import { INDUSTRY_OPTIONS, OTHER } from '../../rules/form/options';
import { phoneCountryOf } from '../../rules/form/phone';
import { MAX } from '../../rules/form/storeForm';
import { AddressInput } from '../payLinks/AddressField';
import { countryOptions, dialOptions } from './countryOptions';
import { useFormStyles } from './useFormStyles';

/**
 * Shared by the payment and the support email. Capitals and autocorrection are off because they
 * would alter an address while it is typed. It is spread before typed, so the field's own props
 * win over these.
 */
const EMAIL: TextInputProps = {
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'email',
};

interface BusinessStepProps {
  state: StoreFormState;
  /**
   * Off by default; without it the contact name is neither shown nor changed here.
   */
  showContactName?: boolean;
}

/** Who runs the store, and how to reach them. */
export const BusinessStep = ({ state, showContactName = false }: BusinessStepProps) => {
  const styles = useFormStyles();
  const { colors } = useTheme();
  // One value serves three sheets, so no two can be open together; undefined means that all are
  // closed.
  const [picking, setPicking] = useState<'industry' | 'country' | 'code'>();
  // The keys for mark and typed are not the same everywhere. The phone is kept as phoneCountry and
  // phoneLocal, but both belong to the one problem key "phone", so a single message covers the
  // number. In the same way, the industry sheet and the free text below it share "industryOther".
  // A new input therefore needs the right key for each purpose.
  const { form, problems, mark, typed, patch } = state;
  // Taken from the whole form through phoneCountryOf and not read from form.phoneCountry directly.
  // The flag, the dial code and the selected entry of the sheet all use this one result, so they
  // cannot disagree.
  const phoneCountry = phoneCountryOf(form);
  // Passed to each sheet as onClose; clearing the shared value is enough, since no more than one
  // sheet is visible.
  const close = () => setPicking(undefined);

  // The country of the address also becomes that of the phone, but only while none has been set.
  // With an empty phoneCountry, picking US sets both to US; with phoneCountry DE, picking US
  // changes the address alone. Without the fallback order, a later change of address would
  // overwrite a dial code that the user had chosen.
  const chooseCountry = (country: string) =>
    patch({ country, phoneCountry: form.phoneCountry || country }, 'country');

  // The free text for the industry appears only while form.industry equals OTHER. Picking another
  // industry hides that input, but the patch names only industry, so it does not itself clear the
  // typed text. Contact name and state have no mark, so no problem is shown at them. For the dial
  // code, a phoneCountry of US reads "+1"; when it is empty, the && passes the empty value on, so
  // no lone "+" is built and dialCode is not called.
  return (
    <View style={styles.step}>
      <Field label="Business name" help="The legal name of your business." {...mark('businessName')}>
        <BoxInput
          label="Business name"
          placeholder="e.g. GameCrate Ltd"
          maxLength={MAX.businessName}
          {...typed('businessName')}
        />
      </Field>
      <Field label="Industry" optional {...mark('industryOther')}>
        <SelectField
          name="Industry"
          value={form.industry}
          placeholder="Pick your industry"
          onPress={() => setPicking('industry')}
        />
        {form.industry === OTHER ? (
          <BoxInput label="Your industry" maxLength={MAX.industry} {...typed('industryOther')} />
        ) : null}
      </Field>
      {showContactName ? (
        <Field label="Contact name" optional>
          <BoxInput
            label="Contact name"
            placeholder="Full name"
            maxLength={MAX.contactName}
            {...typed('contactName')}
          />
        </Field>
      ) : null}
      <Field label="Street address" {...mark('addrStreet')}>
        <BoxInput
          label="Street address"
          placeholder="12 Main Street"
          autoComplete="street-address"
          maxLength={MAX.address}
          {...typed('addrStreet')}
        />
      </Field>
      <View style={styles.pair}>
        <Field label="City" {...mark('addrCity')} style={styles.half}>
          <BoxInput label="City" maxLength={MAX.city} {...typed('addrCity')} />
        </Field>
        <Field label="State" optional style={styles.wider}>
          <BoxInput label="State" maxLength={MAX.state} {...typed('addrState')} />
        </Field>
      </View>
      <View style={styles.pair}>
        <Field label="Postal code" {...mark('addrPostal')} style={styles.half}>
          <BoxInput
            label="Postal code"
            placeholder="10001"
            autoCapitalize="characters"
            autoCorrect={false}
            autoComplete="postal-code"
            {...typed('addrPostal')}
          />
        </Field>
        <Field label="Country" {...mark('country')} style={styles.wider}>
          <SelectField
            name="Country"
            value={COUNTRIES[form.country]?.name ?? ''}
            placeholder="Select"
            leading={form.country ? <Flag iso2={form.country} width={24} /> : null}
            isWrong={Boolean(problems.country)}
            onPress={() => setPicking('country')}
          />
        </Field>
      </View>
      <Field
        label="Payment email"
        help="Where we send payment and account notices."
        {...mark('contactEmail')}
      >
        <BoxInput
          label="Payment email"
          placeholder="payments@example.com"
          {...EMAIL}
          {...typed('contactEmail')}
        />
      </Field>
      <Field label="Support email" help="Shown to customers on your checkout page." {...mark('supportEmail')}>
        <BoxInput
          label="Support email"
          placeholder="help@example.com"
          {...EMAIL}
          {...typed('supportEmail')}
        />
      </Field>
      <Field label="Business phone" {...mark('phone')}>
        <View style={styles.pair}>
          <View style={{ minWidth: wp(30) }}>
            <SelectField
              name="Country code"
              value={phoneCountry && `+${dialCode(phoneCountry)}`}
              placeholder="+1"
              leading={phoneCountry ? <Flag iso2={phoneCountry} width={24} /> : null}
              isWrong={Boolean(problems.phone)}
              onPress={() => setPicking('code')}
            />
          </View>
          <View style={styles.half}>
            <BoxInput
              label="Business phone"
              placeholder="8123456789"
              keyboardType="phone-pad"
              autoComplete="tel-national"
              {...typed('phoneLocal')}
            />
          </View>
        </View>
      </Field>
      <Field label="Website" {...mark('websiteUrl')}>
        <AddressInput label="Website" placeholder="example.com" {...typed('websiteUrl')} />
      </Field>
      <Field label="Mobile app link" optional {...mark('mobileAppUrl')}>
        <AddressInput
          label="Mobile app link"
          placeholder="play.google.com/store/apps/…"
          {...typed('mobileAppUrl')}
        />
      </Field>

      <PickerSheet
        visible={picking === 'industry'}
        title="Industry"
        searchPlaceholder="Search industry"
        selectedKey={form.industry}
        options={INDUSTRY_OPTIONS.map(({ value, hint }) => ({
          key: value,
          title: value,
          subtitle: hint,
          leading: <Ionicons name="briefcase-outline" size={hp(2.4)} color={colors.primary} />,
        }))}
        onSelect={(industry) => patch({ industry }, 'industryOther')}
        onClose={close}
      />
      <PickerSheet
        visible={picking === 'country'}
        title="Country"
        searchPlaceholder="Search country"
        selectedKey={form.country}
        options={countryOptions}
        onSelect={chooseCountry}
        onClose={close}
      />
      <PickerSheet
        visible={picking === 'code'}
        title="Country code"
        searchPlaceholder="Search country or code"
        selectedKey={phoneCountry}
        options={dialOptions}
        onSelect={(country) => patch({ phoneCountry: country }, 'phone')}
        onClose={close}
      />
    </View>
  );
};
