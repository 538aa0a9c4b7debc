/*
 * Lists the payment requests of the signed-in person's agents, with a line above that counts those
 * still waiting. The user id selects the query, whose rows are sorted and drawn as cards; pressing
 * one opens its detail by id. When there are no rows, a spinner, an error or an empty note takes
 * their place. A failed refresh is kept apart from a failed first load, so rows that were already
 * read stay on the screen.
 */
import { useQuery } from '@tanstack/react-query';
import { FlatList, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Spinner } from '@/agent/core/components/Spinner';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { shortTime } from '@/agent/core/rules/formats';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { ApprovalRequest } from '../data/approvals';
import { approvalQueries } from '../data/approvalsQueries';
import { approvalAmount, approvalStatus, countWaiting, sortApprovals } from '../rules/approvals';

/**
 * Gives "1 request is waiting for you." for 1 and "3 requests are waiting for you." for 3. Zero
 * has its own sentence, which also serves a list that holds only closed requests.
 */
const leadLine = (waiting: number) => {
  if (waiting === 0) return 'Nothing waiting for you.';
  return `${waiting} ${waiting === 1 ? 'request is' : 'requests are'} waiting for you.`;
};

/**
 * A pending card has a highlighted border and tells when it expires; a closed one tells when it
 * was requested, since its expiry no longer matters.
 */
const ApprovalRow = ({ request, onPress }: { request: ApprovalRequest; onPress: () => void }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const isPending = request.status === 'pending';
  // An empty e-mail address falls through to the plain recipient. With neither, the "To" line is
  // left out.
  const recipient = request.recipientEmail || request.recipient;
  return (
    <TouchableOpacity role="button" style={[styles.card, isPending && styles.pending]} onPress={onPress}>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text style={[texts.section, styles.amount]}>{approvalAmount(request)}</Text>
          <StatusBadge {...approvalStatus(request.status)} />
        </View>
        {recipient ? (
          <Text numberOfLines={1} ellipsizeMode="middle" style={texts.body}>
            {`To ${recipient}`}
          </Text>
        ) : null}
        <Text style={texts.note}>
          {isPending
            ? `Expires ${shortTime(request.expiresAt)}`
            : `Requested ${shortTime(request.createdAt)}`}
        </Text>
      </View>
      <Ionicons name="chevron-forward" size={hp(2.1)} color={colors.lightGray} />
    </TouchableOpacity>
  );
};

/** The payments that the person's agents want to make, and what became of earlier ones. */
export const AgentApprovals = () => {
  const navigation = useAppNavigation();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const { bottom } = useSafeAreaInsets();
  // Undefined until the id has been read; inPlaceOfRows shows the spinner for that time.
  const uid = useAgentUserId().data;
  const query = useQuery(approvalQueries.list(uid));
  // isLoadingError means that the first load failed and there is nothing to show; isRefetchError
  // means that a later one failed while earlier rows are still held. The empty default lets the
  // sorting and counting below run before any data has come.
  const { data: requests = [], isLoading, isLoadingError, isRefetchError, isRefetching, refetch } = query;

  // The list uses this only when it has no rows, so none of these states can hide requests that
  // were already read.
  const inPlaceOfRows = () => {
    // Without an id it isn't known yet whose requests to show, so "No requests yet" would be too
    // early.
    if (!uid || isLoading) return <Spinner />;
    if (isLoadingError) {
      // A retry runs the same query again; its result reaches the list through the query, so the
      // promise isn't needed here.
      return (
        <ErrorState
          title="Couldn't load your approvals"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      );
    }
    // Reached only after a successful read that gave no requests.
    return (
      <EmptyState
        icon="shield-checkmark-outline"
        title="No requests yet"
        subtitle="When an agent needs your OK to pay, the request shows up here and we email you a link."
      />
    );
  };

  // The query is passed on with isRefetchError as isOutdated, so the screen can tell that its rows
  // are old. The header is left out for an empty list, where the empty note already says that
  // there is nothing.
  return (
    <TransferScreen
      hasList
      title="Agent approvals"
      isReading={isRefetching}
      readings={[{ ...query, isOutdated: isRefetchError }]}
      onBack={() => navigation.goBack()}
    >
      <FlatList
        data={sortApprovals(requests)}
        keyExtractor={({ id }) => id}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + hp(3) }]}
        ListHeaderComponent={
          requests.length > 0 ? (
            <Text style={[texts.lead, styles.lead]}>{leadLine(countWaiting(requests))}</Text>
          ) : null
        }
        ListEmptyComponent={inPlaceOfRows()}
        renderItem={({ item }) => (
          <ApprovalRow
            request={item}
            onPress={() => navigation.navigate('AgentApprovalDetail', { id: item.id })}
          />
        )}
      />
    </TransferScreen>
  );
};

/**
 * The content grows to the height of the list, which gives a spinner or note the whole area when
 * there are no rows. In a card's head the badge wraps below a long amount, and the pending border
 * overrides that of the card because it comes later in the style array.
 */
const createStyles = themed(({ colors }) => ({
  content: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: hp(1) },
  lead: { marginBottom: hp(1.2) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: hp(1.2),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.6),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 16,
    backgroundColor: colors.surface,
  },
  pending: { borderColor: colors.primary },
  texts: { flex: 1, gap: hp(0.5), marginRight: wp(3) },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: wp(2),
    rowGap: hp(0.4),
  },
  amount: { flexShrink: 1 },
}));
