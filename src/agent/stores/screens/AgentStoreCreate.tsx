/*
 * Leads a person through the steps of opening a store and then moves on to the new store. The
 * creation hook owns the typed state, the current step and the requests; the screen picks the
 * step's fields by its index and passes that state to them. The button in the footer and
 * submitting the form share one action, which goes to the next step or, on the last, creates the
 * store.
 */
import { Text, View } from 'react-native';
import { BackCta } from '@/agent/core/components/Cta';
import { useTexts } from '@/agent/core/components/texts';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { StepTabs } from '@/agent/core/components/wizard/StepTabs';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { wp } from '@/core/theme/size';
import { showAlert } from '@/platform/alerts';
import { Form } from '@/ui/Form';
import { BasicsStep } from '../components/form/BasicsStep';
import { BusinessStep } from '../components/form/BusinessStep';
import { FinishStep } from '../components/form/FinishStep';
import { FormSummary } from '../components/form/FormSummary';
import { UPLOADING } from '../components/form/LogoField';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { STORE_STEPS, useStoreCreation } from '../hooks/form/useStoreCreation';

const INTRO =
  'Take payments on your site, in person, or from AI agents. Money settles into the agent wallet you pick.';

/**
 * The position in STORE_STEPS is also the index that picks the fields below, so adding or moving a
 * step means changing those conditions too.
 */
const TABS = STORE_STEPS.map((label, index) => ({ key: String(index), label }));

/** Opens a new store, step by step. */
export const AgentStoreCreate = () => {
  const navigation = useAppNavigation();
  const { whenInFront } = useScreen();
  const styles = useStoreStyles();
  const texts = useTexts();
  // Replaces this screen instead of adding one on top, so going back from the new store does not
  // lead to the filled-in form.
  const creation = useStoreCreation(({ id, name }) =>
    whenInFront(() => navigation.replace('AgentStoreDetail', { storeId: id, name, created: true })),
  );
  const { state, index, isLast, isBusy, goTo } = creation;
  const isUploading = state.logo.isBusy;
  const goOn = () => void (isLast ? creation.create() : creation.next());

  // Asks before typed details are lost. With nothing typed there is nothing to ask about, and
  // while a request is running the promise that nothing will be saved might not hold.
  const leave = () => {
    if (isBusy || !creation.hasTyped) {
      navigation.goBack();
      return;
    }
    showAlert('Discard this store?', "What you've filled in so far won't be saved.", [
      { text: 'Keep editing', style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: () => navigation.goBack() },
    ]);
  };

  const footer = (
    <View style={[styles.row, { gap: wp(3) }]}>
      {index > 0 ? <BackCta disabled={isBusy} onPress={() => goTo(index - 1)} /> : null}
      {isLast ? (
        <FooterButton title="Create store" loading={isBusy} buttonStyle={{ flex: 1 }} onPress={goOn} />
      ) : (
        <FooterButton
          title={isUploading ? UPLOADING : isBusy ? 'Checking…' : 'Next'}
          disabled={isBusy || isUploading}
          buttonStyle={{ flex: 1 }}
          onPress={goOn}
        />
      )}
    </View>
  );

  // Tabs before the current one count as complete: at index 2 those are 0 and 1. They do nothing
  // while a request is running, so the step cannot change under it. During a logo upload the form
  // has no submit action, or the keyboard would get past the disabled Next button.
  return (
    <StoreScreen
      title="New store"
      step={String(index)}
      forward={creation.forward}
      onBack={leave}
      onBackButton={() => navigation.goBack()}
      footer={footer}
    >
      {index === 0 ? <Text style={texts.note}>{INTRO}</Text> : null}
      <StepTabs
        steps={TABS}
        current={index}
        isComplete={(step) => step < index}
        onSelect={(step) => (isBusy ? undefined : goTo(step))}
      />
      <FormSummary state={state} />
      <Form onSubmit={isUploading ? undefined : goOn}>
        {index === 0 ? (
          <BasicsStep state={state} onAddWallet={() => navigation.navigate('AgentCheckout')} />
        ) : null}
        {index === 1 ? <BusinessStep state={state} /> : null}
        {isLast ? <FinishStep state={state} disabled={isBusy} /> : null}
      </Form>
    </StoreScreen>
  );
};
