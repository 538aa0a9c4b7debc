/*
 * Shows a fixed guide to funding an account by buying USD from another user, and leads on to the
 * list of buy offers. The short way and the numbered steps are drawn from two constant lists, and
 * nothing is loaded or stored here. The only action of its own is the Next button, which uses the
 * same navigation object that the page frame is given.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Container } from '@/ui/Container';
import { whiteCard } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';

/**
 * The short form of the way, shown as a wrapping row of parts with an icon each. The texts also
 * serve as React keys, so no two may be equal. The hyphens belong to the texts and link a part to
 * the one after it.
 */
const WAY = ['Search Buy Offers -', 'Trade to Buy -', 'Receive Funds'];

/**
 * The order matters, because the number in front of a step is its place in this list plus one: the
 * first entry, at place 0, reads "1.". These texts are React keys as well and must differ from one
 * another.
 */
const STEPS = [
  'Search for buy offers with your desired payment method, currency, etc',
  'Click on the buy button next to the offer of your choice',
  'Send the funds to the trader according to their instructions',
  'Receive your USD in your QuimbelSarnix account',
];

/** How to fund an account by buying USD from another user. */
export const AddFundsP2P = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  // The icons take their colour as a prop and not from a style, so the theme is needed here
  // besides the styles.
  const { colors } = useTheme();
  return (
    <Container title="Add Funds (P2P)" navigation={navigation}>
      <Text style={styles.lead}>
        Use trusted peer-to-peer platform to fund your account with over 350+ payment methods
      </Text>
      <View style={styles.card}>
        <View style={styles.way}>
          {WAY.map((step) => (
            <View key={step} style={styles.part}>
              <MaterialCommunityIcons aria-hidden name="dots-circle" size={14} color={colors.primary} />
              <Text style={styles.partText}>{step}</Text>
            </View>
          ))}
        </View>
        <Text style={styles.note}>
          Note: To fund you account, you will be buying USD with your local currency using the payment method
          of your choice (over 350+ supported payment methods).
        </Text>
        <Text role="heading" aria-level={2} style={styles.title}>
          How to Add Funds with P2P
        </Text>
        {STEPS.map((step, place) => (
          <View key={step} style={styles.step}>
            <Text style={styles.number}>{`${place + 1}.`}</Text>
            <Text style={styles.text}>{step}</Text>
          </View>
        ))}
        <PrimaryButton
          title="Next"
          buttonStyle={styles.button}
          onPress={() => navigation.navigate('BuyOffersListing')}
        />
      </View>
    </Container>
  );
};

/**
 * Declared below the component, which works because it is first read when the component renders,
 * after the module has run. In a step, the number has a minimum width so that the texts line up,
 * and the text takes the remaining width and wraps there.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  lead: {
    marginBottom: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  card: { padding: 16, ...whiteCard },
  way: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 5,
    rowGap: 6,
    paddingHorizontal: 8,
    paddingVertical: 12,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.focusBg,
  },
  part: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  partText: {
    color: colors.primary,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.semibold,
  },
  note: {
    marginTop: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  title: {
    marginTop: spacing.xxl,
    marginBottom: spacing.xs,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  step: { flexDirection: 'row', gap: 8, marginTop: spacing.md },
  number: {
    minWidth: 18,
    color: colors.primary,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
    lineHeight: typography.lineHeights.normal,
  },
  text: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  button: { marginTop: spacing.xxxl, marginBottom: 0 },
}));
