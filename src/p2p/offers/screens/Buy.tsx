import { useTheme } from '@/core/theme/ThemeContext';
import { EmptyState } from '@/ui/EmptyState';
import { OfferListing } from './OfferListing';

/** Offers of people who sell USD. */
export const Buy = () => (
  <OfferListing
    title="Buy USD"
    type="buy"
    buttonLabel="Buy"
    buttonColor={useTheme().colors.primary}
    empty={
      <EmptyState
        icon="pricetags-outline"
        title="No offers found"
        subtitle="There are no offers available at the moment"
      />
    }
  />
);
