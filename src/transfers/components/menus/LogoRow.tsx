/*
 * Keeps a table of partner logos and draws them in two ways: several in a row that wraps, each
 * above its name, or a single one beside its name. Callers pass names only, and the type of those
 * names comes from the table, so a name without a picture does not compile. The name is the key of
 * the table and the text on the screen at once.
 */
import { Image, Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * Each path is written out in full because the React Native bundler resolves require calls at
 * build time and cannot follow a path put together at run time. Changing a key changes the text
 * the user reads.
 */
const LOGOS = {
  Visa: require('../../../../assets/images/partners/visa.png'),
  Mastercard: require('../../../../assets/images/partners/mastercard.png'),
  'Apple Pay': require('../../../../assets/images/partners/apple-pay.png'),
  'Google Pay': require('../../../../assets/images/partners/google-pay.png'),
  'Cash App': require('../../../../assets/images/partners/cash-app.png'),
  Venmo: require('../../../../assets/images/partners/venmo.png'),
  'Bank transfer': require('../../../../assets/images/partners/bank-transfer.png'),
  SEPA: require('../../../../assets/images/partners/sepa.png'),
  Polygon: require('../../../../assets/images/partners/polygon.png'),
  Coinbase: require('../../../../assets/images/partners/coinbase.png'),
  Binance: require('../../../../assets/images/partners/binance.png'),
  KuCoin: require('../../../../assets/images/partners/kucoin.png'),
  Robinhood: require('../../../../assets/images/partners/robinhood.png'),
  'USDT on Polygon (POS)': require('../../../../assets/images/partners/usdt.png'),
};

/**
 * Follows the table by itself: a new entry there is at once a valid name.
 */
type LogoName = keyof typeof LOGOS;

/** Exchanges and wallets that money can come from or go to. */
export const EXCHANGES: LogoName[] = ['Polygon', 'Coinbase', 'Binance', 'KuCoin', 'Robinhood'];

/** The companies with which a way to pay works, each as a logo over its name. */
export const LogoRow = ({ names }: { names: LogoName[] }) => {
  // The name is also the React key, so a list must not hold the same name twice. The picture is
  // hidden from screen readers because the name below it already says the same.
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {names.map((name) => (
        <View key={name} style={styles.partner}>
          <Image source={LOGOS[name]} style={styles.logo} aria-hidden />
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  );
};

/** One logo with its name beside it. */
export const LogoLine = ({ name }: { name: LogoName }) => {
  // Uses the same table with a smaller picture, 32 instead of 44, to suit a single line of text.
  const styles = useStyles(createStyles);
  return (
    <View style={styles.line}>
      <Image source={LOGOS[name]} style={styles.smallLogo} aria-hidden />
      <Text style={styles.lineText}>{name}</Text>
    </View>
  );
};

/**
 * A partner takes at least a fifth of the width, so at most five fit in a line, as many as
 * EXCHANGES has, and a sixth wraps to the next. A name wider than its fifth widens its cell, and
 * fewer fit then.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.md },
  partner: { minWidth: '20%', alignItems: 'center', paddingHorizontal: 2 },
  logo: { width: 44, height: 44 },
  name: {
    marginTop: spacing.xs,
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    textAlign: 'center',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.md },
  smallLogo: { width: 32, height: 32 },
  lineText: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
}));
