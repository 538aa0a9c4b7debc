import type { PropsWithChildren } from 'react';
import { HeroCard as BrandCard } from '@/ui/HeroCard';
import { CK } from './colors';

/** The card for what the checkout is about. */
export const HeroCard = ({ children }: PropsWithChildren) => (
  <BrandCard accent={CK.accent}>{children}</BrandCard>
);
