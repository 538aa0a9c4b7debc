/*
 * Builds the form for a new payout recipient from the rules of a corridor. Each section joins the
 * standard fields that the corridor allows with its own extra fields, and a field is either typed
 * in place or picked from a list. All values live in `form`: standard ones directly in `details`,
 * the others in `details.extras` by key. The state here only says which list is open, and one
 * sheet serves all lists.
 */
import { useState } from 'react';
import { Text, type TextInputProps } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { PickerRow } from '@/agent/core/components/transfer/PickerRow';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { useBirthDate } from '@/agent/core/components/useBirthDate';
import { countryName, dialCode } from '@/agent/core/rules/countries';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import type { useWithdrawBank } from '../../hooks/useWithdrawBank';
import type { BankField } from '../../rules/bankDetails';
import {
  humanizeField,
  isAllowed,
  isRequired,
  LINKED_CARD,
  paysToCard,
  type ExtraField,
} from '../../rules/corridorFields';
import { fieldsOf, type PayoutField } from '../../rules/payoutFields';
import { CardChoice } from './CardChoice';
import { ExtraRow } from './ExtraRow';
import { OptionRow } from './OptionRow';

interface BankDetailsFieldsProps {
  /**
   * The form part of the bank withdrawal hook, which owns the values, the mistakes and the linked
   * cards.
   */
  form: ReturnType<typeof useWithdrawBank>['form'];
}

/**
 * For fields marked `isUpper`; auto-correction is off because it could alter what was typed. A
 * field's own `input` is spread later and can override both.
 */
const CAPITALS: TextInputProps = { autoCapitalize: 'characters', autoCorrect: false };

/** The field whose list is open: the state, or a field that only this corridor has. */
type PickerTarget = 'state' | ExtraField;

const orOptional = (label: string, isOptional: boolean) => (isOptional ? `${label} (optional)` : label);

/** The form for a new recipient, with only those fields that the corridor asks for. */
export const BankDetailsFields = ({ form }: BankDetailsFieldsProps) =>
  form.isLoading ? <Spinner isPart /> : <Fields form={form} />;

/**
 * Split from `BankDetailsFields` so that its hooks start only when loading is over, and `corridor`
 * can be read without a check.
 */
const Fields = ({ form }: BankDetailsFieldsProps) => {
  const { corridor, details, mark, edit, setDetail, setExtra, save } = form;
  const { stateOptions } = corridor;
  const [target, setTarget] = useState<PickerTarget>();
  // Separate from `target`, so that closing hides the sheet but leaves its title and options in
  // place. Clearing the target would unmount the sheet at once.
  const [isPicking, setPicking] = useState(false);
  // Gives the text for the row, a function that opens the dialog, and the dialog itself, which is
  // drawn further down.
  const birthDate = useBirthDate(details.dob, (date) => setDetail('dob', date));
  const styles = useStyles(createStyles);
  const texts = useTexts();

  // Both changes go through `edit`, as does opening the birth date. The target and the visibility
  // are set together, so the sheet opens with the right list.
  const pick = (target: PickerTarget) =>
    edit(() => {
      setTarget(target);
      setPicking(true);
    });
  // Turns the target into the props of the sheet; undefined until a list is first opened. A state
  // is its own key and title. For an extra field the raw enum key is stored, and `humanizeField`
  // only makes the title that is shown.
  const picker = target && {
    ...(target === 'state'
      ? {
          title: 'State / province',
          searchPlaceholder: 'Search',
          options: (stateOptions ?? []).map((state) => ({ key: state, title: state })),
          selectedKey: details.stateProvince,
          onSelect: (state: string) => setDetail('stateProvince', state),
        }
      : {
          title: target.label,
          options: (target.enum ?? []).map((key) => ({ key, title: humanizeField(key) })),
          selectedKey: details.extras[target.key],
          onSelect: (value: string) => setExtra(target.key, value),
        }),
  };

  /** The fields whose value is picked, not typed. */
  const picked: Partial<Record<BankField, { value: string; onPress: () => void }>> = {
    dob: { value: birthDate.shown, onPress: () => edit(birthDate.open) },
    ...(stateOptions && {
      stateProvince: { value: details.stateProvince, onPress: () => pick('state') },
    }),
  };
  // A name found in `picked` becomes a row that opens something, the others become text fields. So
  // the state is picked if the corridor lists states, and typed if it doesn't.
  const standardRow = (field: PayoutField) => {
    const { name, icon, isUpper, input, isOptional } = field;
    // A field's own `isOptional` wins over the corridor, even when it answers false, since `??`
    // passes on only for undefined.
    const label = orOptional(field.label, isOptional?.(corridor) ?? !isRequired(corridor, field));
    const choice = picked[name];
    return choice ? (
      <PickerRow key={name} icon={icon} label={label} {...mark(name)} {...choice} />
    ) : (
      <FieldRow
        key={name}
        icon={icon}
        prefix={name === 'phone' ? `+${dialCode(details.country)}` : undefined}
        placeholder={label}
        {...(isUpper && CAPITALS)}
        {...input}
        {...mark(name)}
        value={details[name]}
        onChangeText={(text) => setDetail(name, text)}
      />
    );
  };
  // Gives the rows of one section, standard fields first and the corridor's extras after them. The
  // linked card is left out here because `CardChoice` asks for it. An extra without a value shows
  // as an empty string, which keeps its input controlled.
  const rowsOf = (section: PayoutField['section']) => [
    ...fieldsOf(section)
      // A recipient is saved under the name, so that it is asked for everywhere.
      .filter((field) => field.key === 'beneficiary_name' || isAllowed(corridor, field))
      .map(standardRow),
    ...corridor.extras
      .filter(({ group, key }) => group === section && key !== LINKED_CARD)
      .map((extra) => (
        <ExtraRow
          key={extra.key}
          {...mark(extra.key)}
          extra={extra}
          label={orOptional(extra.label, !extra.required)}
          value={details.extras[extra.key] ?? ''}
          onChange={(text) => setExtra(extra.key, text)}
          onPick={() => pick(extra)}
        />
      )),
  ];
  // Built before drawing, so that the heading can be dropped together with an empty section.
  const address = rowsOf('address');

  // For a payout to a card, the card choice replaces the whole bank account section. The chosen
  // card is stored like any other extra, under `LINKED_CARD`.
  return (
    <>
      {paysToCard(corridor) ? (
        <CardChoice
          cards={form.cards}
          isLoading={form.cardsLoading}
          hasFailed={form.cardsFailed}
          onRetry={() => void form.refetchCards()}
          selected={details.extras[LINKED_CARD]}
          onSelect={(id) => setExtra(LINKED_CARD, id)}
          onAdd={() => void form.addCard()}
          {...mark(LINKED_CARD)}
        />
      ) : (
        <>
          <SectionLabel>Bank account</SectionLabel>
          <Group>{rowsOf('payout')}</Group>
        </>
      )}

      <SectionLabel>Account holder</SectionLabel>
      <Group>{rowsOf('beneficiary')}</Group>
      {birthDate.dialog}

      {address.length > 0 ? (
        <>
          <SectionLabel>{`Address in ${countryName(details.country)}`}</SectionLabel>
          <Group>{address}</Group>
        </>
      ) : null}

      <Group>
        <OptionRow
          role="checkbox"
          checked={save}
          title="Save these details for next time"
          onPress={() => form.setSave(!save)}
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
