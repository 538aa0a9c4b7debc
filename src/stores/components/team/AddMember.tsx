/*
 * Draws the sheet for inviting a member, with an email field, a choice of role and a button. What
 * is typed or chosen goes straight into the `draft` store, and the subscription to it draws the
 * form again. `onAdd` gets no values, so the parent has to read them from the same store.
 */
import { Text } from 'react-native';
import { useStore, type StoreApi } from 'zustand';
import { Form } from '@/ui/Form';
import { EmailField } from '@/ui/FormField';
import type { FieldMark } from '@/ui/mistakes';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { Seen } from '@/ui/Seen';
import { SheetScrollView } from '@/ui/Sheet';
import { StillLooking } from '@/ui/StillLooking';
import type { MemberDraft } from '../../rules/team/members';
import { RoleChoice } from './RoleChoice';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface AddMemberProps {
  draft: StoreApi<MemberDraft>;
  mark: (field: keyof MemberDraft) => FieldMark;
  /**
   * While true, the field and the roles are locked and the form has no submit handler, so
   * submitting it can't start a second invitation.
   */
  isAdding: boolean;
  onAdd: () => void;
}

/** The form that invites somebody into the team. */
export const AddMember = ({ draft, mark, isAdding, onAdd }: AddMemberProps) => {
  const styles = useStoreMembersStyles();
  // Subscribes to the whole draft. `setState` merges, so writing `email` leaves `role` as it was,
  // and the reverse.
  const { email, role } = useStore(draft);
  const roleMark = mark('role');
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <Text role="heading" style={styles.sheetTitle}>
        Add New Member
      </Text>
      <Form onSubmit={isAdding ? undefined : onAdd}>
        <EmailField
          label="Email Address"
          placeholder="name@example.com"
          autoComplete="off"
          editable={!isAdding}
          value={email}
          {...mark('email')}
          onChangeText={(text) => draft.setState({ email: text })}
        />
        <Seen reason={roleMark.focusFor}>
          <RoleChoice
            role={role}
            error={roleMark.error}
            disabled={isAdding}
            onChange={(chosen) => draft.setState({ role: chosen })}
          />
        </Seen>
        <PrimaryButton title="Add Member" loading={isAdding} buttonStyle={styles.save} onPress={onAdd} />
        <StillLooking isBusy={isAdding} />
      </Form>
    </SheetScrollView>
  );
};
