/*
 * Runs the purchase of a name as three steps within one page frame. The step, its direction and
 * the expanded list live in `place`, which the parent owns; the choices and the payment live in
 * `checkout`. The step number picks both the content and the bottom bar, and each change of step
 * goes through `goTo`, which refuses while an order runs. The last step pays through `checkout`,
 * or starts a local payment and moves on to the deposit screen.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { BackCta } from '@/agent/core/components/Cta';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useHoldAfterWait } from '@/core/navigation/useHoldAfterWait';
import { useScreenBack } from '@/core/navigation/useScreenBack';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { useHeldTaps } from '@/platform/heldTaps';
import { FlowGuard, StepBody } from '@/ui/FlowStep';
import { FormScrollView } from '@/ui/FormScrollView';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { AGENT_PREFIX } from '../../rules/agentCheckoutRules';
import { bareName, canPay, namePrice, totalText } from '../../rules/checkoutChoice';
import { BottomBar } from '../kit/BottomBar';
import { CheckoutHeader } from '../kit/CheckoutHeader';
import { CheckoutStepper } from '../kit/CheckoutStepper';
import { CK } from '../kit/colors';
import { PrimaryCta } from '../kit/PrimaryCta';
import { NameStep } from './NameStep';
import { PayStep } from './PayStep';
import { ReviewStep } from './ReviewStep';

const { typography } = theme;

const ENTRANCE_MS = 220;
/** Up to this font scale the price has room beside the button. */
const LARGEST_BESIDE = 1.4;
/** Room below the focused field for its message. */
const FIELD_GAP = 120;

interface WizardPageProps {
  step: number;
  forward: boolean;
  onStep: (step: number) => void;
  onBack: () => void;
  bar: ReactNode;
}

/**
 * The frame around each step. The scroll view is keyed by step, so it is mounted afresh on a
 * change and the new step starts at the top instead of at the old scroll position.
 */
const WizardPage = ({ step, forward, onStep, onBack, bar, children }: PropsWithChildren<WizardPageProps>) => {
  const isHeld = useHeldTaps();
  // A back press that comes while taps are held is dropped, so it cannot leave a step during that
  // time.
  useScreenBack(() => {
    if (!isHeld) onBack();
  });
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <CheckoutHeader onBack={onBack} />
      <CheckoutStepper index={step} onStep={onStep} />
      <FormScrollView key={step} bottomOffset={FIELD_GAP} contentContainerStyle={styles.body}>
        <StepBody forward={forward} durationMs={ENTRANCE_MS}>
          {children}
        </StepBody>
      </FormScrollView>
      <BottomBar>{bar}</BottomBar>
    </SafeAreaView>
  );
};

/**
 * Premium shows the chosen name, or "pick a name" while there is none. Otherwise the typed text
 * follows the prefix, and an empty input shows "yourname" in its place.
 */
const chosenLabel = ({ tier, name, nameInput }: AgentCheckoutFlow) =>
  tier === 'premium'
    ? `Premium · ${name ? `@${bareName(name)}` : 'pick a name'}`
    : `@${AGENT_PREFIX}${nameInput || 'yourname'}`;

/** The buyer's place in the wizard. It is kept while another view, such as a payment, is shown instead. */
export interface WizardPlace {
  step: number;
  forward: boolean;
  /** Whether all premium names are shown. */
  isExpanded: boolean;
}

interface CheckoutWizardProps {
  checkout: AgentCheckoutFlow;
  place: WizardPlace;
  onPlace: (place: WizardPlace) => void;
}

/** The three steps of buying a name: to choose it, to choose how to pay, and to review both. */
export const CheckoutWizard = ({ checkout, place, onPlace }: CheckoutWizardProps) => {
  const navigation = useAppNavigation();
  // With large text the price asks for a whole line and the button stretches. At a scale of
  // exactly 1.4 they still stand side by side.
  const isStacked = useWindowDimensions().fontScale > LARGEST_BESIDE;
  const { tier, quote, method, fiat, name } = checkout;
  const { step, forward, isExpanded } = place;
  // The trademark consent counts only for a name that needs it; a name that does not is claimable
  // as soon as it is set.
  const isClaimable = name !== null && (!checkout.needsTrademarkOk || checkout.trademarkOk);
  const isPayable = canPay(checkout);
  const isLocal = method === 'local';
  const isAtPartner = isLocal && fiat.kind === 'yellowcard';
  // Two sources of work are joined, since a local payment is started by `fiat` and the others by
  // `checkout`. Testing one alone would leave the steps changeable during the other.
  const isBusy = checkout.busy || fiat.submitting;
  // Tells a long wait from a short one. Below, it ends `isMoving` for the guard while `isBusy`
  // stays true.
  const isLate = useIsLate(isBusy, ANSWERED_WITHIN_MS);

  // Once the price is there "Continue" can be pressed, and the ways to pay have to be seen before that.
  useHoldAfterWait(step === 1 && (checkout.quoteLoading || fiat.quoteLoading));

  const goTo = (next: number) => {
    // An order that takes long can be left, but not changed.
    if (isBusy) return;
    // The checkout is told that the name is being revised before the page changes, whichever
    // control led back to the first step.
    if (next === 0) checkout.reviseName();
    // Going from step 0 to 1 gives `forward` true, from 2 to 1 false, which sets the direction of
    // the entrance. Spreading `place` keeps the expanded list as it was.
    onPlace({ ...place, step: next, forward: next > step });
  };
  // Goes one step back, or leaves the wizard from the first step. It also leaves while an order
  // runs, because `goTo` would do nothing then and the back button would seem dead.
  const goBack = () => (step > 0 && !isBusy ? goTo(step - 1) : navigation.goBack());
  const verify = () => navigation.navigate('AgentDepositAccount');

  const payLocal = async () => {
    // `fiat` here is the one from the render in which the button was pressed, so after the wait
    // `fiat.row` is still the row that was chosen then.
    const started = await fiat.start();
    // Who has left meanwhile stays where they are.
    if (!started || !fiat.row || !navigation.isFocused()) return;
    const { iso2: country, currency } = fiat.row;
    navigation.navigate('AgentYellowCardDeposit', { country, currency, checkout: started.yellowCard });
  };

  // Indexed by step like `steps` below, so both lists must keep the same order and length. The
  // middle bar leaves out the total for a local payment until a rail is chosen. In the last one an
  // unclear outcome replaces the pay button with a check through `mayPay`, so that this button
  // cannot start a second payment; a partner payment says "Continue" because paying happens on the
  // next screen.
  const bars = [
    <>
      <View style={[styles.chosen, isStacked && styles.wholeLine]}>
        <Text numberOfLines={1} style={styles.chosenName}>
          {chosenLabel(checkout)}
        </Text>
        <View style={styles.priceLine}>
          <Text style={styles.price}>{formatUsdAmount(namePrice(tier, quote))}</Text>
          <Text style={styles.once}>once</Text>
        </View>
      </View>
      <PrimaryCta
        flex={isStacked}
        title="Claim name"
        trailing="arrow-forward"
        disabled={!isClaimable}
        onPress={() => goTo(1)}
      />
    </>,
    <>
      <BackCta onPress={goBack} />
      <PrimaryCta
        flex
        title={isLocal && !fiat.rail ? 'Continue' : `Continue · ${totalText(checkout)}`}
        disabled={!isPayable}
        onPress={() => goTo(2)}
      />
    </>,
    <>
      <BackCta onPress={goBack} />
      {checkout.isUnclear ? (
        <PrimaryCta flex title="Check again" loading={isBusy} onPress={() => void checkout.mayPay()} />
      ) : (
        <PrimaryCta
          flex
          title={isAtPartner ? 'Continue' : `Pay ${totalText(checkout)}`}
          icon={isAtPartner ? undefined : 'lock-closed'}
          disabled={!isPayable}
          loading={isBusy || checkout.isSearching}
          onPress={() => void (isLocal ? payLocal() : checkout.pay())}
        />
      )}
    </>,
  ];

  // Expanding the list writes to `place` without touching the step, so it survives a move to
  // another step and back.
  const steps = [
    <NameStep
      key="name"
      checkout={checkout}
      expanded={isExpanded}
      onExpand={(expanded) => onPlace({ ...place, isExpanded: expanded })}
    />,
    <PayStep key="pay" checkout={checkout} onEditName={() => goTo(0)} onVerify={verify} />,
    <ReviewStep key="review" checkout={checkout} onChangePayment={() => goTo(1)} onVerify={verify} />,
  ];

  // A search makes the guard busy as well, though it does not block `goTo`, which looks at
  // `isBusy` alone.
  return (
    <FlowGuard step={`wizard ${step}`} isBusy={isBusy || checkout.isSearching} isMoving={isBusy && !isLate}>
      <WizardPage step={step} forward={forward} onStep={goTo} onBack={goBack} bar={bars[step]}>
        {steps[step]}
      </WizardPage>
    </FlowGuard>
  );
};

/**
 * `wholeLine` follows `chosen` in the style array, so its basis of 100% replaces the zero basis
 * that `flex: 1` brings.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CK.bg },
  body: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: hp(0.6), paddingBottom: hp(3) },
  chosen: { flex: 1, gap: 2 },
  wholeLine: { flexBasis: '100%' },
  chosenName: { color: CK.textMuted, fontSize: typography.sizes.base },
  priceLine: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  price: { color: CK.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  once: { color: CK.textMuted, fontSize: typography.sizes.base },
});
