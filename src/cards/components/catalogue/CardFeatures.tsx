/*
 * Lists the features of the chosen card as rows that appear one after another, and explains a
 * feature in a dialog. CardFeatures works out the coupon fee for the rows that hold a price and
 * keeps the feature being explained. FeatureRow only draws, and reports a tap on its info button
 * through onInfo.
 */
import { useState } from 'react';
import { Animated, Modal, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useEntrance } from '@/ui/useEntrance';
import { couponFeeOf, type CardFeature, type CardProduct, type CouponDiscounts } from '../../rules/catalogue';
import { useCardOptionStyles } from './useCardOptionStyles';

/**
 * With these two numbers the rows start in turn and overlap: the row at place 2 is given 2 * 150 =
 * 300 ms, just when the first has had its 300 ms.
 */
const FADE_MS = 300;
const FADES_APART_MS = 150;

interface FeatureRowProps {
  feature: CardFeature;
  /**
   * The position in the list, from 0, which sets the row's turn to appear.
   */
  place: number;
  /**
   * The last row goes without the dividing line, as nothing follows it.
   */
  isLast: boolean;
  /** The fee that a coupon leaves to pay. */
  couponFee?: number | string;
  onInfo: () => void;
}

/**
 * A coupon fee is compared with undefined and not tested for truth, because 0 is a real fee. A
 * value of 50 with a coupon fee of 0 shows "$50" struck through and "$0" beside it; without a
 * coupon fee only "$50" appears, in the normal style.
 */
const FeatureRow = ({ feature, place, isLast, couponFee, onInfo }: FeatureRowProps) => {
  const styles = useCardOptionStyles();
  const { colors } = useTheme();
  const entrance = useEntrance(0, FADE_MS, place * FADES_APART_MS);
  const { label, value } = feature;
  // The type of the value decides how it is shown: a number is money and gets the "$" and the cash
  // icon, while a text is shown as it stands. A fee stored as text would lose both, and its coupon
  // fee too.
  const isFee = typeof value === 'number';
  return (
    <Animated.View style={[styles.feature, !isLast && styles.line, entrance]}>
      <View style={styles.disc}>
        <Ionicons name={isFee ? 'cash-outline' : 'checkmark-circle'} size={20} color={colors.primary} />
      </View>
      <View style={styles.featureTexts}>
        <Text style={styles.featureLabel}>{label}</Text>
        <View style={styles.featureValues}>
          <Text style={[styles.featureValue, couponFee !== undefined && styles.oldFee]}>
            {isFee ? `$${value}` : value}
          </Text>
          {couponFee === undefined ? null : (
            <Text style={[styles.featureValue, styles.newFee]}>{`$${couponFee}`}</Text>
          )}
        </View>
      </View>
      <TouchableOpacity role="button" aria-label={`About ${label}`} style={styles.info} onPress={onInfo}>
        <Ionicons name="information-circle-outline" size={22} color={colors.textMuted} />
      </TouchableOpacity>
    </Animated.View>
  );
};

interface CardFeaturesProps {
  card: CardProduct;
  couponDiscounts: CouponDiscounts;
}

/** What a card costs and can do; each row has an explanation. */
export const CardFeatures = ({ card, couponDiscounts }: CardFeaturesProps) => {
  // The key of a row includes the card's title, so choosing another card mounts new rows and their
  // entrance runs again, even where two cards share a feature label.
  const styles = useCardOptionStyles();
  // Holds the feature whose explanation is open; undefined means that the dialog is closed, so no
  // separate flag can disagree with it.
  const [explained, setExplained] = useState<CardFeature>();
  const close = () => setExplained(undefined);
  return (
    <View>
      <Text role="heading" style={styles.heading}>
        ✨ Card Features
      </Text>
      <View style={styles.features}>
        {card.features.map((feature, place) => (
          <FeatureRow
            key={`${card.title} ${feature.label}`}
            feature={feature}
            place={place}
            isLast={place === card.features.length - 1}
            couponFee={typeof feature.value === 'number' ? couponFeeOf(card, couponDiscounts) : undefined}
            onInfo={() => setExplained(feature)}
          />
        ))}
      </View>
      <Modal transparent visible={explained !== undefined} animationType="fade" onRequestClose={close}>
        <View style={styles.backdrop}>
          <View role="dialog" aria-modal aria-label={explained?.label} style={styles.dialog}>
            <Text role="heading" style={styles.dialogTitle}>
              {explained?.label}
            </Text>
            <Text style={styles.dialogText}>{explained?.description}</Text>
            <PrimaryButton title="Close" buttonStyle={styles.action} onPress={close} />
          </View>
        </View>
      </Modal>
    </View>
  );
};
