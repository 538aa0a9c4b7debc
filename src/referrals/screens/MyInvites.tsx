/*
 * Lists the invites sent by e-mail and holds two bottom sheets, one for the details of an invite
 * and one for writing a new one. Tapping a row stores the invite and opens the first sheet;
 * submitting the form runs the mutation and closes the second on success. The sending state is
 * shared by the add button, the form and the guard around the page, and a send that takes too long
 * loosens part of that hold.
 */
import { useRef, useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { AddButton } from '@/ui/AddButton';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { SheetHeader } from '@/ui/SheetHeader';
import { useIsLate } from '@/ui/StillLooking';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { InviteDetail } from '../components/invites/InviteDetail';
import { InviteForm } from '../components/invites/InviteForm';
import { InviteItem } from '../components/invites/InviteItem';
import { useMyInviteStyles } from '../components/invites/useMyInviteStyles';
import type { EmailInvite, NewInvite } from '../data/referralRecords';
import { useReferrals } from '../hooks/useReferrals';
import { recipientOf, refusalText } from '../rules/invites';

/**
 * Kept outside the component, so both sheets get the same array on every render.
 */
const SHEET_HEIGHTS = ['90%'];

/** The invites that the user has sent by e-mail, and the way to send one more. */
export const MyInvites = () => {
  const styles = useMyInviteStyles();
  const { colors } = useTheme();
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const { userInvitesQuery, createInvite, isInviting: isSending } = useReferrals();
  const { data: invites, isLoading, isRefetching, isRefetchError, refetch } = userInvitesQuery;
  const pull = usePullToRefresh(refetch);
  const detailSheet = useRef<BottomSheetHandle>(null);
  const formSheet = useRef<BottomSheetHandle>(null);
  // Undefined until the first row is tapped. Closing the sheet does not reset it, so the details
  // do not vanish while the sheet goes down.
  const [chosen, setChosen] = useState<EmailInvite>();
  const runOnce = useOneAtATime();
  const isLate = useIsLate(isSending);

  // The sheet is always mounted and its content follows the state, so opening it needs no invite
  // passed along.
  const view = (invite: EmailInvite) => {
    setChosen(invite);
    detailSheet.current?.open();
  };

  // Catches a failed mutation itself, so the caller can drop the promise. On failure it returns
  // early and leaves the form sheet open; only success closes it.
  const send = async (invite: NewInvite) => {
    try {
      await createInvite.mutateAsync(invite);
    } catch (failure) {
      logger.error('Error sending invite:', failure);
      const reason = refusalText(failure);
      // The recipient is named here because this message may be read away from the form; the alert
      // on this page gives the reason alone.
      const told = undone(failure, {
        title: 'Invite Not Sent',
        reason: `${recipientOf(invite)}: ${reason}`,
        place: 'your invites',
        // Goes through the shared navigation ref, which does not depend on this page still being
        // mounted.
        view: () => navigationRef.navigate('MyInvites'),
      });
      // A falsy answer means that the message was not taken over, and the alert shows it instead.
      // The user thus gets one of the two, not both.
      if (!tellAfterLeaving(...told)) showAlert('Error', reason);
      return;
    }
    showAlert('Success', 'Invite sent successfully');
    formSheet.current?.close();
  };

  // Invites that are already there stay listed when a later refresh fails; the notice in the head
  // reports that. The full error state appears only without any data.
  const content = () => {
    if (isLoading) {
      return (
        <ActivityIndicator size="large" aria-label="Loading" color={colors.primary} style={styles.middle} />
      );
    }
    // The add button stands outside the choice between list and error, so an invite can be written
    // even when the earlier ones could not be read.
    return (
      <>
        {invites ? (
          <FlatList
            data={invites}
            keyExtractor={({ id }, place) => String(id ?? `row ${place}`)}
            contentContainerStyle={styles.list}
            refreshControl={
              <RefreshControl
                refreshing={pull.refreshing}
                onRefresh={() => void pull.onRefresh()}
                colors={[colors.primary]}
              />
            }
            ListEmptyComponent={
              <EmptyState title="No invites found" subtitle="Tap the + button to invite someone" />
            }
            renderItem={({ item }) => <InviteItem item={item} onPress={() => view(item)} />}
          />
        ) : (
          <ErrorState onRetry={() => void refetch()} />
        )}
        <AddButton label="New invite" isBusy={isSending} onPress={() => formSheet.current?.open()} />
      </>
    );
  };

  // The guard counts the page as moving only until the send is late, but as busy for as long as
  // the send lasts.
  return (
    <FlowGuard step="invites" isBusy={isSending} isMoving={createInvite.isPending && !isLate}>
      <Container title="My Invites" disableScroll>
        <View style={styles.head}>
          <Text style={styles.intro}>
            Invite others to join so you can send them payments or receive payments with your QuimbelSarnix
            account.
          </Text>
          <RefreshNotice isOnPage readings={[{ isOutdated: isRefetchError, isRefetching, refetch }]} />
        </View>
        {content()}
        <AppBottomSheet
          ref={detailSheet}
          snapPoints={SHEET_HEIGHTS}
          headerComponent={
            <SheetHeader
              title={`Invite for ${recipientOf(chosen)}`}
              onClose={() => detailSheet.current?.close()}
            />
          }
        >
          {chosen ? <InviteDetail invite={chosen} /> : null}
        </AppBottomSheet>
        <AppBottomSheet ref={formSheet} snapPoints={SHEET_HEIGHTS}>
          <InviteForm
            isSubmitting={isSending}
            onSubmit={(invite) => void runOnce(() => send(invite))}
            onClose={() => {
              // Closing is ignored while an invite is on its way, until the send counts as late.
              // Then the user may leave the form, though the request goes on.
              if (!isSending || isLate) formSheet.current?.close();
            }}
          />
        </AppBottomSheet>
      </Container>
    </FlowGuard>
  );
};
