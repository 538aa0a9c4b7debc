/*
 * Shows one active card at a time with its details, a form to load it and its actions, and lets
 * the person switch between cards. The card requests supply the cards, the route may name the one
 * to open, and the dashboard data supply the wallet balance from which a card is loaded.
 * Deactivation is confirmed first and tracked by card id, because another card may be on view
 * before the answer comes.
 */
import { View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useDashboardData } from '@/core/data/useDashboardData';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { useOneForEach } from '@/core/flow/oneForEach';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { showAlert } from '@/platform/alerts';
import { Ionicons } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { Reading } from '@/ui/RefreshNotice';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { CardDetails } from '../components/active/CardDetails';
import { CardFace } from '../components/active/CardFace';
import { LoadCard } from '../components/active/LoadCard';
import { CardChips } from '../components/CardChips';
import { GuideLink } from '../components/GuideLink';
import { useCardBalance, useCardRequests } from '../data/cardHooks';
import { useDeleteCard } from '../data/cardMutationHooks';
import { followRequests } from '../data/cardQueries';
import { useChosenCard } from '../hooks/useChosenCard';
import { getCardMark, type ActiveCard } from '../rules/cardDisplay';

const GUIDE_PATH = '/docs-category/card-activation/';

/**
 * Offers deactivation and the load history for the card on view. It isn't keyed by card, so the
 * same instance can go on to serve another card while a deactivation is still running.
 */
const CardActions = ({ card }: { card: ActiveCard }) => {
  const navigation = useAppNavigation();
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const deleteCard = useDeleteCard();
  // Work is tracked by card id: the button of card A shows its progress, while card B stays free
  // to be deactivated.
  const { isBusy, runOnce } = useOneForEach<Id>();
  const cardId = card.card_detail.id;

  // Keeps the card it was created with, so a late failure still names the right one. Success shows
  // no message here.
  const deactivate = async () => {
    try {
      await deleteCard.mutateAsync(cardId);
    } catch (failure) {
      // The request may be carried out later although it failed.
      followRequests();
      const { message } = getErrorPipeline().normalize(failure);
      const mark = getCardMark(card);
      // Another card may be shown by now.
      const reason = `${mark}: ${message || 'Something went wrong. Please try again.'}`;
      // The same reason serves both ways of telling: a message after leaving, or the alert below
      // if the screen is still there.
      const told = undone(failure, {
        title: 'Card Not Deactivated',
        reason,
        place: `your card ${mark}`,
        // Opens the details for this very card, whichever one was chosen last.
        view: () => openAbove('ActiveCardDetails', { cardId }),
      });
      // The alert is shown here only when the message wasn't taken over for a person who has left.
      if (!tellAfterLeaving(...told)) screen.showAlert('Error', reason);
    }
  };

  // Nothing is sent until the second button is pressed. The card's mark is part of the question,
  // so that someone with several cards sees which one is meant.
  const handleDeleteCard = () =>
    showAlert('Deactivate Card', `Are you sure you want to deactivate this card?\n\n${getCardMark(card)}`, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Deactivate', style: 'destructive', onPress: () => void runOnce(cardId, deactivate) },
    ]);

  // Only the first button shows progress; the history can be opened while a deactivation runs.
  return (
    <View style={styles.actions}>
      <SecondaryButton
        title="Deactivate card"
        icon={<Ionicons name="reload-outline" size={18} color={colors.text} />}
        loading={isBusy(cardId)}
        buttonStyle={styles.action}
        textStyle={styles.actionText}
        onPress={handleDeleteCard}
      />
      <SecondaryButton
        title="Load History"
        icon={<Ionicons name="time-outline" size={18} color={colors.text} />}
        buttonStyle={styles.action}
        textStyle={styles.actionText}
        onPress={() => navigation.navigate('CardLoadHistory', { cardId })}
      />
    </View>
  );
};

/**
 * The wallet's figures come from the parent, as they are the same for every card; the card's own
 * balance is read inside.
 */
interface ChosenCardProps {
  card: ActiveCard;
  /** What can be spent from the wallet, in dollars, where that is known. */
  available?: number;
  /** How the wallet is read. */
  reading: Reading;
}

/**
 * Two balances meet here: CardDetails gets the card's own, LoadCard the wallet's. The key on
 * LoadCard makes React build it anew for another card, so no state of its own carries over from
 * one card to the next.
 */
const ChosenCard = ({ card, available, reading }: ChosenCardProps) => {
  const { data: balance } = useCardBalance(card);
  return (
    <>
      <CardFace cardType={card.card_type} />
      <CardDetails card={card} balance={balance} />
      <LoadCard key={card.card_detail.id} card={card} balance={available} reading={reading} />
      <CardActions card={card} />
      <GuideLink path={GUIDE_PATH} />
    </>
  );
};

/** A card that is in use: its number, its balance, and what can be done with it. */
export const ActiveCardDetails = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const requests = useCardRequests();
  const { availableBalance, reading } = useDashboardData({ navigation });
  // The route may come without parameters, as when the activities screen leads here; then no
  // particular card is asked for.
  const openedFor = useRouteParams<'ActiveCardDetails'>()?.cardId;
  // There may be cards and yet none chosen, which the content below shows as a card that is no
  // longer active.
  const { cards, chosen, choose } = useChosenCard(requests.data, openedFor);

  // The order matters: loading, then no data, then no cards, and only then the card itself. Each
  // step relies on the ones before it.
  const content = () => {
    if (requests.isLoading) {
      return (
        <ActivityIndicator size="large" color={colors.primary} aria-label="Loading" style={styles.middle} />
      );
    }
    // Tests for missing data rather than for an error, so cards already read stay on view when a
    // later refresh fails.
    if (!requests.data) return <ErrorState onRetry={() => void requests.refetch()} />;
    if (cards.length === 0) {
      return (
        <EmptyState
          icon="card"
          title="No cards yet"
          subtitle="Start by applying for a card"
          animationDelay={100}
        />
      );
    }
    // The chips appear for two or more cards, and also for a single one when none is chosen, since
    // it couldn't be reached otherwise. An unknown wallet balance stays undefined, because
    // Number(undefined) would give NaN.
    return (
      <>
        {cards.length > 1 || !chosen ? (
          <View style={styles.selector}>
            <CardChips cards={cards} chosenId={chosen?.card_detail.id} onChoose={choose} />
          </View>
        ) : null}
        {chosen ? (
          <ChosenCard
            card={chosen}
            available={availableBalance === undefined ? undefined : Number(availableBalance)}
            reading={reading}
          />
        ) : (
          <EmptyState
            icon="card"
            title="This card is no longer active"
            subtitle="Choose another card above"
          />
        )}
      </>
    );
  };

  // The content is called as a function, not rendered as a component; a component defined inside
  // this one would be a new type on each render and lose its state.
  return (
    <Container title="Card Details" navigation={navigation}>
      {content()}
    </Container>
  );
};

/**
 * Two buttons of 48% with the space between them leave a gap of 4% of the row.
 */
const createStyles = themed(({ spacing, typography }) => ({
  middle: { flex: 1 },
  selector: { marginBottom: spacing.lg },
  actions: { flexDirection: 'row', justifyContent: 'space-between', marginTop: spacing.md },
  action: { width: '48%', marginVertical: 0, paddingHorizontal: wp(2), paddingVertical: hp(1.4) },
  actionText: { fontSize: typography.sizes.base },
}));
