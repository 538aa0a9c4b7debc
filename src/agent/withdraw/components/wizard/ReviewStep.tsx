/*
 * Lists the method, destination, paying token and money figures for a last look before the person
 * goes on. It changes nothing: the values come from the wizard's choice and figures, and the
 * wording from methodWords. The amounts are taken as ready-made texts from the breakdown, the same
 * source the amount step uses, so both steps show the same numbers.
 */
import { Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { useTexts } from '@/agent/core/components/texts';
import { ReviewRow } from '@/agent/core/components/wizard/ReviewRow';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { useWizardStyles } from '@/agent/core/components/wizard/useWizardStyles';
import { WizardNote } from '@/agent/core/components/wizard/WizardNote';
import { countryName } from '@/agent/core/rules/countries';
import { hp, wp } from '@/core/theme/size';
import { MONEY_IN } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import type { WithdrawWizard } from '../../hooks/useWithdrawWizard';
import { methodWords } from './methodWords';

/**
 * Words the destination by method. Wallet and cash return early with fixed texts, as neither has a
 * payout country chosen in this wizard. What remains is treated as a bank payout and expects a
 * country and a currency, giving for example a flag with "Nigeria · NGN".
 */
const Destination = ({ choice: { method, country, currency } }: Pick<WithdrawWizard, 'choice'>) => {
  const styles = useStyles(createStyles);
  const shared = useWizardStyles();
  if (method === 'wallet') return <ReviewRow label="Network">Hedera</ReviewRow>;
  if (method === 'cash') return <ReviewRow label="Paid out in">Cash, in the country you pick next</ReviewRow>;
  return (
    <ReviewRow label="Paid out in">
      <View style={styles.place}>
        <Flag iso2={country ?? ''} width={20} />
        <Text style={shared.reviewText}>{`${countryName(country)} · ${currency}`}</Text>
      </View>
    </ReviewRow>
  );
};

/** The step that shows all facts of the withdrawal once more. */
export const ReviewStep = ({ wizard }: { wizard: WithdrawWizard }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { choice, figures } = wizard;
  const { token, amount, methodLabel } = figures;
  // Without a token or an amount there is nothing to sum up, so the step stays blank. The check
  // has to remain below the hooks, which must run in the same order on every render.
  if (!token || !amount) return null;
  // The fee row takes its label from here too, so label and value stay a pair. The note is shown
  // for cash only, although the amount step shows it whenever there is one.
  const { breakdown } = amount;
  const { reviewHint, important } = methodWords(choice);
  return (
    <>
      <StepHeading title="Review" hint={reviewHint} />
      <ReviewRow label="Method">{methodLabel}</ReviewRow>
      <Destination choice={choice} />
      <ReviewRow label="Pay from">{token.symbol}</ReviewRow>
      <ReviewRow label="Total deducted">{breakdown.deducted}</ReviewRow>
      <ReviewRow label={breakdown.feeLabel}>{breakdown.fee}</ReviewRow>
      <ReviewRow strong label="You'll receive" valueStyle={styles.receive}>
        {breakdown.receive}
      </ReviewRow>
      {choice.method === 'cash' ? <Text style={[texts.note, styles.note]}>{breakdown.note}</Text> : null}
      {important ? (
        <WizardNote icon="alert-circle-outline" title="Important">
          {important}
        </WizardNote>
      ) : null}
    </>
  );
};

/**
 * The place takes at least half of the row and is pushed to the right edge, flag and name
 * together.
 */
const createStyles = themed(() => ({
  place: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: wp(2),
    minWidth: '50%',
  },
  receive: { color: MONEY_IN, fontWeight: '800' },
  note: { marginTop: hp(1.2) },
}));
