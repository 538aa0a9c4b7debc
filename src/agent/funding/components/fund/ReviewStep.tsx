/*
 * Sums up the choices of the wizard: country, method and costs. It works out nothing itself, as
 * `methodLabel` and `costRows` derive their texts from the same `choices`.
 */
import { Text, View } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { ReviewRow } from '@/agent/core/components/wizard/ReviewRow';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { useWizardStyles } from '@/agent/core/components/wizard/useWizardStyles';
import { WizardNote } from '@/agent/core/components/wizard/WizardNote';
import type { FeeConfig } from '@/agent/core/data/records/ledger';
import { wp } from '@/core/theme/size';
import { costRows, methodLabel, type FundChoices } from '../../rules/fundWizard';

/**
 * `as const` keeps 'row' and 'center' as literal types, which a style needs. `flexShrink` lets a
 * long country name give way within its line.
 */
const FROM = { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: wp(2) } as const;

/**
 * `fee` may be missing and is handed to `costRows` as it is. Without a `row` the name stays blank.
 * The labels from `costRows` serve as keys, so they must differ from one another.
 */
export const ReviewStep = ({ choices, fee }: { choices: FundChoices; fee?: FeeConfig }) => {
  const styles = useWizardStyles();
  const { row } = choices;
  return (
    <>
      <StepHeading title="Review" />
      <ReviewRow label="From">
        <View style={FROM}>
          <Flag iso2={row?.iso2 ?? ''} width={22} />
          <Text style={styles.reviewText}>{row?.name}</Text>
        </View>
      </ReviewRow>
      <ReviewRow label="Method">{methodLabel(choices)}</ReviewRow>
      {costRows(choices, fee).map(({ label, value, strong }) => (
        <ReviewRow key={label} label={label} strong={strong}>
          {value}
        </ReviewRow>
      ))}
      <WizardNote icon="shield-checkmark-outline">
        Your payment details are encrypted. We hand payment off to our payment providers and never store your
        card or bank details.
      </WizardNote>
    </>
  );
};
