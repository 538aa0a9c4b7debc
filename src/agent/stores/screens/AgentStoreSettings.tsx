/*
 * Lets the owner of a store change its details in three tabs and switch its status. The outer
 * screen reads the profile and decides whether the form may open; the inner form gets the store
 * along with the time it was read and leaves the editing to useStoreSettings. The form opens once
 * a store is there and no earlier save is running, and it then stays open through its own saves.
 * Users who are not the owner get a notice instead.
 */
import { useState } from 'react';
import { Chips } from '@/agent/core/components/Chips';
import { Spinner } from '@/agent/core/components/Spinner';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { useIsSaving } from '@/core/flow/formBase';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { ErrorState } from '@/ui/ErrorState';
import { Form } from '@/ui/Form';
import { BasicsStep } from '../components/form/BasicsStep';
import { BusinessStep } from '../components/form/BusinessStep';
import { FinishStep } from '../components/form/FinishStep';
import { FormSummary } from '../components/form/FormSummary';
import { UPLOADING } from '../components/form/LogoField';
import { StoreStatusCard } from '../components/form/StoreStatusCard';
import { Notice } from '../components/Notice';
import { SectionTitle } from '../components/SectionTitle';
import { StoreScreen } from '../components/StoreScreen';
import type { AgentStore } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { useStoreProfile, useStoreSettings, type SettingsTab } from '../hooks/form/useStoreSettings';
import { STILL_SAVING } from '../rules/storeErrors';
import { isOwner } from '../rules/storeRules';

const TITLE = 'Store settings';

const TABS: { label: string; value: SettingsTab }[] = [
  { label: 'Basics', value: 'basics' },
  { label: 'Business', value: 'business' },
  { label: 'More', value: 'more' },
];

/**
 * The tabs share one state from useStoreSettings. Changing the tab unmounts a step, but what it
 * has put in state remains, and one save button serves all three tabs.
 */
const SettingsForm = ({ store, readAt }: { store: AgentStore; readAt: number }) => {
  const navigation = useAppNavigation();
  const { state, tab, isSaved, isSaving, canSave, ...settings } = useStoreSettings(store, readAt);
  const save = () => void settings.save();
  // A running upload takes the place of either title in the footer, so the button says what it is
  // waiting for.
  const title = isSaved ? 'Saved' : 'Save changes';
  // The form gets no submit handler while canSave is false, so submitting from the keyboard
  // follows the same rule as the disabled button.
  return (
    <StoreScreen
      title={TITLE}
      step={tab}
      onBack={() => navigation.goBack()}
      footer={
        <FooterButton
          title={settings.isUploading ? UPLOADING : title}
          icon={isSaved ? 'checkmark' : undefined}
          loading={isSaving}
          disabled={!canSave}
          onPress={save}
        />
      }
    >
      <Chips options={TABS} value={tab} onChange={settings.setTab} />
      <FormSummary state={state} />
      <Form onSubmit={canSave ? save : undefined}>
        {tab === 'basics' ? (
          <BasicsStep state={state} onAddWallet={() => navigation.navigate('AgentCheckout')} />
        ) : null}
        {tab === 'business' ? <BusinessStep state={state} showContactName={settings.hasContactName} /> : null}
        {tab === 'more' ? <FinishStep state={state} intro={false} /> : null}
      </Form>
      {tab === 'more' ? (
        <>
          <SectionTitle>Store status</SectionTitle>
          {/* What went wrong with a switch is over once the store has been switched. */}
          <StoreStatusCard key={store.status} store={store} />
        </>
      ) : null}
    </StoreScreen>
  );
};

/** All details of a store that its owner can change. */
export const AgentStoreSettings = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'AgentStoreSettings'>();
  const { data: store, dataUpdatedAt, isError, isFetching, refetch } = useStoreProfile(storeId);
  // What is still being saved since an earlier visit has to be in the form that opens.
  const isSaving = useIsSaving(storeKeys.store(storeId));
  // This is a latch: it goes from false to true and is not set back while the screen is mounted.
  // Without it, a save from the open form would set isSaving, put the spinner in its place and
  // unmount what was typed.
  const [isOpen, setOpen] = useState(false);
  // Setting state during render makes React render again at once, without showing the spinner in
  // between. The !isOpen test is needed to stop this from looping.
  if (store && !isSaving && !isOpen) setOpen(true);

  // The key ties the form's state to one store, so another store id starts a fresh form. A mere
  // new reading of the same store keeps the form mounted and arrives through store and readAt.
  if (store && isOpen && isOwner(store.myRole)) {
    return <SettingsForm key={store.id} store={store} readAt={dataUpdatedAt} />;
  }

  const content = () => {
    // A store that is open and still gets here has failed the owner test above. The refusal waits
    // for isOpen too, so during an earlier save the spinner is shown first.
    if (store && isOpen) return <Notice why="locked">Only the store owner can change these settings.</Notice>;
    // The error needs a failed reading with no new attempt running. A retry therefore brings the
    // spinner back, and so does a store that is held back by a save, with the text that explains
    // the wait.
    if (!isError || isFetching) return <Spinner text={isSaving ? STILL_SAVING : undefined} />;
    return (
      <ErrorState
        title="Couldn't load this store"
        message="Check your connection and try again."
        onRetry={() => void refetch()}
      />
    );
  };
  return (
    <StoreScreen title={TITLE} onBack={() => navigation.goBack()}>
      {content()}
    </StoreScreen>
  );
};
