/*
 * Lays out the first step of the checkout: the preview, the choice of tier, and below it the panel
 * that belongs to that tier. All parts share one checkout flow, so typing in a panel shows in the
 * preview at once.
 */
import { View } from 'react-native';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { BonusBanner } from '../kit/BonusBanner';
import { checkoutStyles } from './checkoutStyles';
import { CustomName } from './CustomName';
import { NameHero } from './NameHero';
import { PremiumNames } from './PremiumNames';
import { TierCards } from './TierCards';

interface NameStepProps {
  checkout: AgentCheckoutFlow;
  /** Whether all premium names are shown. */
  expanded: boolean;
  /**
   * The parent owns the expanded state; this step only reports changes.
   */
  onExpand: (expanded: boolean) => void;
}

export const NameStep = ({ checkout, expanded, onExpand }: NameStepProps) => (
  <View style={checkoutStyles.step}>
    <NameHero checkout={checkout} />
    <TierCards
      tier={checkout.tier}
      onChoose={(tier) => {
        // Folds the premium list on every choice of tier, so that coming back to it starts with
        // the short list.
        onExpand(false);
        checkout.setTier(tier);
      }}
    />
    {checkout.tier === 'custom' ? (
      <CustomName checkout={checkout} />
    ) : (
      <PremiumNames checkout={checkout} expanded={expanded} onExpand={onExpand} />
    )}
    <BonusBanner />
  </View>
);
