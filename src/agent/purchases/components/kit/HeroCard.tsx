import type { PropsWithChildren } from 'react';
import { HeroCard as BrandCard } from '@/ui/HeroCard';
import { CK } from './colors';

/** The card at the head of the checkout, for the name or the sum. */
export const HeroCard = ({ children }: PropsWithChildren) => (
  <BrandCard accent={CK.accent}>{children}</BrandCard>
);
