/*
 * Lists a store's team and hosts two bottom sheets, one to change a member's role and one to add a
 * member. useTeam holds the members, the draft, the member being edited and the requests, while
 * this screen opens and closes the sheets through refs. A press first prepares the state in the
 * hook and then opens the sheet; the hook's callbacks close it again. The store comes whole from
 * the route parameters.
 */
import { useRef } from 'react';
import { FlatList, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useIsLate } from '@/ui/StillLooking';
import { AddMember } from '../components/team/AddMember';
import { EditMember } from '../components/team/EditMember';
import { UserCard } from '../components/team/UserCard';
import { useStoreMembersStyles } from '../components/team/useStoreMembersStyles';
import { useTeam } from '../hooks/useTeam';
import { storeLabel } from '../rules/storeChoice';

/**
 * In milliseconds, and given to both sheets so that they open at the same pace.
 */
const SHEETS_OPEN_IN_MS = 250;

/** The people who work in a store. */
export const StoreMembersScreen = () => {
  const navigation = useAppNavigation();
  const { store } = useRouteParams<'StoreMembers'>();
  const styles = useStoreMembersStyles();
  const { colors } = useTheme();
  const editSheet = useRef<FixedSheetHandle>(null);
  const addSheet = useRef<FixedSheetHandle>(null);
  // The hook knows nothing of the sheets, so closing them is handed to it as callbacks. They read
  // the refs when they run, not when they are created, and the ?. makes them harmless if a sheet
  // is not mounted.
  const team = useTeam({
    store,
    onAdded: () => addSheet.current?.close(),
    onUpdated: () => editSheet.current?.close(),
  });

  // While a request runs, its sheet can't be dragged or pressed away, which keeps the form in view
  // until the answer. Once useIsLate reports true the lock is lifted, so a request that hangs does
  // not trap the user. For example, isAdding true with isAddingLate false gives canLeaveAdding
  // false.
  const isAddingLate = useIsLate(team.isAdding);
  const isUpdatingLate = useIsLate(team.isUpdating);
  const canLeaveAdding = !team.isAdding || isAddingLate;
  const canLeaveUpdating = !team.isUpdating || isUpdatingLate;

  // The order matters: loading is tested before the error, and the list is reached when neither
  // holds. An empty team is therefore told apart from one that failed to load.
  const content = () => {
    if (team.isLoading) {
      return (
        <View style={styles.middle}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.note}>Loading members...</Text>
        </View>
      );
    }
    if (team.loadError) {
      return (
        <ErrorState
          message={team.loadError}
          retryTitle="Try Again"
          onRetry={() => void team.reading.refetch()}
        />
      );
    }
    // The place is part of the key, so two rows with the same or a missing id still differ: id 7
    // in third place gives "7-2". The list scrolls by itself, hence disableScroll on the Container
    // around it.
    return (
      <FlatList
        data={team.members}
        keyExtractor={({ id }, place) => `${id}-${place}`}
        contentContainerStyle={styles.list}
        ListEmptyComponent={<EmptyState icon="people-outline" title="No team members yet" subtitle="" />}
        renderItem={({ item }) => (
          <UserCard
            member={item}
            change={team.changeOf(item)}
            onEdit={() => {
              // The member is set before the sheet opens because EditMember is rendered only while
              // team.edited has a value. Closing the sheet runs team.endEdit.
              team.edit(item);
              editSheet.current?.open();
            }}
            onRemove={() => team.handleRemoveUser(item)}
          />
        )}
      />
    );
  };

  return (
    <Container title="Team Members" navigation={navigation} disableScroll>
      <View style={styles.header}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {`${storeLabel(store)} Team`}
        </Text>
        <PrimaryButton
          title="Add Member"
          icon="add"
          buttonStyle={styles.add}
          onPress={() => {
            // Called before the sheet opens, as AddMember is mounted all along and shows whatever
            // draft the hook holds.
            team.beginToAdd();
            addSheet.current?.open();
          }}
        />
        {team.reading.isOutdated ? <RefreshNotice isOnPage readings={[team.reading]} /> : null}
      </View>
      {content()}
      <FixedBottomSheet
        ref={editSheet}
        height={400}
        openDuration={SHEETS_OPEN_IN_MS}
        closeOnDragDown={canLeaveUpdating}
        closeOnPressMask={canLeaveUpdating}
        onClose={team.endEdit}
      >
        {team.edited ? (
          <EditMember
            member={team.edited}
            error={team.roleError}
            isSaving={team.isUpdating}
            onChoose={team.chooseRole}
            onSave={team.handleUpdateUser}
          />
        ) : null}
      </FixedBottomSheet>
      <FixedBottomSheet
        ref={addSheet}
        height={500}
        openDuration={SHEETS_OPEN_IN_MS}
        closeOnDragDown={canLeaveAdding}
        closeOnPressMask={canLeaveAdding}
      >
        <AddMember draft={team.draft} mark={team.mark} isAdding={team.isAdding} onAdd={team.handleAddUser} />
      </FixedBottomSheet>
    </Container>
  );
};
