/*
 * Shows the account's funding address under one line of explanation; AddFundsCryptoPaym does the
 * actual work and gets the navigation from here.
 */
import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { AddFundsCryptoPaym } from '../components/menus/AddFundsCryptoPaym';
import { useDepositStyles } from '../components/menus/depositStyles';

/** Putting money in from an outside wallet. */
export const PaymentNetwork = () => {
  const navigation = useAppNavigation();
  // The same deposit styles as on the crypto address pages, which keeps the spacing and lead text
  // alike.
  const styles = useDepositStyles();
  return (
    <Container title="Add Funds via Payment Networks" navigation={navigation}>
      <View style={styles.content}>
        <Text style={styles.lead}>Fund your account wth USDT on Polygon using this wallet address.</Text>
        <AddFundsCryptoPaym navigation={navigation} />
      </View>
    </Container>
  );
};
