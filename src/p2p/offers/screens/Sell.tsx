import { useTheme } from '@/core/theme/ThemeContext';
import { OfferListing } from './OfferListing';

/** Offers of people who buy USD. */
export const Sell = () => (
  <OfferListing title="Sell USD" type="sell" buttonLabel="Sell" buttonColor={useTheme().colors.warning} />
);
