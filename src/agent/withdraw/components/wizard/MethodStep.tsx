/*
 * Offers the ways to withdraw as a group of radio cards under the total balance. Each card takes
 * its state from the wizard and reports a press through chooseMethod, so the wizard alone decides
 * which one is active. Choosing the bank card unfolds the country picker inside it, and the cash
 * card exists only when its flag is on.
 */
import { View } from 'react-native';
import { ChoiceCard } from '@/agent/core/components/wizard/ChoiceCard';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { formatDecimals } from '@/agent/core/rules/numbers';
import { AGENTS_ENABLE_CASH_WITHDRAW } from '@/core/config/appConfig';
import { CASH_MAX, type WithdrawWizard } from '../../hooks/useWithdrawWizard';
import { CASH_WITHDRAW_MIN, WITHDRAW_METHOD_LABEL, type WithdrawMethod } from '../../rules/methods';
import { formatFeeRate } from '../../rules/withdrawFees';
import { BalanceCard } from './BalanceCard';
import { CountryPicker } from './CountryPicker';
import { METHOD_ICON } from './methodWords';

/**
 * Formats the two cash limits without decimals, so that they fit in the pill of the card.
 */
const wholeDollars = (value: number) => `$${formatDecimals(value, 0)}`;

/** The step that asks how the money is to leave. */
export const MethodStep = ({ wizard }: { wizard: WithdrawWizard }) => {
  const { choice, data, figures, chooseMethod } = wizard;
  // Props that the cards have in common, spread first so that each card adds only its own texts.
  // The entry in figures.blocked does two jobs: a non-empty text disables the card and is also the
  // reason given on it. No entry leaves the card open.
  const card = (method: WithdrawMethod) => ({
    active: choice.method === method,
    icon: METHOD_ICON[method],
    title: WITHDRAW_METHOD_LABEL[method],
    disabled: Boolean(figures.blocked[method]),
    blockedText: figures.blocked[method],
    onPress: () => chooseMethod(method),
  });
  // Decides whether the picker is shown, and with it the pill. Once the bank minimum is known the
  // picker prints it, so the pill saying that it depends on the country is dropped.
  const isBank = choice.method === 'bank';
  // When this comes out empty, the wallet badge says that a fee applies without naming a rate.
  const rate = formatFeeRate(data.withdrawFee);
  return (
    <>
      <BalanceCard usd={data.totalWithdrawable} isLoading={data.isLoading} />
      <StepHeading
        title="Choose a withdrawal method"
        hint="Minimum, fees and the tokens you can use depend on the method."
      />
      <View role="radiogroup" aria-label="Withdrawal method">
        <ChoiceCard
          {...card('wallet')}
          badge={rate ? `${rate} platform fee` : 'Platform fee applies'}
          text="Send USDq or USDC to your own Hedera wallet."
          meta={['5 to 15 minutes', 'Pays from: USDq or USDC', 'Works in any country']}
          pill="Min $1"
        />
        <ChoiceCard
          {...card('bank')}
          badge="Partner fees apply"
          text="Paid into your bank or mobile money account in that country's currency. Pick your country to see its minimum."
          meta={['1 to 3 business days', 'Pays from: the local token (e.g. NGNq)']}
          pill={isBank && figures.bankMinimum ? undefined : 'Min depends on country'}
        >
          {isBank ? <CountryPicker wizard={wizard} /> : null}
        </ChoiceCard>
        {AGENTS_ENABLE_CASH_WITHDRAW ? (
          <ChoiceCard
            {...card('cash')}
            badge="Partner fees apply"
            text="Collect cash in local currency at a partner location. Bring the reference number and a photo ID."
            meta={['Same day', 'Pays from: USDq or your local tokens']}
            pill={`${wholeDollars(CASH_WITHDRAW_MIN)} to ${wholeDollars(CASH_MAX)} per withdrawal`}
          />
        ) : null}
      </View>
    </>
  );
};
