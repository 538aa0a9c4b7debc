/*
 * Shows the ways to pay a store, split into active ones and switched off ones that stay folded
 * until asked for. usePayButtons supplies the list and the actions, and the cards share that
 * object along with the one from usePayLinkViews. The user's right to write and the state of the
 * store together decide whether a new one can be created. A failed action is reported above the
 * list, and a failed load takes the place of the list.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { useFirstRows } from '@/agent/core/hooks/useFirstRows';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { Notice } from '../components/Notice';
import { PayLinkCard } from '../components/payLinks/PayLinkCard';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStore, withRole } from '../data/hooks';
import type { StoreIntegration } from '../data/records';
import { usePayButtons } from '../hooks/usePayButtons';
import { usePayLinkViews } from '../hooks/usePayLinkViews';
import { isSwitchedOff } from '../rules/payLinks';
import { isInactive } from '../rules/storeRules';

/** The links, codes and buttons through which people and agents pay a store. */
export const AgentStorePayLinks = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'AgentStorePayLinks'>();
  const { store, canWrite, roleReading } = useStore(storeId);
  const buttons = usePayButtons(storeId);
  const { readings, refetch } = withRole(roleReading, buttons);
  const views = usePayLinkViews();
  const [isOffShown, setOffShown] = useState(false);
  const styles = useStoreStyles();
  const texts = useTexts();
  const { colors } = useTheme();

  const isStoreOff = isInactive(store);
  // Both conditions must hold: an owner of an inactive store still gets no create button. The
  // header icon, the empty state and the large button all follow this one value.
  const canCreate = canWrite && !isStoreOff;
  const create = () => navigation.navigate('AgentStorePayLinkEdit', { storeId });

  const { integrations, isLoading } = buttons;
  // Both lists use the same test, once negated, so an integration lands in exactly one of them and
  // keeps its relative order.
  const active = integrations.filter((integration) => !isSwitchedOff(integration));
  const off = integrations.filter(isSwitchedOff);
  const firstActive = useFirstRows(active);
  // Hooks must run on every render, so the folded list is passed as [] instead of skipping the
  // call. The toggle counts off, not firstOff, and so shows the full number even while nothing is
  // unfolded.
  const firstOff = useFirstRows(isOffShown ? off : []);
  // The key is the integration's id, so a card keeps its identity when its neighbours change. Both
  // lists draw their cards through this function.
  const card = (integration: StoreIntegration) => (
    <PayLinkCard key={integration.id} {...{ integration, storeId, store, canWrite, buttons, views }} />
  );

  const list = () => {
    if (isLoading) return <Spinner />;
    // The test is on data and not on integrations, because integrations can be filtered even when
    // nothing was read. An empty list alone would not tell a failed load from a store without
    // buttons.
    if (!buttons.data)
      return (
        <ErrorState
          title="Couldn't load your Pay Buttons"
          message="Pull down to retry."
          onRetry={() => void refetch()}
        />
      );
    // The empty state looks at active links alone. With 0 active and 3 switched off, a user who
    // can create sees "No Pay Buttons yet", then "Show switched off (3)", then the large create
    // button. With 1 active link, the empty state and the large button go, and the header icon
    // remains for creating.
    return (
      <>
        {firstActive.map(card)}
        {active.length === 0 ? (
          <EmptyState
            isPart
            icon="link-outline"
            title={canCreate ? 'No Pay Buttons yet' : 'No active Pay Buttons yet'}
            subtitle={canCreate ? 'Create one to get a link you can share.' : ''}
          />
        ) : null}
        {off.length > 0 ? (
          <TouchableOpacity
            role="button"
            aria-expanded={isOffShown}
            style={styles.more}
            onPress={() => setOffShown(!isOffShown)}
          >
            <Text style={texts.link}>
              {isOffShown ? 'Hide switched off' : `Show switched off (${off.length})`}
            </Text>
          </TouchableOpacity>
        ) : null}
        {firstOff.map(card)}
        {canCreate && active.length === 0 ? (
          <PrimaryButton
            title="Create a Pay Button"
            icon="add"
            buttonStyle={{ marginVertical: 0 }}
            onPress={create}
          />
        ) : null}
      </>
    );
  };

  // The note, the inactive notice and the action error stand outside list(), so they stay visible
  // while it shows a spinner or an error.
  return (
    <StoreScreen
      title="Pay links"
      readings={readings}
      onBack={navigation.goBack}
      onRefresh={refetch}
      right={
        canCreate ? (
          <TouchableOpacity role="button" aria-label="New Pay Button" hitSlop={12} onPress={create}>
            <Ionicons name="add-circle-outline" size={hp(3.2)} color={colors.primary} />
          </TouchableOpacity>
        ) : null
      }
    >
      <Text style={texts.note}>
        Share a link or show the QR code to get paid. People and AI agents can both pay through it.
      </Text>
      {isStoreOff ? (
        <Notice why="inactive">
          This store is inactive, so its Pay Buttons are off and no new ones can be added.
        </Notice>
      ) : null}
      <ErrorText message={buttons.actionError} />
      {list()}
    </StoreScreen>
  );
};
