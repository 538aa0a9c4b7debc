/*
 * Runs the wizard that leads from a country to a payment or to an address of the user's own. The
 * choices made so far determine the list of steps, the wizard's index picks one of them, and that
 * step's key selects the body and the main button. Bodies report back by changing the choices,
 * which may change the steps in turn. Beside this, the screen watches for arriving money, reopens
 * recent deposits, and returns to the start after a deposit has been ordered.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { useWizard } from '@/agent/core/components/wizard/useWizard';
import { WizardFrame } from '@/agent/core/components/wizard/WizardFrame';
import { useAgentFund } from '@/agent/core/data/hooks';
import { useTabNavigation } from '@/agent/core/tabs';
import { AmountStep } from '../components/fund/AmountStep';
import { CountryStep } from '../components/fund/CountryStep';
import { DepositStep } from '../components/fund/DepositStep';
import { MethodStep } from '../components/fund/MethodStep';
import { NetworkStep } from '../components/fund/NetworkStep';
import { PartnerSheet } from '../components/fund/PartnerSheet';
import { RecentDeposits } from '../components/fund/RecentDeposits';
import { ReviewStep } from '../components/fund/ReviewStep';
import { depositsBegun } from '../data/depositsBegun';
import { useDepositArrival } from '../hooks/useDepositArrival';
import { useFundRows } from '../hooks/useFundRows';
import { useReopenDeposit, type ReopenProblem } from '../hooks/useReopenDeposit';
import {
  chooseRow,
  fundChips,
  fundSteps,
  isStepComplete,
  NOTHING_CHOSEN,
  paymentPlace,
  withPartners,
  type FundChoices,
} from '../rules/fundWizard';

/** Ten minutes of them. Each counts as activity: without an end, nobody would ever be signed out for want of it. */
const LOOKS_BEHIND = 40;

/** A problem that stays until the wizard shows another step. */
const useStepProblem = (step: string) => {
  const [problem, setProblem] = useState<ReopenProblem>();
  const [shownStep, setShownStep] = useState(step);
  // Setting state during the render makes React run the component again before it draws, so an old
  // problem never shows under a new step, as it could for a moment with an effect. On the second
  // run both steps are equal, which ends the loop.
  if (shownStep !== step) {
    setShownStep(step);
    setProblem(undefined);
  }
  return [problem, setProblem] as const;
};

/** Leads from a country and its currency to a way of paying that works there. */
export const AgentFund = () => {
  const navigation = useTabNavigation();
  const countries = useFundRows();
  const [chosen, setChoices] = useState<FundChoices>(NOTHING_CHOSEN);
  // Only `chosen` is kept in state. What the rows add is worked out on each render, so rows that
  // arrive or are refetched later take effect without being copied into the state.
  const choices = withPartners(chosen, countries.rows);
  const [isPickingPartner, setPickingPartner] = useState(false);
  const [isMoving, setMoving] = useState(false);
  const steps = fundSteps(choices);
  const wizard = useWizard(steps.length);
  // The index must stay below the number of steps, which shrinks or grows with the choices; that
  // is why `useWizard` is given the current length.
  const step = steps[wizard.index]!.key;
  const [problem, setProblem] = useStepProblem(step);
  const { row, network, amount } = choices;
  const isSeen = useIsFocused();
  const isAtAddress = step === 'deposit';
  const fund = useAgentFund({ prepareWallet: isAtAddress && network === 'hedera', isSeen });

  // Who has seen an address of their own may send money there at any time, and waits for it on other screens: their
  // balances follow it, too. This tab stays mounted behind them.
  const [isAwaiting, setAwaiting] = useState(false);
  // Once set, this stays true for as long as the screen is mounted, even when the user goes back
  // to an earlier step. The check of `isAwaiting` keeps it from setting state on each render.
  if (isAtAddress && !isAwaiting) setAwaiting(true);
  // Watches from here except while the address itself is in view. Address seen and then back on
  // the network step: true. On the address step with the tab in focus: false. On that step with
  // another screen in front: true again.
  useDepositArrival(fund.userId ?? undefined, isAwaiting && !(isSeen && isAtAddress), LOOKS_BEHIND);

  const { reopeningId, reopen } = useReopenDeposit({ ...fund, onProblem: setProblem });

  // Who has ordered a deposit would otherwise come back to a review that invites them to pay once more.
  const paid = useRef<FundChoices>(undefined);
  // The subscription is made once, yet this reads the step and choices of the latest render. It
  // goes back only if the review still shows what was paid for; the choices themselves are kept.
  const beginAnew = useEffectEvent(() => {
    if (step === 'review' && chosen === paid.current) wizard.goTo(0);
  });
  useEffect(() => depositsBegun.subscribe(() => beginAnew()), []);

  const change = (fields: Partial<FundChoices>) => setChoices((current) => ({ ...current, ...fields }));
  const isComplete = (index: number) => isStepComplete(steps[index]!.key, choices);
  // `AmountStep` also calls this on submit, which the disabled state of the main button doesn't
  // stop, so completeness is checked here too.
  const goOn = () => {
    if (isComplete(wizard.index)) wizard.goTo(wizard.index + 1);
  };

  // With 'choice' this runs twice: first to open the sheet of partners, then again from the sheet
  // with the partner picked. `paid` is set before any navigation, so it is in place by the time a
  // deposit begins on the next screen.
  const pay = (place: ReturnType<typeof paymentPlace>) => {
    if (!row) return;
    const { iso2: country, currency } = row;
    paid.current = chosen;
    if (place === 'choice') setPickingPartner(true);
    if (place === 'cash') navigation.navigate('AgentCashDeposit', { currency });
    if (place === 'owlpay') navigation.navigate('AgentDepositAccount');
    if (place === 'yellowcard') navigation.navigate('AgentYellowCardDeposit', { country, currency, amount });
  };

  // Bodies for all steps are made on each render and one is shown. The method step needs a row, so
  // it is null until a country is chosen.
  const bodies = {
    country: (
      <CountryStep
        {...countries}
        row={row}
        onChoose={(next) => wizard.choose(() => setChoices((current) => chooseRow(current, next)), 1)}
      />
    ),
    method: row ? (
      <MethodStep
        row={row}
        choices={choices}
        onWallet={() => wizard.choose(() => change({ method: 'wallet', way: undefined }), 2)}
        onDirect={() => {
          // Paying directly still needs a way of paying, so this stays on the step. The frame is
          // told of the added ways, and `onWay` is what goes on.
          tapFeedback();
          change({ method: 'direct' });
        }}
        onWay={(way) => wizard.choose(() => change({ way }), 2)}
      />
    ) : null,
    network: (
      <NetworkStep network={network} onChoose={(next) => wizard.choose(() => change({ network: next }), 3)} />
    ),
    deposit: <DepositStep network={network} fund={fund} onMoving={setMoving} />,
    amount: <AmountStep choices={choices} onChange={(text) => change({ amount: text })} onSubmit={goOn} />,
    review: <ReviewStep choices={choices} fee={fund.depositFee} />,
  };

  // The review is the one step whose button pays, and it is never disabled. The address step gets
  // no main button at all: `primary` is undefined there.
  const primary =
    step === 'review'
      ? { title: 'Proceed to payment', onPress: () => pay(paymentPlace(choices)), disabled: false }
      : { title: 'Continue', onPress: goOn, disabled: !isComplete(wizard.index) };

  return (
    <>
      <WizardFrame
        title="Fund"
        pill="1 USDq = $1"
        steps={steps}
        wizard={wizard}
        stepKey={step}
        isMoving={isMoving}
        isComplete={isComplete}
        chips={fundChips(choices, wizard.index)}
        showFooter={row !== undefined || wizard.index > 0}
        primary={isAtAddress ? undefined : { ...primary, loading: false }}
        onRefresh={() => Promise.all([fund.refetch(), countries.refetch()])}
        below={
          <RecentDeposits
            fund={fund}
            reopeningId={reopeningId}
            problem={problem}
            onContinue={(order) => void reopen(order)}
          />
        }
        added={step === 'method' && choices.method === 'direct' ? 'ways' : undefined}
      >
        {bodies[step]}
      </WizardFrame>
      <PartnerSheet visible={isPickingPartner} onSelect={pay} onClose={() => setPickingPartner(false)} />
    </>
  );
};
