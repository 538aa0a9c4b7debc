import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize } from '@/ui/figures';
import type { StoreSales } from '../../data/records';
import { salesFigures } from '../../rules/sales';

type FigureCardProps = ReturnType<typeof salesFigures>[number] & { isWide?: boolean };

/** Some of the room of two lines stays empty, where the first one breaks. */
const TWO_LINES = 1.6;

const FigureCard = ({ label, figure, note, isWide = false }: FigureCardProps) => {
  const styles = useStyles(createStyles);
  const card = useCardStyle();
  const size = useFittingSize(figure, isWide ? hp(3.4) : hp(2.1), (isWide ? wp(80) : wp(34)) * TWO_LINES);
  const fontSize = legible(size);
  return (
    <View style={[card, styles.card, isWide && styles.wide]}>
      <Text style={styles.muted}>{label}</Text>
      <Text
        allowFontScaling={false}
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[styles.figure, { fontSize, lineHeight: fontSize * 1.3 }]}
      >
        {figure}
      </Text>
      {note ? <Text style={styles.muted}>{note}</Text> : null}
    </View>
  );
};

/** What a store took in a range of time, at a glance. */
export const SalesFigures = ({ sales, currency }: { sales: StoreSales; currency: string }) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.cards}>
      {salesFigures(sales, currency).map((figure, index) => (
        <FigureCard key={figure.label} {...figure} isWide={index === 0} />
      ))}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(3) },
  card: { flexGrow: 1, width: wp(40), gap: hp(0.4), paddingHorizontal: wp(4), paddingVertical: hp(1.6) },
  wide: { width: '100%' },
  muted: { color: colors.textMuted, fontSize: hp(1.55) },
  figure: { color: colors.text, fontFamily: 'MontserratBold' },
}));
