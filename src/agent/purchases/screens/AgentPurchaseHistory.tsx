/*
 * Lists a user's agent purchases and leads from each to where it can go on. The page reads the
 * checkouts and chooses between error, spinner, empty state and rows; a row works out from the
 * status, and from whether there is a USDC order, if it can be pressed. A completed purchase leads
 * to the user's agents, another one to the checkout, which takes it up by its id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AgentIcon } from '@/agent/core/components/AgentIcon';
import { type PlaceOnCard, placeOnCard, useCardStyle } from '@/agent/core/components/cardStyle';
import { Spinner } from '@/agent/core/components/Spinner';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import type { AgentPurchase } from '@/agent/core/data/records/agents';
import { useFirstRows } from '@/agent/core/hooks/useFirstRows';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { ListPage } from '../components/myAgents/ListPage';
import { useAgentCheckouts } from '../data/myAgents';
import { checkoutLine, checkoutStatus } from '../rules/agentRules';

/**
 * The place on the card comes along as plain props, which the row gathers with a rest pattern and
 * hands to useCardStyle.
 */
interface PurchaseRowProps extends PlaceOnCard {
  purchase: AgentPurchase & { hasUsdcOrder: boolean };
}

const PurchaseRow = ({ purchase, ...place }: PurchaseRowProps) => {
  const navigation = useAppNavigation();
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle(place);
  const { checkoutId, vanityName, status } = purchase;
  const { label, tone, resumable } = checkoutStatus(status);
  const isCompleted = status === 'completed';
  // One of the three is enough. A purchase whose status is not resumable can still be opened when
  // it has a USDC order, as the checkout has a way of its own for that. The same flag disables the
  // row and hides the chevron, so the two always agree.
  const leadsOn = isCompleted || resumable || purchase.hasUsdcOrder;
  // Just the id is handed to the checkout, which looks up the rest itself. A completed purchase
  // goes back to the list of agents and does not open a payment.
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${vanityName ?? 'Agent'}, ${label}`}
      aria-disabled={!leadsOn}
      disabled={!leadsOn}
      style={[card, styles.row]}
      onPress={() =>
        isCompleted ? navigation.popTo('AgentMyAgents') : navigation.navigate('AgentCheckout', { checkoutId })
      }
    >
      <AgentIcon type={purchase.type === 'premium' ? 'premium' : 'custom'} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={texts.strong}>
          {vanityName}
        </Text>
        <Text numberOfLines={2} style={[texts.small, styles.line]}>
          {checkoutLine(purchase)}
        </Text>
        <View style={styles.badge}>
          <StatusBadge label={label} tone={tone} />
        </View>
      </View>
      {leadsOn ? <Ionicons name="chevron-forward" size={hp(2.2)} color={colors.textMuted} /> : null}
    </TouchableOpacity>
  );
};

/** The agents that the user has bought, or may still pay for. */
export const AgentPurchaseHistory = () => {
  const purchases = useAgentCheckouts();
  // isLoadingError means that the first load failed and there is nothing to show; isRefetchError
  // means that a later one failed while older data is still there.
  const { data, isLoadingError, isRefetchError, refetch } = purchases;
  // The rows that are drawn; the hook gets an empty list until the data is there.
  const firstPurchases = useFirstRows(data ?? []);

  // The error is checked before the missing data, because a failed first load has no data either
  // and would otherwise show the spinner without end.
  const content = () => {
    if (isLoadingError) {
      return (
        <ErrorState
          title="Couldn't load your purchases"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      );
    }
    if (!data) return <Spinner />;
    if (data.length === 0) {
      return (
        <EmptyState
          icon="bag-handle-outline"
          title="No purchases yet"
          subtitle="Agent wallets you buy show up here."
        />
      );
    }
    // Each row's place is worked out from the length of the whole list and not from the rows drawn
    // so far, so a row in the middle is not taken for the last one.
    return (
      <View>
        {firstPurchases.map((purchase, index) => (
          <PurchaseRow key={purchase.checkoutId} purchase={purchase} {...placeOnCard(index, data.length)} />
        ))}
      </View>
    );
  };

  // A failed refetch leaves the rows standing and just marks the reading as outdated.
  return (
    <ListPage
      title="Purchase history"
      readings={[{ ...purchases, isOutdated: isRefetchError }]}
      refetch={refetch}
    >
      {content()}
    </ListPage>
  );
};

/**
 * The texts take the room between icon and chevron, which lets long names be cut to one line. The
 * badge is aligned to the start, or it would stretch over that whole width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: wp(4), paddingVertical: hp(1.6) },
  texts: { flex: 1, marginHorizontal: wp(3) },
  line: { marginTop: 2 },
  badge: { alignSelf: 'flex-start', marginTop: hp(0.8) },
});
