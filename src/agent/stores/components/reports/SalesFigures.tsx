/*
 * Lays out a store's sales figures as cards, with the gross figure across the page and the others
 * side by side where they fit. Text sizes are worked out from the longest line, so that cards of
 * one group share a size. If side by side would make the figures smaller than their labels, every
 * card takes the full width and puts each currency on its own line.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { hp, legible, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize, widest } from '@/ui/figures';
import type { StoreSales } from '../../data/records';
import { onOwnLines, onTwoLines, salesFigures } from '../../rules/sales';

type Figure = ReturnType<typeof salesFigures>[number];

/**
 * `LARGE` is for the gross figure and `NORMAL` for the others. `WIDE` and `HALF` are the widths
 * their text must fit, in a card across the page and in one that shares its row.
 */
const LARGE = hp(3.4);
const NORMAL = hp(2.1);
const LABEL = theme.typography.sizes.base;
const WIDE = wp(80);
const HALF = wp(34);

/** A card with one figure. `size` is the same for all such cards, so that the longest of their lines fits. */
const FigureCard = ({ label, figure, note, size, isWide }: Figure & { size: number; isWide?: boolean }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const card = useCardStyle();
  // The figure ignores the device's font scaling, because scaling it again would break the fit
  // that was just computed. The line height follows the size: 20 gives 26.
  const fontSize = legible(size);
  return (
    <View style={[card, styles.card, isWide && styles.wide]}>
      <Text style={texts.note}>{label}</Text>
      <Text allowFontScaling={false} style={[styles.figure, { fontSize, lineHeight: fontSize * 1.3 }]}>
        {figure}
      </Text>
      {note ? <Text style={texts.note}>{note}</Text> : null}
    </View>
  );
};

/** The figures of a store's sales over a range of time. */
export const SalesFigures = ({ sales, currency }: { sales: StoreSales; currency: string }) => {
  const styles = useStyles(createStyles);
  const { fontScale } = useWindowDimensions();
  const figures = salesFigures(sales, currency);
  // The widest line among the given figures once `linesOf` has split them. The splitter must match
  // the layout that is measured for, or the size won't suit the lines shown.
  const longest = (linesOf: typeof onTwoLines, some = figures) =>
    widest(some.flatMap(({ figure }) => linesOf(figure)));
  // Relies on `salesFigures` putting the gross figure first and returning at least one.
  const [gross, ...others] = figures;
  // This size has to come first, since it decides `isRoomy`, which in turn chooses how the gross
  // figure is split. Labels grow with the device's font scale and figures don't, hence `LABEL *
  // fontScale`: at a scale of 2 the figures must be twice as large to stay side by side.
  const halfSize = useFittingSize(longest(onTwoLines, others), NORMAL, HALF);
  // When the figures would be smaller than their labels, each card is as wide as the page, with a line for each
  // currency.
  const isRoomy = halfSize < LABEL * fontScale;
  const grossSize = useFittingSize(longest(isRoomy ? onOwnLines : onTwoLines, [gross!]), LARGE, WIDE);
  // Computed even when it isn't used, because hooks must run in the same order on every render.
  const wholeSize = useFittingSize(longest(onOwnLines, others), NORMAL, WIDE);
  // Splits the figure the same way as it was measured for the roomy layout, with one line for each
  // currency.
  const laidOut = (figure: Figure) =>
    isRoomy ? { ...figure, figure: onOwnLines(figure.figure).join('\n') } : figure;
  return (
    <View style={styles.cards}>
      <FigureCard {...laidOut(gross!)} size={grossSize} isWide />
      {others.map((figure) => (
        <FigureCard
          key={figure.label}
          {...laidOut(figure)}
          size={isRoomy ? wholeSize : halfSize}
          isWide={isRoomy}
        />
      ))}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(3) },
  card: { flexGrow: 1, width: wp(40), gap: hp(0.4), paddingHorizontal: wp(4), paddingVertical: hp(1.6) },
  wide: { width: '100%' },
  figure: { color: colors.text, fontFamily: 'MontserratBold' },
}));
