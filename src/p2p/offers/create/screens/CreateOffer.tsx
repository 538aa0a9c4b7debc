/*
 * Shows the offer wizard one step at a time and publishes the draft at the end. The wizard hook
 * owns the draft, the step and the mistake; this screen passes them to the step components and to
 * a footer whose button either goes on or submits. Submitting checks the last step, builds the
 * request and sends it, and both outcomes are shown here and handed to tellAfterLeaving too. Two
 * flags run side by side: createOffer.isPending follows the request, isSending how long the person
 * is kept waiting.
 */
import { StackActions } from '@react-navigation/native';
import { useContext, useState } from 'react';
import { Text, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation } from '@/core/navigation/hooks';
import { openAbove } from '@/core/navigation/navigationRef';
import { AppContext } from '@/core/state/AppContext';
import { haptics } from '@/platform/haptics';
import { ALERT } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { FlowGuard, StepBack } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { ScrollOverFooter } from '@/ui/ScrollOverFooter';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { ANSWERED_WITHIN_MS, StillLooking, useIsLate } from '@/ui/StillLooking';
import { SuccessBottomSheet } from '@/ui/SuccessBottomSheet';
import type { P2PBankAccount } from '../../../data/accountRecords';
import type { TradeSide } from '../../../data/offerRecords';
import { useCreateOfferMutation } from '../../../data/p2pHooks';
import { failureText } from '../../../data/failureText';
import { useCreateOfferStyles } from '../components/createOfferStyles';
import { OfferSteps } from '../components/OfferSteps';
import { Pricing } from '../components/Pricing';
import { SelectTrade } from '../components/SelectTrade';
import { Settings } from '../components/Settings';
import { useOfferWizard } from '../hooks/useOfferWizard';
import { createOfferRequest } from '../rules/offerRequest';
import { LAST_STEP } from '../rules/offerSteps';

const PUBLISHED = 'Congratulations! Your offer has been created successfully!';
const SEARCHING =
  'This is taking longer than usual. We are still checking whether your offer was created. You can leave this page meanwhile.';
/**
 * Used when the outcome is unknown: sending again at once could create a second offer.
 */
const UNANSWERED = 'This is taking longer than usual. Look at My Offers before you submit again.';

/** Where others find the offer: who sells looks for one who buys. */
const LISTINGS = { buy: 'SellOffersListing', sell: 'BuyOffersListing' } as const;

/**
 * Opens My Offers on the side of the offer just sent, where the person can see whether it is
 * there.
 */
const waysOn = (side: TradeSide) => [
  { text: 'View My Offers', onPress: () => openAbove('MyOffers', { side }) },
  { text: 'OK' },
];

/** Three steps to an offer on the market. */
export const CreateOffer = () => {
  const navigation = useAppNavigation();
  const tellAfterLeaving = useTellAfterLeaving();
  const styles = useCreateOfferStyles();
  const { availableBalance, reading } = useDashboardData({ navigation });
  // Number(undefined) would be NaN; undefined has to stay, as it is what the price rule takes for
  // an unknown balance.
  const balance = availableBalance === undefined ? undefined : Number(availableBalance);
  const wizard = useOfferWizard(balance);
  const { draft, step, mistake, setMistake, change, focusFor, goBack, goOn } = wizard;
  const { selectedBankAccount, selectedOnlineUrl } = useContext(AppContext);
  /** Whether the offer may still be on its way out: the person waits for it here, though not for ever. */
  const [isSending, setSending] = useState(false);
  const isLate = useIsLate(isSending, ANSWERED_WITHIN_MS);
  // The callback lets the mutation end the waiting before its promise settles; the finally block
  // in publish ends it in any case.
  const createOffer = useCreateOfferMutation(() => setSending(false));
  const [isPublished, setPublished] = useState(false);
  const runOnce = useOneAtATime();
  const isLast = step === LAST_STEP;

  // Handles its own failures and does not pass them on, so submit can drop the promise.
  const publish = async () => {
    // Built before the first await, so the request holds the draft as it stood when Submit was
    // pressed.
    const request = createOfferRequest(draft, {
      selectedBankAccount: selectedBankAccount as P2PBankAccount | null,
      selectedOnlineUrl: selectedOnlineUrl as string | null,
    });
    setSending(true);
    try {
      await createOffer.mutateAsync(request);
      haptics.success();
      setPublished(true);
      // Others can take the offer from now on.
      tellAfterLeaving('Offer Created', PUBLISHED, waysOn(draft.tradeType));
    } catch (failure) {
      haptics.error();
      // A failure after which the offer may still have been created must not be told as "Not
      // Created".
      const [title, text] = mayBeCarriedOut(failure)
        ? ['Offer Not Confirmed Yet', UNANSWERED]
        : ['Offer Not Created', failureText(failure)];
      // Puts the text into the footer, where it stays until the draft is edited, the step changes
      // or Submit is pressed again.
      setMistake(text);
      tellAfterLeaving(title, text, waysOn(draft.tradeType));
    } finally {
      setSending(false);
    }
  };

  const submit = () => {
    // accept() shows the mistake and leads to its field by itself; only a draft without one gets
    // as far as runOnce, which is there to keep a second press from sending twice.
    if (wizard.accept()) void runOnce(publish);
    else haptics.medium();
  };

  // Called as a function and not rendered as a component: a component defined in here would be a
  // new type on each render, and the fields would be mounted afresh and lose focus while typing.
  const renderStep = () => {
    const given = { draft, change, focusFor };
    if (step === 0) return <SelectTrade {...given} />;
    if (isLast) return <Settings {...given} />;
    return (
      <>
        <RefreshNotice isOnPage readings={[reading]} />
        <Pricing {...given} settle={wizard.settle} availableBalance={balance} />
      </>
    );
  };

  // StillLooking gets the SEARCHING text only once the wait is late or has been ended. The button
  // stays disabled after publishing, so the same draft cannot go out again.
  const footer = (
    <View style={styles.footerColumn}>
      {mistake ? (
        <Text {...ALERT} style={styles.error}>
          {`Error: ${mistake}`}
        </Text>
      ) : null}
      <StillLooking isBusy={createOffer.isPending} text={isSending && !isLate ? undefined : SEARCHING} />
      <View style={styles.buttons}>
        {step > 0 ? <SecondaryButton title="Previous" buttonStyle={styles.button} onPress={goBack} /> : null}
        <PrimaryButton
          title={isLast ? 'Submit' : 'Next'}
          loading={createOffer.isPending}
          disabled={isPublished}
          buttonStyle={styles.button}
          onPress={isLast ? submit : goOn}
        />
      </View>
    </View>
  );

  // isMoving ends when the answer is late, though isBusy goes on until the request settles; this
  // fits the SEARCHING text, which says that one may leave. Both ways back exist only above step
  // 0, so goBack never leads to step -1. The page key changes with the step.
  return (
    <FlowGuard step={String(step)} isBusy={createOffer.isPending} isMoving={isSending && !isLate}>
      {step > 0 ? <StepBack onBack={goBack} /> : null}
      <Container
        title="Create Offer"
        navigation={navigation}
        disableScroll
        hasFooter
        customBackNavigation={step > 0 ? goBack : undefined}
      >
        <OfferSteps current={step} />
        <ScrollOverFooter
          page={String(step)}
          footer={footer}
          footerStyle={styles.footer}
          contentContainerStyle={pageBody}
        >
          <Form>{renderStep()}</Form>
        </ScrollOverFooter>
      </Container>
      <SuccessBottomSheet
        showSuccessModal={isPublished}
        message={PUBLISHED}
        // Back from the listing must not lead to the same offer again.
        handleModalClose={() => navigation.dispatch(StackActions.replace(LISTINGS[draft.tradeType]))}
      />
    </FlowGuard>
  );
};
