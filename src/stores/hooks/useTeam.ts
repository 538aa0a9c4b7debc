import { useState } from 'react';
import { createStore } from 'zustand';
import { text, type Id } from '@/core/data/read';
import { failureBody } from '@/core/errors/errorPipeline';
import { messageOf } from '@/core/errors/failureFacts';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useOneForEach } from '@/core/flow/oneForEach';
import { hasNotLeft, isPendingFailure } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert as ask } from '@/platform/alerts';
import { haptics } from '@/platform/haptics';
import { useMistakes } from '@/ui/useMistakes';
import { useStoreUsers } from '../data/storeHooks';
import { useCreateStoreUser, useDeleteStoreUser, useUpdateUserRole } from '../data/storeMutationHooks';
import type { Store, StoreUser } from '../data/storeRecords';
import {
  EMPTY_MEMBER,
  memberMistakes,
  nameOf,
  sortMembers,
  type MemberChange,
  type MemberDraft,
} from '../rules/team/members';

interface TeamOptions {
  store: Store;
  /** Closes the sheet in which the change was made. */
  onAdded: () => void;
  onUpdated: () => void;
}

/** Who got no answer is told that alone: the change may still have been made. */
const reasonOf = (failure: unknown, refusal: string) =>
  ((isPendingFailure(failure) || hasNotLeft(failure)) && messageOf(failure)) || refusal;

const about = (member: StoreUser, message: string) => `${nameOf(member)}: ${message}`;

/** The members of a store's team, and the ways to add, change and remove them. */
export const useTeam = ({ store, onAdded, onUpdated }: TeamOptions) => {
  const storeId = store.id;
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const { data, error, isLoading, isRefetching, refetch } = useStoreUsers(storeId);
  const createUser = useCreateStoreUser();
  const updateRole = useUpdateUserRole();
  const deleteUser = useDeleteStoreUser();
  const runOnce = useOneAtATime();
  const roleChanges = useOneForEach<Id>();
  const removals = useOneForEach<Id>();
  // Kept outside of React, so that the draft outlives its sheet, and each letter reaches the field there at
  // once.
  const [draft] = useState(() => createStore<MemberDraft>(() => EMPTY_MEMBER));
  const { mark, accept, leadTo } = useMistakes<keyof MemberDraft>();
  const latestOnly = useLatestOnly();
  const [edited, setEdited] = useState<StoreUser>();
  const roleChange = useMistakes<'role'>();

  /** Who has left believes the member to have, or no longer to have, what they can do in the store. */
  const tellUndone = (failure: unknown, title: string, name: string, reason: string) =>
    tellAfterLeaving(
      ...undone(failure, {
        title,
        reason: `${name}: ${reason}`,
        place: `${name} in the team of your store`,
        view: () => openAbove('StoreMembers', { store }),
      }),
    );

  const edit = (member: StoreUser) => {
    latestOnly.drop();
    setEdited(member);
    roleChange.accept({});
    accept({});
  };

  const changeRole = async (member: StoreUser) => {
    const { id, role } = member;
    if (!roleChange.accept({ role: role ? undefined : 'Please select a role' }) || !role) return;
    const isStillOpen = latestOnly.start();
    // Without the sheet nothing else tells who is meant.
    const named = (message: string) => (isStillOpen() ? message : about(member, message));
    try {
      await updateRole.mutateAsync({ params: { storeId, id, role }, storeId });
    } catch (failure) {
      const reason = reasonOf(failure, 'Failed to update member role.');
      const isTold = tellUndone(failure, 'Member Role Not Changed', nameOf(member), reason);
      if (!isTold) showAlert('Oops!', named(reason));
      return;
    }
    haptics.success();
    showAlert('Success', named('Team member role updated successfully'));
    if (isStillOpen()) onUpdated();
  };

  const handleAddUser = async () => {
    const { email, role } = draft.getState();
    if (!accept(memberMistakes({ email, role })) || !role) return;
    try {
      await createUser.mutateAsync({ params: { store_id: storeId, invite_email: email, role }, storeId });
    } catch (failure) {
      const reason = (failure as Error).message || 'Failed to add team member.';
      if (!tellUndone(failure, 'Member Not Added', email, reason)) showAlert('Error', reason);
      return;
    }
    onAdded();
    draft.setState(EMPTY_MEMBER);
    haptics.success();
    showAlert('Successful', 'New member added successfully.');
  };

  const remove = async (member: StoreUser) => {
    try {
      await deleteUser.mutateAsync({ storeId, userId: member.id });
      haptics.success();
    } catch (failure) {
      const reason = reasonOf(failure, 'Failed to remove member.');
      if (tellUndone(failure, 'Member Not Removed', nameOf(member), reason)) return;
      // An answer that never came is told so late that others may have been removed meanwhile.
      showAlert('Error', isPendingFailure(failure) ? about(member, reason) : reason);
    }
  };

  const handleRemoveUser = (member: StoreUser) =>
    ask('Remove Team Member', `Are you sure you want to remove ${nameOf(member)}?`, [
      { text: 'Cancel', style: 'cancel' },
      {
        text: 'Remove',
        style: 'destructive',
        onPress: () => void removals.runOnce(member.id, () => remove(member)),
      },
    ]);

  return {
    members: sortMembers(data ?? []),
    isLoading,
    /** Why there are no members to show. */
    loadError:
      !data && error
        ? text(failureBody(error)?.error) || error.message || 'Failed to load team members'
        : undefined,
    reading: { isOutdated: Boolean(data && error), isRefetching, refetch },
    draft,
    mark,
    isAdding: createUser.isPending,
    /** To be called before the sheet opens again: an old mistake must not take the focus. */
    beginToAdd: () => leadTo(undefined),
    handleAddUser: () => void runOnce(handleAddUser),
    edited,
    roleError: roleChange.mistakes.role,
    isUpdating: roleChanges.isBusy(edited?.id),
    edit,
    /** To be called when the sheet has closed. */
    endEdit: latestOnly.drop,
    chooseRole: (role: string) => setEdited((member) => member && { ...member, role }),
    handleUpdateUser: () => {
      if (edited) void roleChanges.runOnce(edited.id, () => changeRole(edited));
    },
    handleRemoveUser,
    /** What is being done to a member; until then nothing else can be, but to others. */
    changeOf: ({ id }: StoreUser): MemberChange | undefined => {
      if (removals.isBusy(id)) return 'Remove';
      return roleChanges.isBusy(id) ? 'Edit' : undefined;
    },
  };
};
