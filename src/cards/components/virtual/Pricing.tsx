/*
 * Lists the fees and the spending cap of the virtual card as rows under a heading.
 */
import { Text, View } from 'react-native';
import { FactRow } from '@/ui/FactRow';
import {
  VIRTUAL_CARD_APPLICATION_FEE,
  VIRTUAL_CARD_LOADING_FEE_PERCENTAGE,
  VIRTUAL_CARD_MONTHLY_SPEND_CAP,
} from '../../rules/virtualCardSettings';
import { useVirtualCardStyles } from './useVirtualCardStyles';

/**
 * Made once when the module loads. A fee of 5 would read $5.00, and a cap of 10000 would read
 * $10,000 in US English. The labels serve as row keys, so they have to differ.
 */
const PRICES = [
  ['Application Fee', `$${VIRTUAL_CARD_APPLICATION_FEE.toFixed(2)}`],
  ['Loading Fee', `${VIRTUAL_CARD_LOADING_FEE_PERCENTAGE}%`],
  ['Monthly Spend Cap', `$${VIRTUAL_CARD_MONTHLY_SPEND_CAP.toLocaleString()}`],
] as const;

export const Pricing = () => {
  const styles = useVirtualCardStyles();
  return (
    <View style={styles.card}>
      <Text role="heading" aria-level={2} style={styles.cardTitle}>
        💳 Virtual Card Pricing
      </Text>
      {PRICES.map(([label, value]) => (
        <FactRow key={label} line="above" label={label} value={value} />
      ))}
    </View>
  );
};
