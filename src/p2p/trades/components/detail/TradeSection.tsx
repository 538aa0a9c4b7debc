/*
 * Wraps any children in a card under a level 2 heading, so that sections of the trade page look
 * alike and can be reached by heading.
 */
import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import { useTradeDetailStyles } from './tradeDetailStyles';

interface TradeSectionProps {
  /**
   * The heading stands outside the card; an empty or absent `subtitle` leaves no gap inside it.
   */
  title: string;
  /** The first line of the card. */
  subtitle?: string;
}

/** A titled card, mostly of rows. */
export const TradeSection = ({ title, subtitle, children }: PropsWithChildren<TradeSectionProps>) => {
  const styles = useTradeDetailStyles();
  return (
    <View style={styles.section}>
      <Capitals role="heading" aria-level={2} style={styles.sectionTitle}>
        {title}
      </Capitals>
      <View style={styles.card}>
        {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
        {children}
      </View>
    </View>
  );
};
