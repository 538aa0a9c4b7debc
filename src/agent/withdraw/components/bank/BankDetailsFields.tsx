import { useState } from 'react';
import { Text, type TextInputProps } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { PickerRow } from '@/agent/core/components/transfer/PickerRow';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { useBirthDate } from '@/agent/core/components/useBirthDate';
import type { LinkedCard } from '@/agent/core/data/records/payments';
import { countryName, dialCode } from '@/agent/core/rules/countries';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import type { Mistakes } from '@/ui/mistakes';
import type { IconName } from '@/ui/QSTextButton';
import type { BankDetails, BankField } from '../../rules/bankDetails';
import {
  allowed,
  humanizeField,
  LINKED_CARD,
  paysToCard,
  type CorridorFields,
  type ExtraField,
  type FieldGroup,
} from '../../rules/corridorFields';
import { CardChoice } from './CardChoice';
import { ExtraRow } from './ExtraRow';
import { OptionRow } from './OptionRow';

interface BankDetailsFieldsProps {
  /** The fields that the corridor asks for. */
  corridor: CorridorFields;
  loading: boolean;
  details: BankDetails;
  errors: Mistakes<string>;
  /** Another object each time that this field has to be seen. */
  focusFor: (field: string) => object | undefined;
  onChange: (field: BankField, text: string) => void;
  onExtra: (key: string, text: string) => void;
  /** Opens a list or the calendar. Like a change, that voids what was asked for with the old details. */
  onOpen: (open: () => void) => void;
  save: boolean;
  onSave: (save: boolean) => void;
  cards: LinkedCard[];
  cardsLoading: boolean;
  cardsFailed: boolean;
  onRetryCards: () => void;
  onAddCard: () => void;
}

const CAPITALS: TextInputProps = { autoCapitalize: 'characters', autoCorrect: false };

interface PayoutField {
  /** The name of the field in the corridor's schema. */
  key: string;
  field: BankField;
  icon: IconName;
  label: string;
  input?: TextInputProps;
}

const PAYOUT_FIELDS: PayoutField[] = [
  {
    key: 'account_holder_name',
    field: 'accountHolderName',
    icon: 'person-outline',
    label: 'Account holder name',
    input: { autoComplete: 'name', autoCapitalize: 'words' },
  },
  { key: 'bank_name', field: 'bankName', icon: 'business-outline', label: 'Bank name' },
  {
    key: 'account_number',
    field: 'accountNumber',
    icon: 'keypad-outline',
    label: 'Account number',
    input: CAPITALS,
  },
  {
    key: 'routing_number',
    field: 'routingNumber',
    icon: 'git-branch-outline',
    label: 'Routing number',
    input: { keyboardType: 'number-pad' },
  },
  { key: 'swift_code', field: 'swiftCode', icon: 'globe-outline', label: 'SWIFT/BIC', input: CAPITALS },
];
/** The field whose list is open: the state, or a field that only this corridor has. */
type PickerTarget = 'state' | ExtraField;

const orOptional = (label: string, isRequired: boolean) => (isRequired ? label : `${label} (optional)`);

/** The form for a new recipient, with only those fields that the corridor asks for. */
export const BankDetailsFields = ({ loading, ...form }: BankDetailsFieldsProps) =>
  loading ? <Spinner isPart /> : <Fields {...form} />;

const Fields = ({
  corridor,
  details,
  errors,
  focusFor,
  onChange,
  onExtra,
  onOpen,
  save,
  onSave,
  cards,
  cardsLoading,
  cardsFailed,
  onRetryCards,
  onAddCard,
}: Omit<BankDetailsFieldsProps, 'loading'>) => {
  const [target, setTarget] = useState<PickerTarget>();
  const [isPicking, setPicking] = useState(false);
  const birthDate = useBirthDate(details.dob, (date) => onChange('dob', date));
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { payoutAllowed, payoutRequired, benRequired, stateOptions } = corridor;

  const extrasOf = (group: FieldGroup) =>
    corridor.extras.filter((extra) => extra.group === group && extra.key !== LINKED_CARD);
  const problemOf = (name: string) => ({ error: errors[name], focusFor: focusFor(name) });
  const typed = (field: BankField) => ({
    ...problemOf(field),
    value: details[field],
    onChangeText: (text: string) => onChange(field, text),
  });
  const isShown = (key: string) => allowed(corridor.benAllowed, key);
  const ofBeneficiary = (label: string, key: string) => orOptional(label, benRequired.has(key));
  const extraRows = (group: FieldGroup) =>
    extrasOf(group).map((extra) => (
      <ExtraRow
        key={extra.key}
        {...problemOf(extra.key)}
        extra={extra}
        label={orOptional(extra.label, extra.required)}
        value={details.extras[extra.key] ?? ''}
        onChange={(text) => onExtra(extra.key, text)}
        onPick={() => pick(extra)}
      />
    ));
  const pick = (target: PickerTarget) =>
    onOpen(() => {
      setTarget(target);
      setPicking(true);
    });
  const picker = target && {
    ...(target === 'state'
      ? {
          title: 'State / province',
          searchPlaceholder: 'Search',
          options: (stateOptions ?? []).map((state) => ({ key: state, title: state })),
          selectedKey: details.stateProvince,
          onSelect: (state: string) => onChange('stateProvince', state),
        }
      : {
          title: target.label,
          options: (target.enum ?? []).map((key) => ({ key, title: humanizeField(key) })),
          selectedKey: details.extras[target.key],
          onSelect: (value: string) => onExtra(target.key, value),
        }),
  };

  return (
    <>
      {paysToCard(corridor) ? (
        <CardChoice
          cards={cards}
          isLoading={cardsLoading}
          hasFailed={cardsFailed}
          onRetry={onRetryCards}
          selected={details.extras[LINKED_CARD]}
          onSelect={(id) => onExtra(LINKED_CARD, id)}
          onAdd={onAddCard}
          {...problemOf(LINKED_CARD)}
        />
      ) : (
        <>
          <SectionLabel>Bank account</SectionLabel>
          <Group>
            {PAYOUT_FIELDS.filter(({ key }) => allowed(payoutAllowed, key)).map(
              ({ key, field, icon, label, input }) => (
                <FieldRow
                  key={key}
                  icon={icon}
                  placeholder={orOptional(label, payoutRequired.has(key))}
                  {...input}
                  {...typed(field)}
                />
              ),
            )}
            {extraRows('payout')}
          </Group>
        </>
      )}

      <SectionLabel>Account holder</SectionLabel>
      <Group>
        <FieldRow
          icon="person-outline"
          placeholder="First name"
          autoComplete="given-name"
          autoCapitalize="words"
          {...typed('firstName')}
        />
        <FieldRow
          icon="person-outline"
          placeholder="Last name"
          autoComplete="family-name"
          autoCapitalize="words"
          {...typed('lastName')}
        />
        {isShown('beneficiary_dob') ? (
          <PickerRow
            icon="calendar-outline"
            label={ofBeneficiary('Date of birth', 'beneficiary_dob')}
            value={birthDate.shown}
            {...problemOf('dob')}
            onPress={() => onOpen(birthDate.open)}
          />
        ) : null}
        {isShown('beneficiary_id_doc_number') ? (
          <FieldRow
            icon="id-card-outline"
            placeholder={ofBeneficiary('ID document number', 'beneficiary_id_doc_number')}
            {...CAPITALS}
            {...typed('idDocNumber')}
          />
        ) : null}
        {isShown('beneficiary_phone_number') ? (
          <FieldRow
            icon="call-outline"
            prefix={`+${dialCode(details.country)}`}
            placeholder={ofBeneficiary('Phone number', 'beneficiary_phone_number')}
            keyboardType="phone-pad"
            autoComplete="tel-national"
            {...typed('phone')}
          />
        ) : null}
        {extraRows('beneficiary')}
      </Group>
      {birthDate.dialog}

      {isShown('beneficiary_address') ? (
        <>
          <SectionLabel>{`Address in ${countryName(details.country)}`}</SectionLabel>
          <Group>
            <FieldRow
              icon="home-outline"
              placeholder={ofBeneficiary('Street address', 'beneficiary_address')}
              autoComplete="street-address"
              {...typed('street')}
            />
            <FieldRow icon="business-outline" placeholder="City" {...typed('city')} />
            {stateOptions ? (
              <PickerRow
                icon="map-outline"
                label="State / province"
                value={details.stateProvince}
                {...problemOf('stateProvince')}
                onPress={() => pick('state')}
              />
            ) : (
              <FieldRow
                icon="map-outline"
                placeholder="State / province (optional)"
                {...typed('stateProvince')}
              />
            )}
            <FieldRow
              icon="mail-outline"
              placeholder="Postal code"
              autoComplete="postal-code"
              {...CAPITALS}
              {...typed('postalCode')}
            />
          </Group>
        </>
      ) : null}

      <Group>
        <OptionRow
          role="checkbox"
          checked={save}
          title="Save these details for next time"
          onPress={() => onSave(!save)}
        />
      </Group>
      <Text style={[texts.note, styles.hint]}>
        Saved details are stored with our payout partner and shown masked. To change them later, remove and
        add again.
      </Text>

      {picker ? <PickerSheet visible={isPicking} {...picker} onClose={() => setPicking(false)} /> : null}
    </>
  );
};

const createStyles = themed(() => ({
  hint: { marginTop: hp(0.4), marginBottom: hp(1.2) },
}));
