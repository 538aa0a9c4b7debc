import type { ComponentProps } from 'react';
import { PrimaryDropdown } from '@/ui/PrimaryDropdown';

type ShortSelectProps = Omit<ComponentProps<typeof PrimaryDropdown<string>>, 'searchable' | 'onTapBeside'>;

/** A select field with a few words to choose from. A tap beside the list leaves it open. */
export const ShortSelect = (select: ShortSelectProps) => (
  <PrimaryDropdown {...select} searchable={false} onTapBeside={() => undefined} />
);
