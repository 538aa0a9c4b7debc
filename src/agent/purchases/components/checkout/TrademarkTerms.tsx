/*
 * Draws a checkbox with the trademark terms when the checkout asks for them. The tick is held in
 * the checkout, not here, so it can outlive this component, and a tap sends back the opposite of
 * the present value.
 */
import { StyleSheet, Text } from 'react-native';
import { AGENTS_WEB_ORIGIN } from '@/core/config/appConfig';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { CK, useBrand } from '../kit/colors';

const { typography } = theme;

/**
 * Cuts a leading scheme, in upper or lower case, so that the sentence names just the host.
 */
const WEB_HOST = AGENTS_WEB_ORIGIN.replace(/^https?:\/\//i, '');

/** The terms that the buyer of a brand's name agrees to; nothing is drawn for other names. */
export const TrademarkTerms = ({ checkout }: { checkout: AgentCheckoutFlow }) => {
  const { needsTrademarkOk, trademarkOk, setTrademarkOk, picked } = checkout;
  const brand = useBrand();
  // Stays below useBrand: the need for consent can change between renders, and the hooks must run
  // alike in both cases.
  if (!needsTrademarkOk) return null;
  return (
    <Pressable
      role="checkbox"
      aria-checked={trademarkOk}
      style={styles.row}
      onPress={() => setTrademarkOk(!trademarkOk)}
    >
      <Ionicons
        name={trademarkOk ? 'checkbox' : 'square-outline'}
        size={22}
        color={trademarkOk ? brand : CK.textMuted}
      />
      <Text style={styles.text}>
        {`This name matches the brand ${picked?.matchedBrand}. I understand and agree to the trademark terms on ${WEB_HOST}.`}
      </Text>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wp(2.5), minHeight: 44, paddingVertical: hp(0.6) },
  text: { flex: 1, color: CK.text, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
});
