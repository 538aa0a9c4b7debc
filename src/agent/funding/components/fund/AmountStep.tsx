/*
 * Asks for the amount to pay in the wizard. The amount lives in choices as a string and returns
 * through onChange; the form's submit goes straight to onSubmit, with no check here.
 */
import { Text } from 'react-native';
import { AmountEntry } from '@/agent/core/components/transfer/AmountEntry';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { useWizardStyles } from '@/agent/core/components/wizard/useWizardStyles';
import { Form } from '@/ui/Form';
import { amountLimits, type FundChoices } from '../../rules/fundWizard';

interface AmountStepProps {
  choices: FundChoices;
  onChange: (amount: string) => void;
  onSubmit: () => void;
}

export const AmountStep = ({ choices, onChange, onSubmit }: AmountStepProps) => {
  const styles = useWizardStyles();
  const { row, amount } = choices;
  // Empty while no row is chosen, which leaves the prefix empty too. USD shows as "$", another
  // currency as its own code.
  const currency = row?.currency ?? '';
  // Drawn only if there is something to tell.
  const limits = amountLimits(choices);
  return (
    <Form onSubmit={onSubmit}>
      <StepHeading title="How much?" hint={`The amount you'll pay in ${currency}.`} />
      <AmountEntry
        label={`Amount in ${currency}`}
        prefix={currency === 'USD' ? '$' : currency}
        autoFocus={amount === ''}
        value={amount}
        onChange={onChange}
      />
      {limits ? <Text style={styles.stepHint}>{limits}</Text> : null}
    </Form>
  );
};
