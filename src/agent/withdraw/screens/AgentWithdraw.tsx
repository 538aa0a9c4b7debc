/*
 * Leads through method, amount and review, then opens the screen that carries out a wallet or bank
 * withdrawal. The withdrawal hook holds the choices and the figures derived from them, while the
 * wizard hook holds the current step. Both are read on each render to select the body, the button
 * and the chips. No money moves here: the last button only navigates with parameters, or shows a
 * message for cash.
 */
import { useWizard } from '@/agent/core/components/wizard/useWizard';
import { WizardFrame, type WizardChip } from '@/agent/core/components/wizard/WizardFrame';
import { useAppNavigation } from '@/core/navigation/hooks';
import { ErrorState } from '@/ui/ErrorState';
import { AmountStep } from '../components/wizard/AmountStep';
import { MethodStep } from '../components/wizard/MethodStep';
import { ReviewStep } from '../components/wizard/ReviewStep';
import { useWithdrawWizard, type WithdrawWizard } from '../hooks/useWithdrawWizard';
import { methodStepTitle, withdrawHandOver } from '../rules/withdrawWizard';

const STEPS = [
  { key: 'method', label: 'Method' },
  { key: 'amount', label: 'Amount' },
  { key: 'review', label: 'Review' },
];
/**
 * These indexes must match the order of STEPS, of the buttons and of the list in isComplete, since
 * all of them are looked up by step.
 */
const [METHOD, AMOUNT, REVIEW] = [0, 1, 2];

/**
 * Sums up the earlier steps, each chip leading back to its own. The method appears from the amount
 * step on, the amount only in the review.
 */
const chipsOf = (step: number, { choice, figures }: WithdrawWizard): WizardChip[] => {
  const chips: WizardChip[] = [];
  if (step > METHOD) {
    const flag = choice.method === 'bank' ? choice.country : undefined;
    chips.push({ key: 'method', label: figures.methodLabel, step: METHOD, flag });
  }
  if (step === REVIEW && figures.amount && figures.amount.units > 0) {
    chips.push({ key: 'amount', label: figures.amount.unitsText, step: AMOUNT });
  }
  return chips;
};

const handOverTitle = ({ choice, figures }: WithdrawWizard) => {
  if (choice.method === 'bank') return 'Get bank payout quote';
  return choice.method === 'cash' ? 'Continue to cash pickup' : `Withdraw ${figures.amount?.unitsText ?? ''}`;
};

/**
 * Names the part that a choice or a typed amount has just added to the step, so that it is scrolled into view.
 */
const addedTo = (step: number, { choice, figures }: WithdrawWizard) => {
  // The country is part of the text, so choosing another one gives a new value. In the amount step
  // it is the kind of issue, which stays the same while typing doesn't change it.
  if (step === METHOD && choice.method === 'bank') return `country ${choice.country ?? ''}`;
  return step === AMOUNT ? figures.amount?.issue : undefined;
};

/** The first steps of a withdrawal: how the money leaves, which token pays, and how much. */
export const AgentWithdraw = () => {
  const navigation = useAppNavigation();
  const wizard = useWizard(STEPS.length);
  const withdrawal = useWithdrawWizard();
  const { choice, data, figures, message, setMessage } = withdrawal;
  // The second implies the first, and neither holds while balances are loading, so a refresh
  // disables the buttons until it is done.
  const { isMethodComplete, isAmountComplete } = figures;
  const step = wizard.index;

  const handOver = () => {
    if (!isAmountComplete) return;
    const next = withdrawHandOver(choice, figures);
    // A complete amount without a next screen means cash. Otherwise an earlier message is cleared
    // before leaving.
    setMessage(next ? undefined : "Cash pickup isn't available in the app yet. Choose another method.");
    // The route is compared in two separate lines so that TypeScript can match each route with its
    // own parameters.
    if (next?.route === 'AgentWithdrawWallet') navigation.navigate(next.route, next.params);
    if (next?.route === 'AgentWithdrawBank') navigation.navigate(next.route, next.params);
  };

  const buttons = [
    {
      title: methodStepTitle(choice, figures),
      disabled: !isMethodComplete,
      onPress: () => wizard.goTo(AMOUNT),
    },
    { title: 'Review withdrawal', disabled: !isAmountComplete, onPress: () => wizard.goTo(REVIEW) },
    { title: handOverTitle(withdrawal), disabled: !isAmountComplete, onPress: handOver },
  ];

  // During a retry this turns false although the old error may still be set, so the steps come
  // back while loading.
  const hasFailed = data.error !== undefined && !data.isLoading;
  // A failed read is handled before a missing wallet, and both before the steps, because without
  // balances the figures would mean nothing. The footer is hidden in the same two cases.
  const body = () => {
    if (hasFailed) {
      return (
        <ErrorState
          isPart
          title="Couldn't load your balance"
          message="Check your connection and try again."
          onRetry={() => void data.refetch()}
        />
      );
    }
    if (data.walletMissing) {
      return (
        <ErrorState
          isPart
          title="We couldn't set up your wallet yet."
          message="Pull down to try again, or contact support if it keeps happening."
          onRetry={() => void data.refetch()}
        />
      );
    }
    if (step === METHOD) return <MethodStep wizard={withdrawal} />;
    if (step === REVIEW) return <ReviewStep wizard={withdrawal} />;
    // Submitting from the amount field follows the same condition as the button, so the keyboard
    // can't skip ahead with an incomplete amount.
    return (
      <AmountStep
        wizard={withdrawal}
        onChangeMethod={() => wizard.goTo(METHOD)}
        onSubmit={isAmountComplete ? () => wizard.goTo(REVIEW) : undefined}
      />
    );
  };

  return (
    <WizardFrame
      title="Withdraw"
      pill="1 USDq = $1"
      onClose={navigation.canGoBack() ? () => navigation.goBack() : undefined}
      steps={STEPS}
      wizard={wizard}
      stepKey={STEPS[step]!.key}
      isComplete={(index) => [isMethodComplete, isAmountComplete, false][index]!}
      chips={chipsOf(step, withdrawal)}
      showFooter={!hasFailed && !data.walletMissing}
      primary={{ ...buttons[step]!, loading: false }}
      // While the review is open, the balance may change and no longer allow the amount.
      message={step === REVIEW ? (message ?? figures.amount?.issueText) : undefined}
      readings={hasFailed || data.walletMissing ? [] : data.readings}
      onRefresh={data.refetch}
      added={addedTo(step, withdrawal)}
    >
      {body()}
    </WizardFrame>
  );
};
