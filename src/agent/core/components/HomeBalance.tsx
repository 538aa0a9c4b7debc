/*
 * Draws a hero card with the total of the user's assets, an eye that hides or shows it, and a
 * button that leads to the whole list. The assets and the visibility come in as props, so the card
 * keeps no state and passes taps on through its callbacks. Loading and failure are settled first;
 * loaded assets alone get a sum and a note on what they consist of.
 */
import { hp } from '@/core/theme/size';
import { BalanceEye } from '@/ui/BalanceEye';
import { CardButton } from '@/ui/CardButton';
import { HeroCard, HeroChip, HeroLine, HeroSum, HeroText } from '@/ui/HeroCard';
import type { useAgentAssets } from '../data/hooks';
import { escrowed } from '../rules/escrow';
import { formatAmount, formatTotal, HIDDEN_BALANCE, SOME_UNREAD } from '../rules/formats';

interface HomeBalanceProps {
  assets: ReturnType<typeof useAgentAssets>;
  showBalance: boolean;
  onToggle: () => void;
  onViewAssets: () => void;
}

/**
 * The first case that applies wins: an incomplete read comes before escrow, and escrow before the
 * count. With 3 owned assets and nothing in escrow the note is "Across 3 tokens"; with some USDq
 * in escrow it names that amount instead.
 */
const noteOn = ({ usdq, lockedFunds, ownedAssets, isPartial }: HomeBalanceProps['assets']): string => {
  if (isPartial) return SOME_UNREAD;
  const escrow = escrowed(usdq, lockedFunds);
  if (escrow) return `${formatAmount(escrow)} USDq in escrow`;
  const count = ownedAssets.length;
  if (count === 0) return 'Fund your wallet to get started';
  return `Across ${count} ${count === 1 ? 'token' : 'tokens'}`;
};

/** What the user owns, in one figure. */
export const HomeBalance = ({ assets, showBalance, onToggle, onViewAssets }: HomeBalanceProps) => {
  const total = () => {
    if (assets.isLoading) return <HeroSum note="" />;
    if (assets.error) {
      return (
        <HeroSum
          sum="—"
          note="Couldn't load your balance. Tap to retry."
          onRetry={() => void assets.refetch()}
        />
      );
    }
    // Hiding covers the note as well as the sum, because the note can itself give an amount or a
    // count.
    return (
      <HeroSum
        sum={showBalance ? formatTotal(assets) : HIDDEN_BALANCE}
        note={showBalance ? noteOn(assets) : HIDDEN_BALANCE}
      />
    );
  };

  return (
    <HeroCard>
      <HeroLine>
        <HeroChip icon="sparkles" label="Agent Wallet" />
        <BalanceEye isShown={showBalance} onPress={onToggle} />
      </HeroLine>
      <HeroText style={{ marginTop: hp(2) }}>Total balance</HeroText>
      {total()}
      <CardButton
        tone="glass"
        title="View all assets"
        trailing="chevron-forward"
        buttonStyle={{ marginTop: hp(2) }}
        onPress={onViewAssets}
      />
    </HeroCard>
  );
};
