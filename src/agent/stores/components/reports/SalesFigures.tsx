import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize, widthInEms } from '@/ui/figures';
import type { StoreSales } from '../../data/records';
import { onTwoLines, salesFigures } from '../../rules/sales';

type Figure = ReturnType<typeof salesFigures>[number];

/** Its font size is set so that the longest line of all such cards fits. */
const FigureCard = ({ label, figure, note, size, isWide }: Figure & { size: number; isWide?: boolean }) => {
  const styles = useStyles(createStyles);
  const card = useCardStyle();
  const fontSize = legible(size);
  return (
    <View style={[card, styles.card, isWide && styles.wide]}>
      <Text style={styles.muted}>{label}</Text>
      <Text
        allowFontScaling={false}
        numberOfLines={fontSize === size ? 2 : undefined}
        style={[styles.figure, { fontSize, lineHeight: fontSize * 1.3 }]}
      >
        {figure}
      </Text>
      {note ? <Text style={styles.muted}>{note}</Text> : null}
    </View>
  );
};

const widest = (lines: string[]) =>
  lines.reduce((wide, line) => (widthInEms(line) > widthInEms(wide) ? line : wide), '0');

/** What a store took in a range of time, at a glance. */
export const SalesFigures = ({ sales, currency }: { sales: StoreSales; currency: string }) => {
  const styles = useStyles(createStyles);
  const [gross, ...others] = salesFigures(sales, currency);
  const grossSize = useFittingSize(widest(onTwoLines(gross!.figure)), hp(3.4), wp(80));
  const size = useFittingSize(widest(others.flatMap(({ figure }) => onTwoLines(figure))), hp(2.1), wp(34));
  return (
    <View style={styles.cards}>
      <FigureCard {...gross!} size={grossSize} isWide />
      {others.map((figure) => (
        <FigureCard key={figure.label} {...figure} size={size} />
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
