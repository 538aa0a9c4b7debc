import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

interface LedgerRowProps {
  icon: ReactNode;
  title?: string;
  subtitle?: string;
  amount: string;
}

/** What all rows with money in them look like: names to the left, figures one below the other to the right. */
export const LedgerRow = ({ icon, title, subtitle, amount, children }: PropsWithChildren<LedgerRowProps>) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      {icon}
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      <View style={styles.amounts}>
        <Text style={styles.amount}>{amount}</Text>
        {children}
      </View>
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: hp(1.5),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  names: { flex: 1, marginHorizontal: wp(3) },
  title: { color: colors.text, fontSize: hp(1.75), fontWeight: '700' },
  subtitle: { marginTop: 2, color: colors.textMuted, fontSize: legible(hp(1.45)) },
  amounts: { alignItems: 'flex-end' },
  amount: {
    color: colors.text,
    fontSize: hp(1.75),
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
}));
