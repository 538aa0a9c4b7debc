/*
 * Lays out the payer's name, birth date, phone and email as one group of rows. The values and
 * their change handlers come from the caller, so nothing typed is stored here. The birth date is
 * picked in a dialog instead of typed, and its choice goes back through the same onChangeText as
 * typed text.
 */
import { FieldRow, Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { PickerRow } from '@/agent/core/components/transfer/PickerRow';
import { useBirthDate } from '@/agent/core/components/useBirthDate';
import type { FieldMark } from '@/ui/mistakes';

interface TextEntry extends FieldMark {
  value: string | undefined;
  onChangeText: (text: string) => void;
}

interface PersonGroupProps {
  firstName: TextEntry;
  lastName: TextEntry;
  /**
   * Narrowed to a string, while the typed fields may still be undefined.
   */
  birthDate: TextEntry & { value: string };
  /** Left out where another number already tells who pays. */
  phone?: TextEntry & { placeholder: string };
  email: TextEntry & { placeholder: string };
}

/** The fields about the person who pays, which every partner asks for. */
export const PersonGroup = ({ firstName, lastName, birthDate, phone, email }: PersonGroupProps) => {
  // The hook gives the text to show, the function that opens the dialog, and the dialog itself,
  // which is rendered after the group so that it does not count as a row.
  const picker = useBirthDate(birthDate.value, birthDate.onChangeText);
  return (
    <>
      <SectionLabel>Your details</SectionLabel>
      <Group>
        <FieldRow icon="person-outline" kind="name" placeholder="First name" {...firstName} />
        <FieldRow icon="person-outline" kind="name" placeholder="Last name" {...lastName} />
        <PickerRow
          icon="calendar-outline"
          label="Date of birth"
          value={picker.shown}
          error={birthDate.error}
          focusFor={birthDate.focusFor}
          onPress={picker.open}
        />
        {phone ? <FieldRow icon="call-outline" kind="phone" {...phone} /> : null}
        <FieldRow icon="mail-outline" kind="email" {...email} />
      </Group>
      {picker.dialog}
    </>
  );
};
