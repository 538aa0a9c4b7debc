import type { ComponentProps } from 'react';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';

type ShortSelectProps = Omit<ComponentProps<typeof PrimaryDropdown<string>>, 'searchable' | 'onTapBeside'>;

/** A few words to choose from. A tap beside them leaves them open. */
export const ShortSelect = (select: ShortSelectProps) => (
  <PrimaryDropdown {...select} searchable={false} onTapBeside={() => undefined} />
);
