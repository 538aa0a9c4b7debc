import { Text } from 'react-native';
import { useStore, type StoreApi } from 'zustand';
import { Form } from '@/ui/Form';
import { EmailField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import type { MemberDraft } from '../../rules/team/members';
import { RoleChoice } from './RoleChoice';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface AddMemberProps {
  draft: StoreApi<MemberDraft>;
  isAdding: boolean;
  onAdd: () => void;
}

/** Asks somebody into the team. */
export const AddMember = ({ draft, isAdding, onAdd }: AddMemberProps) => {
  const styles = useStoreMembersStyles();
  const { email, role, mistakes } = useStore(draft);
  return (
    <SheetScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.sheet}>
      <Text role="heading" style={styles.sheetTitle}>
        Add New Member
      </Text>
      <Form onSubmit={onAdd}>
        <EmailField
          label="Email Address"
          placeholder="name@example.com"
          autoComplete="off"
          value={email}
          error={mistakes.email}
          onChangeText={(text) => draft.setState({ email: text })}
        />
        <RoleChoice
          role={role}
          error={mistakes.role}
          onChange={(chosen) => draft.setState({ role: chosen })}
        />
        <PrimaryButton title="Add Member" loading={isAdding} buttonStyle={styles.save} onPress={onAdd} />
      </Form>
    </SheetScrollView>
  );
};
