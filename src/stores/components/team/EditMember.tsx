/*
 * Draws the sheet for changing a member's role. The choice isn't kept here: it goes out through
 * `onChoose` and comes back in `member.role`, while `onSave` only tells the parent to store it.
 */
import { Text, View } from 'react-native';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { StillLooking } from '@/ui/StillLooking';
import type { StoreUser } from '../../data/storeRecords';
import { RoleChoice } from './RoleChoice';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface EditMemberProps {
  /** The member, already with the role that is being chosen. */
  member: StoreUser;
  /**
   * Shown below the roles by `RoleChoice`; missing or empty, nothing is drawn.
   */
  error?: string;
  isSaving: boolean;
  /**
   * The parent must pass `member` back with the new role, or the mark stays on the old one.
   */
  onChoose: (role: string) => void;
  onSave: () => void;
}

/** Gives a member another role. */
export const EditMember = ({ member, error, isSaving, onChoose, onSave }: EditMemberProps) => {
  const styles = useStoreMembersStyles();
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <Text role="heading" style={styles.sheetTitle}>
        Edit Member Role
      </Text>
      <View style={styles.who}>
        {member.user_name ? <Text style={styles.name}>{member.user_name}</Text> : null}
        <Text style={styles.email}>{member.email}</Text>
      </View>
      <RoleChoice role={member.role ?? ''} error={error} disabled={isSaving} onChange={onChoose} />
      <PrimaryButton title="Update Role" loading={isSaving} buttonStyle={styles.save} onPress={onSave} />
      <StillLooking isBusy={isSaving} />
    </SheetScrollView>
  );
};
