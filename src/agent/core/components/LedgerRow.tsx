import type { PropsWithChildren, ReactNode } from 'react';
import { PixelRatio, Text, View } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useCardStyle, type PlaceOnCard } from './cardStyle';

/** With less room than this for the names, the figures move below them. */
const LEAST_NAMES = wp(20) * PixelRatio.getFontScale();

interface LedgerRowProps extends PlaceOnCard {
  icon: ReactNode;
  title?: string;
  subtitle?: string;
  /** Takes as many lines as the names need; otherwise each is cut after one. */
  wraps?: boolean;
  amount: string;
  amountColor?: string;
}

/** What all rows with money in them look like: names to the left, figures one below the other to the right. */
export const LedgerRow = ({
  icon,
  title,
  subtitle,
  wraps = false,
  amount,
  amountColor,
  children,
  ...place
}: PropsWithChildren<LedgerRowProps>) => {
  const styles = useLedgerRowStyles();
  return (
    <View style={[useCardStyle(place), styles.row]}>
      {icon}
      <View style={styles.names}>
        <Text numberOfLines={wraps ? undefined : 1} style={styles.title}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={wraps ? undefined : 1} style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      <View style={styles.amounts}>
        <Text style={[styles.amount, amountColor ? { color: amountColor } : null]}>{amount}</Text>
        {children}
      </View>
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.5),
  },
  names: { flexGrow: 1, flexShrink: 1, flexBasis: LEAST_NAMES, marginHorizontal: wp(3) },
  title: { color: colors.text, fontSize: hp(1.75), fontWeight: '700' },
  subtitle: { marginTop: 2, color: colors.textMuted, fontSize: legible(hp(1.45)) },
  amounts: { maxWidth: '100%', marginLeft: 'auto', alignItems: 'flex-end' },
  amount: {
    maxWidth: '100%',
    color: colors.text,
    fontSize: hp(1.75),
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
}));

export const useLedgerRowStyles = () => useStyles(createStyles);
