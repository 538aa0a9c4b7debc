import type { ComponentProps } from 'react';
import { ActionTile } from '@/ui/ActionTile';

type QuickActionCardProps = Pick<ComponentProps<typeof ActionTile>, 'label' | 'icon' | 'color' | 'onPress'>;

/** The way to another screen of the store. */
export const QuickActionCard = (tile: QuickActionCardProps) => <ActionTile isRaised isWide {...tile} />;
