import { useTheme } from '@/core/theme/ThemeContext';
import { OfferListing } from './OfferListing';

/** Offers of people who sell USD. */
export const Buy = () => (
  <OfferListing
    title="Buy USD"
    type="buy"
    buttonLabel="Buy"
    buttonColor={useTheme().colors.primary}
    emptyText="There are no offers available at the moment"
  />
);
