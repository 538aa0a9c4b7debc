import type { PropsWithChildren, ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useCardStyle, type PlaceOnCard } from './cardStyle';
import { useTexts } from './texts';

/** The width that a row has for its names and figures, and the width of most figures. */
const ROOM = wp(90) - 2 * wp(3.5) - wp(10) - 2 * wp(3);
const FIGURES = theme.typography.sizes.md * 8.5;

interface LedgerRowProps extends PlaceOnCard {
  icon: ReactNode;
  title?: string;
  subtitle?: string;
  /** Whether the title takes as many lines as it needs; otherwise it is cut after one. */
  wraps?: boolean;
  /** The width that the names need at the normal font size. */
  leastNames?: number;
  amount: string;
  amountColor?: string;
}

/** The look of all rows with money in them: names to the left, figures one below the other to the right. */
export const LedgerRow = ({
  icon,
  title,
  subtitle,
  wraps = false,
  leastNames = wp(10),
  amount,
  amountColor,
  children,
  ...place
}: PropsWithChildren<LedgerRowProps>) => {
  const styles = useLedgerRowStyles();
  const texts = useTexts();
  const { fontScale } = useWindowDimensions();
  // Decided by the font size, not by the texts: so all rows of a list are arranged alike.
  const isStacked = (leastNames + FIGURES) * fontScale > ROOM;
  return (
    <View style={[useCardStyle(place), styles.row, isStacked && styles.stacked]}>
      {icon}
      <View style={[styles.names, { minWidth: leastNames * fontScale }]}>
        <Text numberOfLines={wraps ? undefined : 1} style={texts.strong}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={1} style={[texts.small, styles.below]}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      <View style={isStacked ? styles.amountsBelow : styles.amounts}>
        <Text style={[texts.item, styles.amount, amountColor ? { color: amountColor } : null]}>{amount}</Text>
        {children}
      </View>
    </View>
  );
};

const createStyles = themed(() => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.5),
  },
  stacked: { flexWrap: 'wrap', rowGap: hp(0.6) },
  names: { flex: 1, marginHorizontal: wp(3) },
  below: { marginTop: 2 },
  amounts: { flexShrink: 1, alignItems: 'flex-end' },
  amountsBelow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: wp(3),
    width: '100%',
    paddingLeft: wp(13),
  },
  amount: {
    maxWidth: '100%',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
}));

export const useLedgerRowStyles = () => useStyles(createStyles);
