/*
 * Lists the sales of each Pay Button as a row with a name, a number of sales, a bar and the money
 * taken. The bar compares numbers of sales and not amounts, which may be in several currencies.
 * Without rows an empty state fills the card instead.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { EmptyState } from '@/ui/EmptyState';
import type { IntegrationSales } from '../../data/records';
import { countOf, joinByCurrency } from '../../rules/sales';

/** The sales of each Pay Button, with its share in the number of all their sales. */
export const ButtonSales = ({ rows, currency }: { rows: IntegrationSales[]; currency: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const card = useCardStyle();
  // The whole that the bars are measured against. Counts of 6 and 2 give 8, so the bars are 75%
  // and 25% wide. It is 0 when every count is 0, and the check `all > 0` then sets the width to
  // 0%, as 0 / 0 would give 'NaN%'. The rows' keys include the index, so they stay unique even if
  // an integration id occurs twice.
  const all = rows.reduce((sum, { count }) => sum + count, 0);
  return (
    <View style={[card, styles.card]}>
      {rows.length === 0 ? (
        <EmptyState isPart icon="bar-chart-outline" title="No sales in this period" subtitle="" />
      ) : null}
      {rows.map(({ integrationId, description, count, grossByCurrency }, index) => (
        <View key={`${integrationId}-${index}`} style={[styles.row, index > 0 && styles.divided]}>
          <View style={styles.line}>
            <View style={styles.texts}>
              <Text numberOfLines={1} style={texts.strong}>
                {description || 'Pay Button'}
              </Text>
              <Text style={texts.note}>{countOf(count, 'sale')}</Text>
              <View aria-hidden style={styles.bar}>
                <View style={[styles.share, { width: `${all > 0 ? (100 * count) / all : 0}%` }]} />
              </View>
            </View>
            <Text style={[texts.strong, styles.sum]}>{joinByCurrency(grossByCurrency, currency)}</Text>
          </View>
        </View>
      ))}
    </View>
  );
};

/**
 * The money takes at most 60% of the line, so a long list of currencies can't push the name and
 * the bar out. The bar clips its filled part to its own rounded corners.
 */
const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4) },
  row: { gap: hp(1), paddingVertical: hp(1.5) },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.border },
  line: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  texts: { flex: 1, gap: 2 },
  sum: { flexShrink: 1, maxWidth: '60%', textAlign: 'right' },
  bar: {
    height: 5,
    marginTop: hp(0.6),
    borderRadius: 3,
    backgroundColor: colors.surfaceAlt,
    overflow: 'hidden',
  },
  share: { height: '100%', borderRadius: 3, backgroundColor: colors.primary },
}));
