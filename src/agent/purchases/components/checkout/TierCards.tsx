/*
 * Draws one card for each kind of name and reports a tap on the card that is not chosen yet. The
 * choice itself is kept by the parent: it comes in as tier and goes out through onChoose, so a
 * card changes its look only once the parent passes the new value. Title, starting price and icon
 * are all looked up by the same tier key.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { type AgentTier, PRICE_FROM } from '../../rules/agentCheckoutRules';
import { TIER_NAMES } from '../../rules/checkoutChoice';
import { CK, useBrand } from '../kit/colors';

const { typography } = theme;

/**
 * With "as const" the values keep their literal types, which lets them pass as icon names instead
 * of plain strings.
 */
const ICONS = { custom: 'pencil', premium: 'diamond' } as const;
/**
 * Also sets the order of the cards on screen.
 */
const TIERS: AgentTier[] = ['custom', 'premium'];

/** Up to this font scale the badge ends above the card's title. */
const LARGEST_BADGE = 1.2;
/** The least width of a card at the usual font size; in larger ones the cards stand below each other. */
const LEAST_WIDTH = 120;

interface TierCardsProps {
  tier: AgentTier;
  onChoose: (tier: AgentTier) => void;
}

/** Asks for the kind of name: one of the buyer's own, or a premium name from the list. */
export const TierCards = ({ tier, onChoose }: TierCardsProps) => {
  const brand = useBrand();
  // Larger text needs wider cards. The basis is 120 at a font scale of 1 and 180 at 1.5; once two
  // cards and the gap no longer fit in the row, flexWrap puts the second below the first. The hook
  // renders anew when the user changes the scale.
  const { fontScale } = useWindowDimensions();
  return (
    <View role="radiogroup" aria-label="Kind of name" style={styles.row}>
      {TIERS.map((each) => {
        const isChosen = each === tier;
        return (
          <Pressable
            key={each}
            role="radio"
            aria-checked={isChosen}
            style={[
              styles.card,
              { flexBasis: LEAST_WIDTH * fontScale },
              isChosen && { borderColor: brand, backgroundColor: '#FFFFFF' },
            ]}
            onPress={() => {
              // A tap on the chosen card ends here, so there is no feedback for it and the parent
              // is not told of a choice that did not change.
              if (isChosen) return;
              tapFeedback();
              onChoose(each);
            }}
          >
            <View style={styles.head}>
              <Ionicons name={ICONS[each]} size={18} color={isChosen ? brand : CK.textMuted} />
              <Text style={styles.title}>{TIER_NAMES[each]}</Text>
              {isChosen ? <Ionicons name="checkmark-circle" size={20} color={brand} /> : null}
            </View>
            <Text style={styles.price}>
              {formatUsdAmount(PRICE_FROM[each])}
              <Text style={styles.once}> once</Text>
            </Text>
            {each === 'premium' ? (
              <Text maxFontSizeMultiplier={LARGEST_BADGE} style={styles.badge}>
                RAREST
              </Text>
            ) : null}
          </Pressable>
        );
      })}
    </View>
  );
};

/**
 * The card's "flex: 1" lets both cards grow equally, while the flexBasis given after it in the
 * style array decides when they wrap. The badge sits 10 above the card's top edge, out of the
 * layout's flow, so it does not push the title down. Its overflow is hidden because a Text on iOS
 * needs that to round its background.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(3), marginTop: hp(0.6) },
  card: {
    flex: 1,
    gap: hp(0.6),
    padding: wp(3.5),
    borderWidth: 1.5,
    borderColor: CK.border,
    borderRadius: 16,
    backgroundColor: CK.unselected,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(2), minHeight: 22 },
  title: { flex: 1, color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  price: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  once: { color: CK.textMuted, fontSize: typography.sizes.base, fontWeight: '400' },
  badge: {
    position: 'absolute',
    top: -10,
    right: 12,
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    backgroundColor: CK.accent,
    color: CK.onAccent,
    fontSize: typography.sizes.sm,
    fontWeight: '800',
  },
});
