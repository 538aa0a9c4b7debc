/*
 * Gathers the balance, the main actions, the quick links and the benefits of payment cards on one
 * tab. The list of card requests is the source for most of it: from it come the active card, the
 * balance text and the card that can be activated. A second read, for the issuer's balance,
 * depends on the first, because it needs the id of an active virtual card. The actions lead on to
 * other screens, to the online guide or to a panel for choosing a card type.
 */
import Feather from '@expo/vector-icons/Feather';
import { useState } from 'react';
import { View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { hp } from '@/core/theme/size';
import { showAlert } from '@/platform/alerts';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useTabBarSpace } from '@/ui/tabBarSpace';
import { TabContainer } from '@/ui/TabContainer';
import { openCardGuide } from '../components/openCardGuide';
import { CardBenefits } from '../components/tab/CardBenefits';
import { CardCarousel } from '../components/tab/CardCarousel';
import type { QuickAccess } from '../components/tab/cardTabContent';
import { CardTypePanel } from '../components/tab/CardTypePanel';
import { QuickAccessGrid } from '../components/tab/QuickAccessGrid';
import { useCardPageStyles } from '../components/tab/useCardPageStyles';
import { useCardRequests, useVirtualCardBalance } from '../data/cardHooks';
import { readCardsAgain } from '../data/cardRefresh';
import { activeCardOf, cardToActivate, tabBalance } from '../rules/cardTab';

const HELP_PATH = '/docs-category/qs-debit-card/';

/** The tab from which everything about payment cards begins. */
export const CardPage = () => {
  const navigation = useAppNavigation();
  const styles = useCardPageStyles();
  const space = useTabBarSpace();
  const requests = useCardRequests();
  const card = activeCardOf(requests.data);
  // The id is passed only for an active virtual card. While the requests are loading, or when the
  // active card is of another type, the hook gets undefined, yet it is still called because hooks
  // must run on every render.
  const issuerBalance = useVirtualCardBalance(
    card?.card_type === 'virtual' ? card.card_detail?.id : undefined,
  );
  // Kept in this component alone, so the balance is visible again whenever the page is mounted
  // anew.
  const [isShown, setShown] = useState(true);
  const [isChoosing, setChoosing] = useState(false);

  const handleActivateCard = () => {
    // Looked up at the moment of the press, from the latest requests. Without loaded data or a
    // suitable request the person gets an alert instead of a screen without a card.
    const request = cardToActivate(requests.data);
    if (request) navigation.navigate('ActivateCard', { cardId: request.id });
    else showAlert('No Card Available', "You don't have any cards ready for activation at this time.");
  };

  // Two targets need handling of their own: activation needs a card id, and the guide is not a
  // screen. What remains after those checks is passed to navigate as a route name, so a new
  // QuickAccess value must either be a route or get its own branch here.
  const open = (target: QuickAccess) => {
    if (target === 'ActivateCard') handleActivateCard();
    else if (target === 'CardFaq') void openCardGuide(HELP_PATH);
    else navigation.navigate(target);
  };

  // Both reads are reduced to the shape that the notice takes. isLoadingError is true only when a
  // first load failed, so a failed refresh that still has older data raises no notice here.
  // isFetching is used because it also covers a first load that is tried again, which isRefetching
  // leaves out.
  return (
    <TabContainer title="Cards" refreshing={requests.isFetching} onRefresh={readCardsAgain}>
      <RefreshNotice
        isOnPage
        readings={[requests, issuerBalance].map(({ isLoadingError, isFetching, refetch }) => ({
          isOutdated: isLoadingError,
          isMissing: isLoadingError,
          isRefetching: isFetching,
          refetch,
        }))}
      />
      <CardCarousel
        balance={{
          text: tabBalance(requests.data, issuerBalance.data),
          isLoading: requests.isLoading || issuerBalance.isLoading,
          isShown,
          toggle: () => setShown(!isShown),
        }}
      />
      <View style={styles.actions}>
        <PrimaryButton
          title="Apply for a Card"
          icon={<Feather aria-hidden name="plus-circle" size={20} color={Colors.white} />}
          buttonStyle={styles.action}
          onPress={() => setChoosing(true)}
        />
        <PrimaryButton
          title="Load/Fund Card"
          icon={<Feather aria-hidden name="credit-card" size={20} color={Colors.white} />}
          buttonStyle={[styles.action, { backgroundColor: Colors.orange }]}
          onPress={() => navigation.navigate('ActiveCardDetails')}
        />
      </View>
      <QuickAccessGrid onOpen={open} />
      <CardBenefits />
      <View style={{ height: space + hp(5) }} />
      <CardTypePanel
        isOpen={isChoosing}
        onClose={() => setChoosing(false)}
        onChoose={(route) => navigation.navigate(route)}
      />
    </TabContainer>
  );
};
