/*
 * Shows the card's picture beside its kind and price, with a button that explains the price in an
 * alert. The price is formatted once and used in both the row and the alert, so the two agree. The
 * space for it is also worked out beforehand and handed to LargeSum with the wanted size.
 */
import { Image, Text, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { LargeSum } from '@/ui/LargeSum';
import { VIRTUAL_CARD_APPLICATION_FEE } from '../../rules/virtualCardSettings';
import { cardPictures } from '../cardPictures';
import { useVirtualCardStyles } from './useVirtualCardStyles';

/**
 * Two decimals are kept, so a fee of 10 would read $10.00.
 */
const PRICE = `$${VIRTUAL_CARD_APPLICATION_FEE.toFixed(2)}`;

/** What the picture, the button that explains the price, and the margins leave. */
const PRICE_WIDTH = wp(50) - 76;

/**
 * Only informs: its one button has no handler, so closing the alert changes nothing.
 */
const explainFee = () =>
  showAlert(
    'Application Fee',
    `The ${PRICE} is the virtual card application fee. This will be deducted from your account balance when you submit your application.`,
    [{ text: 'Got it' }],
  );

/** The virtual card that is applied for, and what it costs. */
export const VirtualCardDisplay = () => {
  const styles = useVirtualCardStyles();
  const { colors, typography } = useTheme();
  return (
    <View style={styles.display}>
      <Image source={cardPictures.virtual} resizeMode="contain" style={styles.picture} aria-hidden />
      <View style={styles.displayTexts}>
        <Text style={styles.kind}>VIRTUAL</Text>
        <View style={styles.priceRow}>
          <LargeSum text={PRICE} size={typography.sizes.xxl} width={PRICE_WIDTH} />
          <Pressable role="button" aria-label="Application Fee" style={styles.priceInfo} onPress={explainFee}>
            <Ionicons name="information-circle-outline" size={22} color={colors.primary} />
          </Pressable>
        </View>
      </View>
    </View>
  );
};
