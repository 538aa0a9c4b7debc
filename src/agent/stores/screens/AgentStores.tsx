/*
 * Lists the user's stores and leads to creating a new one. One reading from `useStores` decides
 * what is drawn: a spinner, an error, an invitation to create the first store, or the list. The
 * list is split into active and inactive stores, and the screen holds which half is chosen, while
 * `StoreList` works out whether that choice can still be honoured.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { StoreCard } from '../components/StoreCard';
import { StoreScreen } from '../components/StoreScreen';
import { useStores } from '../data/hooks';
import type { AgentStore } from '../data/records';
import { isInactive } from '../rules/storeRules';

/**
 * Used in two places that exclude each other: above the list when there are stores, and inside the
 * empty state when there are none.
 */
const INTRODUCTION =
  'A store lets you take payments on your site, in person, or directly from AI agents, settled into one of your agent wallets.';

/**
 * Reached only after a successful load with no stores, so a failed load is never presented as an
 * empty account.
 */
const NoStores = () => {
  const navigation = useAppNavigation();
  return (
    <EmptyState
      icon="storefront-outline"
      title="No stores yet"
      subtitle={`${INTRODUCTION} Create your first store to get a Pay Button you can share.`}
    >
      <PrimaryButton
        title="Create your first store"
        onPress={() => navigation.navigate('AgentStoreCreate')}
      />
    </EmptyState>
  );
};

/**
 * The values of the two chips; they must match the options in `StoreList`.
 */
type Standing = 'active' | 'inactive';

/**
 * The choice is held by the parent, so this list has no state of its own.
 */
interface StoreListProps {
  stores: AgentStore[];
  chosen: Standing;
  onChoose: (standing: Standing) => void;
}

/** The stores that are switched on; a chip shows the others. */
const StoreList = ({ stores, chosen, onChoose }: StoreListProps) => {
  const texts = useTexts();
  // With three stores of which one is inactive, the chip reads 'Inactive 1' and the active view
  // shows the other two.
  const inactive = stores.filter(isInactive);
  // The choice alone isn't enough. If the last inactive store is switched on while 'inactive' is
  // chosen, the chips disappear, and without the second condition the person would be stuck on an
  // empty list.
  const showsInactive = chosen === 'inactive' && inactive.length > 0;
  // Each store falls in exactly one half, as the active ones are simply those not found among the
  // inactive.
  const shown = showsInactive ? inactive : stores.filter((store) => !inactive.includes(store));
  // The empty state appears only if all stores are inactive, because the parent doesn't draw this
  // list for zero stores. That is why its text can point to the Inactive chip.
  return (
    <>
      {inactive.length > 0 ? (
        <Chips
          options={[
            { label: 'Active', value: 'active' },
            { label: `Inactive ${inactive.length}`, value: 'inactive' },
          ]}
          value={chosen}
          onChange={onChoose}
        />
      ) : null}
      {shown.length === 0 ? (
        <EmptyState
          isPart
          icon="storefront-outline"
          title="No active stores"
          subtitle="Switched-off stores are under Inactive."
        />
      ) : null}
      {shown.map((store) => (
        <StoreCard key={store.id} store={store} />
      ))}
      {showsInactive ? (
        <Text style={texts.note}>
          {"Inactive stores can't take payments. Their payments and invoices stay readable."}
        </Text>
      ) : null}
    </>
  );
};

/** The user's stores, and the way to create a new one. */
export const AgentStores = () => {
  const navigation = useAppNavigation();
  const texts = useTexts();
  const { colors } = useTheme();
  const reading = useStores();
  const { stores, isLoading, refetch } = reading;
  // Kept here and not in `StoreList`, so that the choice survives when the list gives way to a
  // spinner or an error.
  const [chosen, setChosen] = useState<Standing>('active');

  // Tests `reading.data` before the length of `stores`, since an empty list means 'no stores yet'
  // only when something has been loaded.
  const content = () => {
    if (isLoading) return <Spinner />;
    if (!reading.data) {
      return (
        <ErrorState
          title="Couldn't load your stores"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      );
    }
    if (stores.length === 0) return <NoStores />;
    return <StoreList stores={stores} chosen={chosen} onChoose={setChosen} />;
  };

  // The button for a new store sits in the header, so it is there in each state of the content,
  // even during loading or after an error.
  return (
    <StoreScreen
      title="My stores"
      readings={[reading]}
      onBack={() => navigation.goBack()}
      onRefresh={refetch}
      right={
        <TouchableOpacity
          role="button"
          aria-label="New store"
          hitSlop={10}
          onPress={() => navigation.navigate('AgentStoreCreate')}
        >
          <Ionicons name="add" size={hp(3.2)} color={colors.primary} />
        </TouchableOpacity>
      }
    >
      {stores.length > 0 ? <Text style={texts.note}>{INTRODUCTION}</Text> : null}
      {content()}
    </StoreScreen>
  );
};
