/*
 * Tells whether a store is inactive and lets the agent switch it off or on. Deactivating asks
 * first, in an alert that lists what will happen; reactivating starts at once. Both run through
 * useStoreSwitch, whose busy flag and error feed the button and the error text. A truthy result
 * leads away from this screen by way of whenInFront; a falsy one leaves the card standing.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { formatMoney } from '@/agent/core/rules/money';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { CardButton } from '@/ui/CardButton';
import type { AgentStore, RestoredStore } from '../../data/records';
import { useStoreSwitch } from '../../hooks/form/useStoreSettings';
import { isInactive } from '../../rules/storeRules';
import { useStoreStyles } from '../useStoreStyles';

/**
 * The wallet's name is added in brackets only if there is one: "Main" gives "the agent wallet
 * (Main).", while an empty or missing name ends the sentence at "wallet".
 */
const consequences = ({ agentWalletName }: AgentStore) =>
  [
    '• It stops taking payments, and its pay buttons stop working straight away.',
    '• Payments, refunds and invoices stay readable.',
    `• Your money isn't touched. It stays in the agent wallet${agentWalletName ? ` (${agentWalletName})` : ''}.`,
    '• You can turn it back on any time, and its pay buttons come back with it.',
  ].join('\n');

/**
 * A missing count is read as 0 and gives the short sentence. A count of 1 gives "button", and 2 or
 * more give "buttons".
 */
const restoredText = ({ integrationsReactivated: count = 0 }: RestoredStore) =>
  count === 0
    ? "It's taking payments again."
    : `${formatMoney(count)} pay ${count === 1 ? 'button' : 'buttons'} switched back on. Links you already shared work again.`;

/** Whether the store is open, and the way to change that. */
export const StoreStatusCard = ({ store }: { store: AgentStore }) => {
  const navigation = useAppNavigation();
  const { whenInFront } = useScreen();
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const isOff = isInactive(store);
  // The other members are gathered in change, so that its deactivate and reactivate do not clash
  // with the handlers of the same names below.
  const { isBusy, error, ...change } = useStoreSwitch(store.id);

  // popTo returns to AgentStores however many screens lie between, while reactivating goes back by
  // just one.
  const deactivate = async () => {
    if (await change.deactivate()) whenInFront(() => navigation.popTo('AgentStores'));
  };

  const reactivate = async () => {
    const restored = await change.reactivate();
    if (!restored) return;
    whenInFront(() => {
      // It stands over the screen before this one.
      showAlert('Store restored', restoredText(restored));
      navigation.goBack();
    });
  };

  // Only the destructive button starts the change; Cancel has no handler, so the store stays as it
  // is.
  const askToDeactivate = () =>
    showAlert(`Deactivate ${store.name}?`, consequences(store), [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Deactivate', style: 'destructive', onPress: () => void deactivate() },
    ]);

  return (
    <View style={[shared.card, styles.card, isOff ? null : styles.warning]}>
      <Text style={texts.title}>{isOff ? 'This store is inactive' : 'Deactivate this store'}</Text>
      <Text style={texts.note}>
        {isOff
          ? 'Turning it back on starts payments again, and switches its pay buttons back on.'
          : 'It stops taking payments. You can turn it back on any time.'}
      </Text>
      <ErrorText message={error} />
      {isOff ? (
        <CardButton
          tone="filled"
          title="Reactivate"
          icon="power"
          loading={isBusy}
          onPress={() => void reactivate()}
        />
      ) : (
        <CardButton
          tone="destructive"
          title="Deactivate"
          icon="power-outline"
          loading={isBusy}
          onPress={askToDeactivate}
        />
      )}
    </View>
  );
};

/**
 * The 40 added to the colour is its alpha in hex, 64 of 255 or about a quarter. This needs
 * colors.error to be a six-digit hex colour.
 */
const createStyles = themed(({ colors }) => ({
  card: { gap: hp(1) },
  warning: { borderWidth: 1, borderColor: `${colors.error}40` },
}));
