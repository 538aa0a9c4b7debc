/*
 * Shows the withdrawable dollar total on a hero card, with an eye button that swaps the figure for
 * a placeholder.
 */
import { useState } from 'react';
import { HIDDEN_BALANCE } from '@/agent/core/rules/formats';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { BalanceEye } from '@/ui/BalanceEye';
import { HeroCard, HeroLine, HeroSum, HeroText } from '@/ui/HeroCard';
import { floor2 } from '../../rules/cents';

/** The total that can be withdrawn. */
export const BalanceCard = ({ usd, isLoading }: { usd: number; isLoading: boolean }) => {
  // Kept in this component alone, so the balance is visible again after a remount.
  const [isShown, setShown] = useState(true);
  // Hiding replaces just the text. While loading, the sum and unit below are both undefined
  // whatever the eye says, so no early total appears.
  const shown = isShown ? formatUsdAmount(floor2(usd)) : HIDDEN_BALANCE;
  return (
    <HeroCard style={{ marginBottom: hp(2.2) }}>
      <HeroLine>
        <HeroText>Available to withdraw</HeroText>
        <BalanceEye what="balance" isShown={isShown} onPress={() => setShown(!isShown)} />
      </HeroLine>
      <HeroSum
        sum={isLoading ? undefined : shown}
        unit={isLoading ? undefined : 'USD'}
        size={hp(3.4)}
        width={wp(58)}
      />
    </HeroCard>
  );
};
