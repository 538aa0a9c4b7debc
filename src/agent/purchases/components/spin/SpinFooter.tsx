/*
 * Chooses the buttons from the phase of the bonus spin: the way on after keeping, the choice
 * between re-spin and keep for a wallet at rest, or else the spin button. It changes nothing
 * itself; presses call into useBonusSpin or the parent, and the new phase brings the next set of
 * buttons.
 */
import { useEffect } from 'react';
import { SecondaryCta } from '@/agent/core/components/Cta';
import { holdTapsBriefly } from '@/platform/heldTaps';
import type { useBonusSpin } from '../../hooks/useBonusSpin';
import { BottomBar } from '../kit/BottomBar';
import { PrimaryCta } from '../kit/PrimaryCta';
import { AccentCta } from './AccentCta';

interface SpinFooterProps {
  bonus: ReturnType<typeof useBonusSpin>;
  onMyAgents: () => void;
  onNext: () => void;
}

/** The buttons below the wheel: to spin, or to keep what was drawn. */
export const SpinFooter = ({ bonus, onMyAgents, onNext }: SpinFooterProps) => {
  // The effect below has to stay above the early returns, since hooks must run on every render.
  const { phase, respinsLeft, hasNextSpin } = bonus;
  // A new button takes the place of the old one, which a finger may be about to tap.
  useEffect(() => holdTapsBriefly(), [hasNextSpin]);
  // Tested before the draw, because a draw that is still set would bring back the buttons for
  // keeping it.
  if (phase === 'kept') {
    return hasNextSpin ? (
      <BottomBar>
        <SecondaryCta title="My agents" onPress={onMyAgents} />
        <PrimaryCta flex title="Next spin" icon="refresh" onPress={onNext} />
      </BottomBar>
    ) : (
      <BottomBar>
        <PrimaryCta flex title="See my agents" trailing="arrow-forward" onPress={onMyAgents} />
      </BottomBar>
    );
  }
  if (bonus.draw && phase !== 'spinning') {
    // While the wallet is being kept, Re-spin is disabled so that it cannot be swapped midway.
    const isKeeping = phase === 'keeping';
    return (
      <BottomBar>
        {respinsLeft > 0 ? (
          <SecondaryCta
            title="Re-spin"
            aria-label={`Re-spin, ${respinsLeft} left`}
            icon="refresh"
            disabled={isKeeping}
            onPress={bonus.spin}
          />
        ) : null}
        <PrimaryCta flex title="Keep this wallet" icon="checkmark" loading={isKeeping} onPress={bonus.keep} />
      </BottomBar>
    );
  }
  // Reached before the first draw and during a spin, including a re-spin with the earlier draw
  // still set.
  const isSpinning = phase === 'spinning';
  return (
    <BottomBar>
      <AccentCta
        flex
        title={isSpinning ? 'Spinning…' : 'Spin'}
        icon="sync"
        loading={isSpinning}
        disabled={!bonus.canSpin}
        onPress={bonus.spin}
      />
    </BottomBar>
  );
};
