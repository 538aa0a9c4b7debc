/*
 * Draws the people of one store and carries out changes to them. The store id from the route feeds
 * the two queries, which `withRole` joins into one set of readings and one refetch, and
 * `useTeamOps`, which does the writing. A row reports a choice upward, this screen runs it, and
 * `team.working` then tells the rows which member is being changed.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { useFirstRows } from '@/agent/core/hooks/useFirstRows';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { wp } from '@/core/theme/size';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { SectionTitle } from '../components/SectionTitle';
import { StoreScreen } from '../components/StoreScreen';
import { AddMemberCard } from '../components/team/AddMemberCard';
import { MemberRow } from '../components/team/MemberRow';
import { useStore, useStoreMembers, withRole } from '../data/hooks';
import type { AgentStoreMember, NewMember } from '../data/records';
import { useTeamOps } from '../hooks/useTeamOps';
import { byRank, isInTeam, memberName, memberRights } from '../rules/team';

/** The people who work in a store, with their roles. */
export const AgentStoreTeam = () => {
  const navigation = useAppNavigation();
  const screen = useScreen();
  const { storeId } = useRouteParams<'AgentStoreTeam'>();
  const { canWrite, isOwner, roleReading } = useStore(storeId);
  const members = useStoreMembers(storeId);
  const { readings, refetch } = withRole(roleReading, members);
  // Missing data becomes an empty list, so that this hook can run on every render, ahead of the
  // early returns in `rows`.
  const firstMembers = useFirstRows(byRank(members.data ?? []));
  const team = useTeamOps(storeId);
  // Set by AddMemberCard through `onAdded`, and matched against a member with `isInTeam`.
  const [added, setAdded] = useState<string>();
  // One id for the whole list, so at most one row is open for editing; undefined means none.
  const [editedId, setEditedId] = useState<string>();
  const texts = useTexts();
  const card = useCardStyle();

  // Picking the role that the member already has closes the row and sends nothing.
  const choose = (member: AgentStoreMember, role: NewMember['role']) => {
    setEditedId(undefined);
    if (role !== member.role) void team.setRole(member.id, role);
  };

  // Clears `added` only once the removal has succeeded, and only if it was this member; removing
  // somebody else leaves it in place.
  const remove = async (member: AgentStoreMember) => {
    if ((await team.remove(member.id)) && added && isInTeam([member], added)) setAdded(undefined);
  };

  const askToRemove = (member: AgentStoreMember) =>
    screen.showAlert(`Remove ${memberName(member)}?`, 'They lose access to this store right away.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Remove', style: 'destructive', onPress: () => void remove(member) },
    ]);

  const rows = () => {
    // The order matters: no data counts as a failure only once loading is over, and an empty list
    // only once there is data.
    if (members.isLoading) return <Spinner isPart />;
    if (!members.data) {
      return (
        <ErrorState
          isPart
          title="Couldn't load the team"
          message="Pull down to retry."
          onRetry={() => void refetch()}
        />
      );
    }
    if (members.data.length === 0)
      return <EmptyState isPart icon="people-outline" title="No members yet" subtitle="" />;
    // With `team.working` at 'm2', row m2 is changing and every row is busy. Pressing edit on the
    // open row closes it again.
    return firstMembers.map((member, index) => (
      <MemberRow
        key={member.id}
        member={member}
        {...memberRights(member, { userId: team.userId, canWrite, isOwner })}
        isFirst={index === 0}
        isEdited={editedId === member.id}
        isChanging={team.working === member.id}
        isBusy={Boolean(team.working)}
        onEdit={() => setEditedId(editedId === member.id ? undefined : member.id)}
        onChoose={(role) => choose(member, role)}
        onRemove={() => askToRemove(member)}
      />
    ));
  };

  // AddMemberCard gets the whole `team`, its error included. Without write access that card is
  // absent, so the error has its own line under the list.
  return (
    <StoreScreen title="Team" readings={readings} onBack={() => navigation.goBack()} onRefresh={refetch}>
      <Text style={texts.note}>Managers can run the store and the team. Staff can view.</Text>
      {canWrite ? <AddMemberCard team={team} added={added} onAdded={setAdded} /> : null}
      <SectionTitle>Members</SectionTitle>
      <View style={[card, { paddingHorizontal: wp(4) }]}>{rows()}</View>
      {canWrite ? null : <ErrorText message={team.error} />}
    </StoreScreen>
  );
};
