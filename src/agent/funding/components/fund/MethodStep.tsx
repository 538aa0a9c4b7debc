/*
 * Offers the ways of paying as two levels of radio cards: external wallet or direct payment, and
 * beneath direct payment the bank or cash. It holds no state: `choices` says which cards are
 * active, and a press goes to one of the caller's callbacks. What `row` supports decides which of
 * the direct cards appear.
 */
import { View } from 'react-native';
import { ChoiceCard } from '@/agent/core/components/wizard/ChoiceCard';
import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { wp } from '@/core/theme/size';
import type { FundRow } from '../../rules/fundRows';
import { methodHint, type DirectWay, type FundChoices } from '../../rules/fundWizard';

interface MethodStepProps {
  /**
   * Comes beside `choices`, in which a row may be missing, so the cards can count on having one.
   */
  row: FundRow;
  choices: FundChoices;
  onWallet: () => void;
  onDirect: () => void;
  onWay: (way: DirectWay) => void;
}

export const MethodStep = ({ row, choices, onWallet, onDirect, onWay }: MethodStepProps) => {
  // `method` opens the inner group and `way` marks a card in it. The group goes by `method` and
  // not by `row.walletOnly`, so the caller has to keep 'direct' from being chosen for a
  // wallet-only row. A row with `bankRoute` but no `cashIn` gets a group of one card.
  const { method, way } = choices;
  return (
    <View role="radiogroup" aria-label="Payment method">
      <StepHeading title="Payment method" hint={methodHint(row)} />
      <ChoiceCard
        active={method === 'wallet'}
        icon="wallet-outline"
        title="Deposit from External Wallet"
        badge="Network fees only"
        text="Send USDC from your external wallet."
        meta={['5-15 minutes', 'Secure']}
        onPress={onWallet}
      />
      {row.walletOnly ? null : (
        <ChoiceCard
          active={method === 'direct'}
          icon="card-outline"
          title="Direct Payment"
          badge="No platform fees"
          text="Fund with a bank transfer. Set it up once, reuse it for every deposit."
          meta={['One-time setup', 'Secure']}
          onPress={onDirect}
        />
      )}
      {method === 'direct' ? (
        <View role="radiogroup" aria-label="Direct Payment" style={{ marginLeft: wp(5) }}>
          {row.bankRoute ? (
            <ChoiceCard
              active={way === 'bank'}
              icon="business-outline"
              title="Local Bank / Mobile Money"
              text="Pay in your local currency from your bank or a mobile money wallet."
              onPress={() => onWay('bank')}
            />
          ) : null}
          {row.cashIn ? (
            <ChoiceCard
              active={way === 'cash'}
              icon="cash-outline"
              title="Cash"
              text="Deposit cash at a store near you."
              onPress={() => onWay('cash')}
            />
          ) : null}
        </View>
      ) : null}
    </View>
  );
};
