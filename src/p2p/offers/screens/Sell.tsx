import { Text } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { useOfferListingStyles } from '../components/listing/useOfferListingStyles';
import { OfferListing } from './OfferListing';

/** Offers of people who buy USD. */
export const Sell = () => {
  const styles = useOfferListingStyles();
  return (
    <OfferListing
      title="Sell USD"
      type="sell"
      buttonLabel="Sell"
      buttonColor={useTheme().colors.warning}
      empty={<Text style={styles.nothing}>No offers found</Text>}
    />
  );
};
