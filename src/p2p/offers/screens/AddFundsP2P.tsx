import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { Button } from '@/ui/Button';
import { raised } from '@/ui/cardTokens';
import { Container } from '@/ui/Container';
import { CustomText } from '@/ui/CustomText';

const WAY = ['Search Buy Offers -', 'Trade to Buy -', 'Receive Funds'];

const STEPS = [
  '1. Search for buy offers with your desired payment method, currency, etc',
  '2. Click on the buy button next to the offer of your choice',
  '3. Send the funds to the trader according to their instructions',
  '4. Receive your USD in your QuimbelSarnix account',
];

/** How to fund an account by buying USD from another user. */
export const AddFundsP2P = () => {
  const navigation = useAppNavigation();
  return (
    <Container title="Add Funds (P2P)" navigation={navigation}>
      <View style={styles.page}>
        <CustomText style={styles.lead}>
          Use trusted peer-to-peer platform to fund your account with over 350+ payment methods
        </CustomText>
        <View style={styles.card}>
          <View style={styles.way}>
            {WAY.map((step) => (
              <View key={step} style={styles.step}>
                <MaterialCommunityIcons aria-hidden name="dots-circle" size={wp(4.5)} color={Colors.purple} />
                <CustomText style={styles.stepText}>{step}</CustomText>
              </View>
            ))}
          </View>
          <CustomText style={styles.text}>
            Note: To fund you account, you will be buying USD with your local currency using the payment
            method of your choice (over 350+ supported payment methods).
          </CustomText>
          <CustomText style={styles.title}>How to Add Funds with P2P</CustomText>
          {STEPS.map((step) => (
            <CustomText key={step} style={styles.text}>
              {step}
            </CustomText>
          ))}
          <Button
            placeholder="Next"
            width={90}
            buttonStyle={styles.button}
            onPress={() => navigation.navigate('BuyOffersListing')}
          />
        </View>
      </View>
    </Container>
  );
};

// `CustomText` takes its sizes in percent of the window's width.
const styles = StyleSheet.create({
  page: { paddingHorizontal: wp(5), paddingBottom: wp(8) },
  lead: { marginVertical: wp(3), color: Colors.darkGray, fontSize: 4 },
  card: {
    padding: wp(5),
    borderRadius: 16,
    backgroundColor: Colors.white,
    ...raised(Colors.black),
  },
  way: { flexDirection: 'row', flexWrap: 'wrap', columnGap: wp(2), rowGap: wp(1), marginBottom: wp(4) },
  step: { flexDirection: 'row', alignItems: 'center', gap: wp(1) },
  stepText: { fontFamily: 'MontserratSemiBold', fontSize: 3.6 },
  text: { marginBottom: wp(3), fontSize: 3.8 },
  title: { marginTop: wp(2), marginBottom: wp(3), fontFamily: 'MontserratBold', fontSize: 4.4 },
  button: { alignSelf: 'center', width: '100%', marginTop: wp(3) },
});
