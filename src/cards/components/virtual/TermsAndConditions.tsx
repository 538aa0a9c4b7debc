/*
 * Draws the titled box for the terms, without props or state.
 */
import { Text, View } from 'react-native';
import { useVirtualCardStyles } from './useVirtualCardStyles';

export const TermsAndConditions = () => {
  const styles = useVirtualCardStyles();
  return (
    <View style={styles.terms}>
      <Text style={styles.termsTitle}>Terms And Conditions</Text>
    </View>
  );
};
