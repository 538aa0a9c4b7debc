/*
 * Shows one payment link as a card: its title and price, the link to share with its QR code, the
 * panel for a website, and the actions that change it. Whether the link is switched off steers
 * nearly everything: an off card is dimmed, carries a badge and hides the link and the website
 * panel. What is open or copied is kept outside in `views` under the integration's id, and changes
 * run through `buttons`, so the card holds no state of its own. The actions are drawn only for a
 * viewer who may write.
 */
import { Text, View } from 'react-native';
import { ShareableLink } from '@/agent/core/components/ShareableLink';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { showAlert } from '@/platform/alerts';
import { shareText } from '@/platform/share';
import type { AgentStore, StoreIntegration } from '../../data/records';
import type { usePayButtons } from '../../hooks/usePayButtons';
import type { PayLinkViews } from '../../hooks/usePayLinkViews';
import { embedSnippet, integrationTitle, isSwitchedOff, priceLine } from '../../rules/payLinks';
import { agentsWebUrl, isInactive } from '../../rules/storeRules';
import { SmallAction } from '../SmallAction';
import { useStoreStyles } from '../useStoreStyles';
import { WebsitePanel } from './WebsitePanel';

interface PayLinkCardProps {
  integration: StoreIntegration;
  storeId: string;
  /**
   * May be absent. The text for sharing then says 'us' in place of the store's name.
   */
  store?: AgentStore;
  canWrite: boolean;
  /**
   * `working` is compared with an integration's id to find the card that shows the spinner, while
   * any value in it disables the actions of every card.
   */
  buttons: ReturnType<typeof usePayButtons>;
  /**
   * The copy marks, the open QR codes and the open website panels, all looked up by the
   * integration's id.
   */
  views: PayLinkViews;
}

/**
 * The offer depends on two facts. On in an open store: Edit and Switch off. On in an inactive
 * store: Switch off alone. Off in an open store: Switch on and Remove. Off in an inactive store:
 * Remove alone. A link can thus be stopped or removed whatever the store's state, but not edited
 * or started again while the store is inactive.
 */
const Actions = ({ integration, storeId, store, buttons }: Omit<PayLinkCardProps, 'canWrite' | 'views'>) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const title = integrationTitle(integration);
  const isOff = isSwitchedOff(integration);
  const isStoreOpen = !isInactive(store);
  // True while any link is being changed, not just this one, so a second change can't be started
  // from another card in the meantime.
  const disabled = Boolean(buttons.working);

  // Switching off asks first because payments stop at once for whoever has the link. Switching on
  // again runs without a question.
  const askToSwitchOff = () =>
    showAlert(`Switch off ${title}?`, 'Its link stops taking payments. You can switch it back on any time.', [
      { text: 'Keep it on', style: 'cancel' },
      {
        text: 'Switch off',
        style: 'destructive',
        onPress: () => void buttons.setActive(integration, false),
      },
    ]);
  // Reached only from a card that is already off, so a link in use takes two confirmed steps to
  // remove: switching it off, then this.
  const askToRemove = () =>
    showAlert(
      `Remove ${title} for good?`,
      'Its link and key stop working permanently. Past payments stay in Activity.',
      [
        { text: 'Cancel', style: 'cancel' },
        {
          text: 'Remove permanently',
          style: 'destructive',
          onPress: () => void buttons.remove(integration),
        },
      ],
    );

  return (
    <View style={styles.actions}>
      {!isOff && isStoreOpen ? (
        <SmallAction
          title="Edit"
          icon="create-outline"
          disabled={disabled}
          onPress={() =>
            navigation.navigate('AgentStorePayLinkEdit', { storeId, integrationId: integration.id })
          }
        />
      ) : null}
      {isOff ? null : (
        <SmallAction
          title="Switch off"
          icon="pause-circle-outline"
          tone="muted"
          disabled={disabled}
          onPress={askToSwitchOff}
        />
      )}
      {isOff && isStoreOpen ? (
        <SmallAction
          title="Switch on"
          icon="play-circle-outline"
          disabled={disabled}
          onPress={() => void buttons.setActive(integration, true)}
        />
      ) : null}
      {isOff ? (
        <SmallAction
          title="Remove"
          icon="trash-outline"
          tone="error"
          disabled={disabled}
          onPress={askToRemove}
        />
      ) : null}
    </View>
  );
};

/** A Pay Button or a web shop's link, with all that it can be used for while it is on. */
export const PayLinkCard = (props: PayLinkCardProps) => {
  const { integration, store, canWrite, buttons, views } = props;
  const { id, shortLink, publishableKey, ctaText, ctaHeading } = integration;
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useStoreStyles();
  const { colors } = useTheme();
  const title = integrationTitle(integration);
  const isOff = isSwitchedOff(integration);

  // A rejected share is swallowed on purpose, or it would surface as an unhandled promise
  // rejection. `||` makes an empty store name read 'us' as well, as in "Pay us for Pro plan: "
  // followed by the link.
  const share = (url: string) =>
    void shareText({ message: `Pay ${store?.name || 'us'} for ${title}: ${url}`, url, title }).catch(
      () => undefined,
    );
  // The button's text is the first of `ctaText`, `ctaHeading` and 'PAY' that isn't empty. The
  // snippet is also built when there is no key, but it is then never shown, since the panel below
  // needs a `publishableKey`.
  const snippet = embedSnippet(agentsWebUrl(''), publishableKey ?? '', ctaText || ctaHeading || 'PAY');

  return (
    <View role="group" aria-label={title} style={[shared.card, isOff && styles.off]}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text role="heading" numberOfLines={2} style={texts.title}>
            {title}
          </Text>
          <Text style={texts.note}>{priceLine(integration)}</Text>
        </View>
        {buttons.working === id ? (
          <ActivityIndicator size="small" color={colors.primary} aria-label="Working" />
        ) : null}
        {isOff ? <StatusBadge label="Off" tone="neutral" /> : null}
      </View>
      {shortLink && !isOff ? (
        <ShareableLink
          link={shortLink}
          opens="Opens the pay page"
          copy={{ what: 'link', marks: views.marks, field: id }}
          qr={{
            label: `QR code to pay ${title}`,
            size: wp(52),
            isShown: views.qr.isOpen(id),
            onToggle: () => views.qr.toggle(id),
          }}
          onShare={() => share(shortLink)}
        />
      ) : null}
      {publishableKey && !isOff ? (
        <WebsitePanel
          snippet={snippet}
          publishableKey={publishableKey}
          isOpen={views.website.isOpen(id)}
          marks={views.marks}
          field={id}
          onToggle={() => views.website.toggle(id)}
        />
      ) : null}
      {canWrite ? <Actions {...props} /> : null}
    </View>
  );
};

const createStyles = themed(() => ({
  off: { opacity: 0.75 },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  texts: { flex: 1 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', columnGap: wp(5), marginBottom: -hp(1) },
}));
